using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Game.Tester.Economy;

/// <summary>
/// The economy log: plays whole careers in one go, with the game's own brain, ride, levels and rewards, and notes them line by line.
/// The machine's own features aren't played; two made-up ones stand in for them. The player's profile stays as it is.
/// </summary>
public sealed partial class SlotLogTest : Component, IInspectable {
  public const string FileName = "GameplayLog.txt";

  private float relativeFeatureWin1, relativeFeatureWin2;

  public static SlotLogTest Instace { get; private set; }

  /// <summary>The one that is open or was open last; before any, the first.</summary>
  public static SlotsDefinition Machine =>
    LevelScreenView.Instance._CurrentSlotsDefinition ?? SlotsFactory.GetDefinition(SlotsFactory.SlotDefMultiplay)!;

  public PlayerRideVO PlayerRideVo { get; private set; } = Career.NewSession();

  public List<string> m_logs { get; } = [];

  /// <summary>Of the career that was played last.</summary>
  public List<CareerSpin> Spins { get; } = [];

  public int Careers => _MoreIterations ? Iterations : 1;

  public void RunTest() {
    BeginRun();
    for (int index = 0; index < Careers; index++) PlayCareer(index);
  }

  /// <summary>For a run whose careers are played one by one.</summary>
  public void BeginRun() {
    WinPrototypes.Instance.InitWinData(Machine.SlotDataLevelPrefabId);
    relativeFeatureWin1 = relativeFeatureWin2 = 0;
    PlayerRideVo.Stats.LastTimeStampInSecond = SimulatorClock.Timestamp = TimeManager.Instance.GetTimeStamp();
  }

  public void PlayCareer(int index) {
    var career = new Career(_StartCredit, _StartLevel, PlayerRideVo, reward => (long)(_VideoRewardMutiplier * reward));
    var (player, machine, bet) = (career.Player, Machine, Bet);
    Spins.Clear();
    for (bool stop = false; !stop && bet < player.SoftCurrency && Spins.Count <= LongestCareer;) {
      stop = Spins.Count > MaxSpins || player.PlayerLevel >= _EndLevel;
      float? feature = TakeFeature(Spins.Count);
      float multiplier = feature
        ?? BrainScript.GetMultiplierBeforeSpin(bet, machine._SlotId, machine.SlotDataLevelPrefabId, player.SoftCurrency,
          player.PlayerLevel, player);
      if (multiplier < 0) continue;
      if (PercentBet) bet = Career.GetAutoBetByPercent(PercentBetValue, player.SoftCurrency, player.PlayerLevel);
      Note(career.Count(bet, (long)(multiplier * bet)));
      if (feature is null) FillPots(bet);
    }
    if (!_MoreIterations || career.Summary() is not { } summary) return;
    m_logs.Add(summary);
    if (index < Iterations - 1) ResetSession(clearStats: false);
  }

  /// <summary>The next spin begins a session, on a fresh record.</summary>
  /// <param name="clearStats">Forgets the earlier sessions too.</param>
  public void ResetSession(bool clearStats = true) => PlayerRideVo = Career.NewSession(clearStats ? null : PlayerRideVo.Stats);

  public void ClearLog() {
    m_logs.Clear();
    SaveLog();
  }

  public void SaveLog() => TesterFiles.Save(FileName, m_logs);

  protected override void OnCreate() => Instace = this;

  /// <summary>The bets that a feature pays on this spin, if one does.</summary>
  private float? TakeFeature(int spins) {
    if (featureType1 == Fixed) featureNumberOfSpins1 = Randomizer.Value() <= featureSpinPercent1 ? spins : 0;
    if (IsDue(featureNumberOfSpins1)) return featureType1 == Pot ? Empty(ref relativeFeatureWin1) : featureMultiplier1;
    if (IsDue(featureNumberOfSpins2)) return featureType2 == Pot ? Empty(ref relativeFeatureWin2) : featureMultiplier2;
    return null;

    bool IsDue(int period) => spins >= 1 && period >= 1 && spins % period == 0;

    static float Empty(ref float pot) {
      (float held, pot) = (pot, 0);
      return held;
    }
  }

  private void FillPots(long bet) {
    if (featureType1 == Pot) relativeFeatureWin1 += featureBetPercantage1 * bet;
    if (featureType2 == Pot) relativeFeatureWin2 += featureBetPercantage2 * bet;
  }

  private void Note(CareerSpin spin) {
    Spins.Add(spin);
    if (_MoreIterations) return;
    m_logs.Add(spin.ToString());
    if (IS_LOG_ENABLED) Log.Debug(
      $"spin:{spin.Spin}level {spin.Level} creditsBeforeSpin:{spin.CreditBefore} bet:{spin.Bet} totalWin:{spin.Win} "
      + $"creditsAfterSpin:{spin.CreditAfter} lower:{spin.Lower} upper:{spin.Upper} extreme:{spin.Extreme} "
      + $"exp:{spin.Experience} level up:{spin.LevelAfter} level reward:{spin.Reward}");
  }
}
