using Morvane.Game.Bonus.Banners;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>
/// The progressive jackpots. Each grows with the time, also while the game is closed, until it is won or reaches its end, and starts
/// anew. The profile keeps their values, in bets; what they pay depends on the machine and its bet.
/// </summary>
public sealed class JackpotManazer {
  public const int TYPE_MINOR = 0, TYPE_MAJOR = 1, TYPE_GRAND = 2;
  public const string JACKPOT_MINOR = JackpotIds.Minor, JACKPOT_MAJOR = JackpotIds.Major, JACKPOT_GRAND = JackpotIds.Grand,
    JackpotAphrodite = JackpotIds.Aphrodite;

  /// <summary>A stamp further ahead comes from a clock that was set wrong; one further behind, from a PC that was asleep.</summary>
  private const double MostSecondsApart = 60;

  private static JackpotManazer? m_Instance;

  private readonly JackpotDefinition[] m_Definition = JackpotDefinition.CreateAll();
  private Dictionary<string, double> _atPause = [];
  private bool m_Pause;

  private JackpotManazer() {
    CatchUp();
    UserModel.SignalProfileReplaced.Add(CatchUp);
    CallBackManager.Instance.AddUpdate(Update, JackpotDefinition._UpdateTime);
  }

  public bool IsPaused => m_Pause;

  /// <summary>Needs a player's profile.</summary>
  public static JackpotManazer Instance => m_Instance ??= new();

  /// <summary>For a simulated player, who has no clock: what the jackpot pays at some moment of its life.</summary>
  public static double GetSimulatedJackpot(string jackpotId, string slotId, long bet) =>
    Randomizer.DoubleRandom(JackpotDefinition.DrawStart(), JackpotDefinition.DrawEnd())
      * Find(JackpotDefinition.CreateAll(), jackpotId).GetMultiplier(slotId, bet) * bet;

  /// <summary>The coins that the jackpot pays on a machine at a bet.</summary>
  public double GetJackpot(string jackpotId, string slotId, long bet) =>
    GetJackpotVO(jackpotId) is { } jackpot ? jackpot.CurrentJackpot * GetMultiplier(jackpotId, slotId, bet) * bet : 0;

  /// <summary>The same for the player's eyes: during a pause it is what it was before, so no counter gives a win away.</summary>
  public double GetShownJackpot(string jackpotId, string slotId, long bet) =>
    _atPause.TryGetValue(jackpotId, out double value)
      ? value * GetMultiplier(jackpotId, slotId, bet) * bet
      : GetJackpot(jackpotId, slotId, bet);

  public double GetMultiplier(string jackpotId, string slotId, long bet) => GetJackpotDefinition(jackpotId).GetMultiplier(slotId, bet);

  public JackpotDefinition GetJackpotDefinition(string jackpotId) => Find(m_Definition, jackpotId);

  public JackpotVO? GetJackpotVO(string jackpotId) {
    foreach (JackpotVO jackpot in UserModel.Instance.UserProfileVo.Jackpots)
      if (jackpot.JackpotId == jackpotId) return jackpot;
    return null;
  }

  /// <summary>The player has won it, and it starts anew. Read what it pays before.</summary>
  public void JackpotWin(string jackpotId, bool withNotification) {
    if (withNotification) QueueNotification(GetJackpotDefinition(jackpotId), isExpired: false);
    CreateJackPot(jackpotId);
  }

  /// <summary>No jackpot grows or ends until <see cref="Continue"/>; the time is made up for afterwards.</summary>
  /// <param name="shown">What the counters are to show meanwhile, if not the values at the start of the pause.</param>
  public void Pause(Dictionary<string, double>? shown = null) {
    _atPause = shown ?? (m_Pause ? _atPause : GetValues());
    m_Pause = true;
  }

  public void Continue() => (m_Pause, _atPause) = (false, []);

  /// <summary>All jackpots as they stand now, in bets.</summary>
  public Dictionary<string, double> GetValues() =>
    m_Definition.ToDictionary(definition => definition._JackpotId, definition => GetJackpotVO(definition._JackpotId)?.CurrentJackpot ?? 0);

  private static JackpotDefinition Find(JackpotDefinition[] definitions, string jackpotId) {
    foreach (JackpotDefinition definition in definitions)
      if (definition._JackpotId == jackpotId) return definition;
    throw new ArgumentException($"There is no jackpot '{jackpotId}'.");
  }

  private void CatchUp() {
    foreach (JackpotDefinition definition in m_Definition) UpdateCurrenJackPot(definition, initUpdate: true);
  }

  private void Update() {
    if (m_Pause) return;
    foreach (JackpotDefinition definition in m_Definition) UpdateCurrenJackPot(definition, initUpdate: false);
  }

  /// <param name="initUpdate">Nobody is told of a jackpot that has ended while the player was away.</param>
  private void UpdateCurrenJackPot(JackpotDefinition definition, bool initUpdate) {
    if (GetJackpotVO(definition._JackpotId) is not { } jackpot) {
      CreateJackPot(definition._JackpotId);
      return;
    }
    DateTime now = TimeManager.Instance.GetCurrentTime();
    double elapsed = (now - jackpot.UpdateTimeJackpotNew.DateTime).TotalSeconds;
    if (elapsed is > JackpotDefinition._UpdateTime or < -MostSecondsApart) {
      jackpot.UpdateTimeJackpotNew = new(now);
      jackpot.CurrentJackpot += Math.Max(elapsed, 0) / JackpotDefinition._UpdateTime * definition._UpdateValue;
    }
    if (jackpot.CurrentJackpot < jackpot.EndJackpot) return;
    // After a long sleep it would be told as far higher than it ever was.
    jackpot.CurrentJackpot = jackpot.EndJackpot;
    if (!initUpdate && elapsed <= MostSecondsApart) QueueNotification(definition, isExpired: true);
    CreateJackPot(definition._JackpotId);
  }

  private void CreateJackPot(string jackpotId) {
    UserProfileVo profile = UserModel.Instance.UserProfileVo;
    JackpotVO? jackpot = GetJackpotVO(jackpotId);
    if (jackpot is null) profile.Jackpots.Add(jackpot = new() { JackpotId = jackpotId });
    jackpot.CurrentJackpot = JackpotDefinition.DrawStart();
    jackpot.EndJackpot = JackpotDefinition.DrawEnd();
    jackpot.UpdateTimeJackpotNew = new(TimeManager.Instance.GetCurrentTime());
    profile.Save();
  }

  private void QueueNotification(JackpotDefinition definition, bool isExpired) {
    if (NotificationManager.Instance == null || Quiet.IsOn) return;
    var banner = new NotificationVo.JackpotNotificationVo {
      JackpotID = definition._JackpotId, WinBase = GetJackpotVO(definition._JackpotId)!.CurrentJackpot, IsExpired = isExpired,
    };
    List<NotifCondition> outsideEvents = [..
      from machine in SlotsFactory.GetDefinitions()
      where machine._Category == ESlotCategory.LiveOps
      select new NotifCondition { Type = NotifCondition.EConditionType.IsNotSlotDef, Value = machine._SlotId }];
    NotificationManager.Instance.QueueNotification(banner, outsideEvents, maxQueued: 1, maxPerScreen: 3);
  }
}
