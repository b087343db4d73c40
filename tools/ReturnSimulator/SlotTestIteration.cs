using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>
/// One simulated player, from a full purse until it is empty or a limit is reached. Only <see cref="Run"/> is the worker's, and nobody
/// looks at the player meanwhile.
/// </summary>
public sealed class SlotTestIteration(SlotTestSimulation simulation, int index) {
  public List<string> Log { get; } = [];
  public PlayerRideVO PlayerRideVo { get; private set; } = new();
  public Task Worker { get; private set; } = Task.CompletedTask;
  public bool IsRunning { get; private set; }
  public bool IsFinished { get; private set; }

  public int Spins { get; private set; }
  /// <summary>Draws that asked for the machine's feature, and so were no spin.</summary>
  public int DroppedSpins { get; private set; }
  public long TotalBet { get; private set; }
  public long TotalWin { get; private set; }

  private SlotTestSettings Setup => simulation.Setup;

  private SlotsDefinition Machine => simulation.Definition;

  public void RunWorker() {
    OnBeforeRun();
    simulation.OnIterationStarted();
    Worker = Task.Run(Run);
  }

  /// <summary>Also for a player who has met an error: he ends there, with the lines that he has.</summary>
  public void OnAfterRun() {
    ResetSession(clearStats: false);
    Mark("ENDED");
    (IsFinished, IsRunning) = (true, false);
    simulation.OnIterationFinished(Log);
  }

  private void OnBeforeRun() {
    (IsFinished, IsRunning) = (false, true);
    ResetSession(clearStats: true);
    PlayerRideVo.Stats.LastTimeStampInSecond = SimulatorClock.Timestamp;
    Mark("STARTED");
  }

  private void ResetSession(bool clearStats) => PlayerRideVo = Career.NewSession(clearStats ? null : PlayerRideVo.Stats);

  private void Mark(string moment) {
    if (Setup.MoreIterations) Log.Add($"[ITERATION {index} {moment}] {Machine._SlotId} {SlotLogTestNew.TimeFormat()}");
  }

  private void Run() {
    Randomizer.Seed((ulong)(Setup.Seed + index));
    var career = new Career(Setup.StartCredit, Setup.StartLevel, PlayerRideVo, reward => (long)(Setup.VideoRewardMutiplier * reward));
    var wins = new SimulatedWins(Machine, Setup, career.Player);
    long bet = Setup.Bet;
    for (bool isLast = false; !isLast && bet < career.Player.SoftCurrency;) {
      isLast = Spins > Setup.MaxSpins || career.Player.PlayerLevel >= Setup.EndLevel;
      if (Setup.PercentBet) bet = ShareOfCoins(career);
      if (wins.Draw(bet, Spins) is { } win) Note(career.Count(bet, win));
      else DroppedSpins++;
    }
    if (Setup.MoreIterations && career.Summary() is { } summary) Log.Add(summary);
  }

  private long ShareOfCoins(Career career) => Setup.AutoBet
    ? Career.GetAutoBetByPercent(Setup.PercentBetValue, career.Credits.LastOrDefault(), career.Player.PlayerLevel)
    : Setup.ShareOfStartCredit;

  private void Note(CareerSpin spin) {
    (Spins, TotalBet, TotalWin) = (spin.Spin, TotalBet + spin.Bet, TotalWin + spin.Win);
    if (!Setup.MoreIterations) Log.Add(spin.ToString());
  }
}
