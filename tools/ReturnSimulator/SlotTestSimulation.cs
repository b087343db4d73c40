using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>
/// Lets many players loose on one machine, batch after batch, each with the game's own brain and a profile of his own. All of this
/// class runs on the caller's thread.
/// </summary>
public sealed class SlotTestSimulation {
  public const int MaxThreads = 8;

  private readonly int _batchSize;

  public SlotTestSimulation(SlotTestSettings setup, SlotsDefinition definition, int maxThreads = MaxThreads) {
    (Setup, Definition, _batchSize) = (setup, definition, maxThreads);
    int players = setup.MoreIterations ? Math.Max(0, setup.Iterations) : 1;
    Itterations = [.. Enumerable.Range(0, players).Select(index => new SlotTestIteration(this, index))];
  }

  public SlotTestSettings Setup { get; }
  public SlotsDefinition Definition { get; }
  public List<SlotTestIteration> Itterations { get; }

  /// <summary>Hears when the simulation and its players begin and end.</summary>
  public Action<string>? Progress { get; init; }

  /// <summary>Where the log goes at the end; none keeps it to <see cref="Log"/>.</summary>
  public string? Folder { get; init; }
  public string? LogFile { get; private set; }

  public bool IsRunning { get; private set; }
  public bool IsFinished { get; private set; }
  public int RunningCount { get; private set; }
  public int FinishedCount { get; private set; }

  /// <summary>What the players noted, one after the other. The marks of beginning and end are gone from it once all have ended.</summary>
  public List<string> Log { get; } = [];

  public long Spins => Itterations.Sum(player => (long)player.Spins);
  public long DroppedSpins => Itterations.Sum(player => (long)player.DroppedSpins);

  /// <summary>What the players won for each coin that they bet; 0 when they bet none.</summary>
  public double Return => Itterations.Sum(player => (double)player.TotalWin) / Math.Max(1, Itterations.Sum(player => (double)player.TotalBet));

  public IEnumerable<Exception> Failures => Itterations.Select(player => player.Worker.Exception?.InnerException).OfType<Exception>();

  public bool HasAnyRunning() => RunningCount > 0;

  /// <summary>For a caller who has nothing else to do.</summary>
  public void PlayToTheEnd() {
    for (OnBeforeRun(); !IsFinished; AwaitBatch(Timeout.InfiniteTimeSpan)) UpdateTick();
  }

  /// <exception cref="InvalidDataException">The machine's data is damaged, or lacks what its real features need.</exception>
  /// <exception cref="NotSupportedException">Its real features have no rules that play them, or not at this bet.</exception>
  public void OnBeforeRun() {
    WinPrototypes.Instance.InitWinData(Definition.SlotDataLevelPrefabId);
    if (Setup.RealFeatures) RefuseWhatCantBePlayed();
    _ = WinPrototypes.Instance.SlotsData[Definition.SlotDataLevelPrefabId].GridsPaying(1);   // sorts the grids before many read them at once
    (IsFinished, IsRunning) = (false, true);
    Mark("STARTED");
    if (Itterations.Count == 0) OnAfterRun();
  }

  /// <summary>Starts the next batch, unless one still plays.</summary>
  public void UpdateTick() {
    if (HasAnyRunning()) return;
    for (int i = 0; i < _batchSize; i++) Dequeue()?.RunWorker();
  }

  /// <summary>Ends the players of the batch if all are through within this time: in their order, so that a seed always gives the same log.</summary>
  public void AwaitBatch(TimeSpan patience) {
    var batch = Itterations.FindAll(player => player.IsRunning);
    if (Task.WaitAny([Task.WhenAll(batch.Select(player => player.Worker))], patience) < 0) return;
    foreach (var player in batch) player.OnAfterRun();
  }

  internal void OnIterationStarted() => RunningCount++;

  internal void OnIterationFinished(List<string> log) {
    Log.AddRange(log);
    if (log.Count > 1) Progress?.Invoke($"{log[0]}\n{log[^1]}");
    RunningCount--;
    if (++FinishedCount == Itterations.Count) OnAfterRun();
  }

  private SlotTestIteration? Dequeue() => Itterations.Find(player => player is { IsRunning: false, IsFinished: false });

  private void OnAfterRun() {
    Mark("ENDED");
    (IsFinished, IsRunning) = (true, false);
    SaveLog(Definition._SlotId);
  }

  /// <summary>Adds the lines to a file that is named after this second and the machine.</summary>
  private void SaveLog(string slotId) {
    Log.RemoveAll(line => line.StartsWith('['));
    if (Folder is null) return;
    LogFile = Path.Combine(Directory.CreateDirectory(Folder).FullName, $"{SlotLogTestNew.TimeFormat()}_{slotId}.txt");
    File.AppendAllLines(LogFile, Log);
  }

  private void Mark(string moment) {
    Log.Add($"[SIMULATION {moment}] {Definition._SlotId} {SlotLogTestNew.TimeFormat()}");
    Progress?.Invoke(Log[^1]);
  }

  private void RefuseWhatCantBePlayed() {
    var rules = MachineRules.Of(Definition);
    if (!rules.AreWhole) throw new NotSupportedException($"{Definition._SlotId} has a feature for which there are no rules");
    if (!rules.NeedsOfferedBet) return;
    var offered = ProfileHelper.GetAcutalBetListWithoutSuperBet(Setup.StartLevel, Definition._SlotId);
    List<long> wished = !Setup.PercentBet ? [Setup.Bet]
      : Setup.AutoBet ? Career.GetAcutalBetList(Setup.StartLevel, currency: 0) : [Setup.ShareOfStartCredit];
    if (wished.Except(offered).Any())
      throw new NotSupportedException($"at level {Setup.StartLevel} its feature is played only for a Bet of {string.Join(", ", offered)}");
  }
}
