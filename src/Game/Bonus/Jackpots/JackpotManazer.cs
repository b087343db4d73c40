using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Timing;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>
/// The progressive jackpots. Each grows with the time, also while the game is closed, until it starts anew. The profile keeps
/// their values, in bets; what they pay depends on the machine and its bet.
/// </summary>
public sealed class JackpotManazer {
  public const string JACKPOT_MINOR = "JackpotMinor", JACKPOT_MAJOR = "JackpotMajor", JACKPOT_GRAND = "JackpotGrand",
    JackpotAphrodite = "JackpotAphrodite";

  private const double UpdateSeconds = 1;

  /// <summary>A stamp further ahead comes from a clock that was set wrong.</summary>
  private const double MostSecondsAhead = 60;

  private static JackpotManazer? m_Instance;

  private readonly JackpotDefinition[] m_Definition = [
    new(JACKPOT_MINOR, 540,
      new(SlotDefSizzlingJackpotSmallNew, betIndex: 0, 3), new(SlotDefSizzlingJackpotSmallNew, 1, 2),
      new(SlotDefSizzlingJackpotSmallNew, 2, 1.1),
      new(SlotDefSizzlingJackpotBigNew, betIndex: 0, 3), new(SlotDefSizzlingJackpotBigNew, 1, 2), new(SlotDefSizzlingJackpotBigNew, 2, 1.1)),
    new(JACKPOT_MAJOR, 2160,
      new(SlotDefSizzlingJackpotSmallNew, 1, 5), new(SlotDefSizzlingJackpotSmallNew, 2, 2.5),
      new(SlotDefSizzlingJackpotBigNew, 1, 5), new(SlotDefSizzlingJackpotBigNew, 2, 2.5)),
    new(JACKPOT_GRAND, 28_800, new(SlotDefSizzlingJackpotSmallNew, 2, 14), new(SlotDefSizzlingJackpotBigNew, 2, 14)),
    new(JackpotAphrodite, 28_800, new(SlotDefAphrodite, 3, 3), new(SlotDefAphroditeMega, 3, 3), new(SlotDefAphroditeHuge, 3, 3)),
  ];

  private JackpotManazer() {
    Update();
    CallBackManager.Instance.AddUpdate(Update, UpdateSeconds);
  }

  /// <summary>Needs a player's profile.</summary>
  public static JackpotManazer Instance => m_Instance ??= new();

  /// <summary>The coins that the jackpot pays on a machine at a bet.</summary>
  public double GetJackpot(string jackpotId, string slotId, long bet) =>
    GetJackpotVO(jackpotId) is { } jackpot ? jackpot.CurrentJackpot * GetJackpotDefinition(jackpotId).GetMultiplier(slotId, bet) * bet : 0;

  public JackpotDefinition GetJackpotDefinition(string jackpotId) {
    foreach (JackpotDefinition definition in m_Definition)
      if (definition._JackpotId == jackpotId) return definition;
    throw new ArgumentException($"There is no jackpot '{jackpotId}'.");
  }

  public JackpotVO? GetJackpotVO(string jackpotId) {
    foreach (JackpotVO jackpot in UserModel.Instance.UserProfileVo.Jackpots)
      if (jackpot.JackpotId == jackpotId) return jackpot;
    return null;
  }

  private void Update() {
    foreach (JackpotDefinition definition in m_Definition) UpdateCurrenJackPot(definition);
  }

  private void UpdateCurrenJackPot(JackpotDefinition definition) {
    if (GetJackpotVO(definition._JackpotId) is not { } jackpot) {
      CreateJackPot(definition._JackpotId);
      return;
    }
    DateTime now = TimeManager.Instance.GetCurrentTime();
    double elapsed = (now - jackpot.UpdateTimeJackpotNew.DateTime).TotalSeconds;
    if (elapsed < -MostSecondsAhead) jackpot.UpdateTimeJackpotNew = new(now);
    if (elapsed <= UpdateSeconds) return;
    jackpot.UpdateTimeJackpotNew = new(now);
    jackpot.CurrentJackpot += elapsed * definition._UpdateValue;
    if (jackpot.CurrentJackpot >= jackpot.EndJackpot) CreateJackPot(definition._JackpotId);
  }

  private void CreateJackPot(string jackpotId) {
    UserProfileVo profile = UserModel.Instance.UserProfileVo;
    JackpotVO? jackpot = GetJackpotVO(jackpotId);
    if (jackpot is null) profile.Jackpots.Add(jackpot = new() { JackpotId = jackpotId });
    jackpot.CurrentJackpot = Randomizer.DoubleRandom(JackpotDefinition._MinCurrentCredit, JackpotDefinition._MaxCurrentCredit);
    jackpot.EndJackpot = Randomizer.DoubleRandom(JackpotDefinition._MinEndCredit, JackpotDefinition._MaxEndCredit);
    jackpot.UpdateTimeJackpotNew = new(TimeManager.Instance.GetCurrentTime());
    profile.Save();
  }
}
