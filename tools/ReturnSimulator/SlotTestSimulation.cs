using System.Collections.Concurrent;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>Lets many players loose on one machine, each with the game's own brain and a profile of its own.</summary>
public sealed class SlotTestSimulation(SlotTestSettings setup, SlotsDefinition machine, int maxThreads = SlotTestSimulation.MaxThreads) {
  public const int MaxThreads = 8;

  private readonly SlotTestResult[] _results = new SlotTestResult[setup.MoreIterations ? Math.Max(0, setup.Iterations) : 1];
  private int _started, _finished;

  public SlotsDefinition Definition => machine;

  /// <summary>Players; any thread may ask.</summary>
  public int FinishedCount => Volatile.Read(ref _finished);
  public int RunningCount => Math.Clamp(Volatile.Read(ref _started) - FinishedCount, 0, maxThreads);

  /// <summary>Hears when the simulation and its players begin and end.</summary>
  public Action<string>? Progress { get; init; }

  public long Spins => _results.Sum(player => (long)player.Spins);

  /// <summary>What the players won for each coin that they bet; 0 when they bet none.</summary>
  public double Return => _results.Sum(player => (double)player.TotalWin) / Math.Max(1, _results.Sum(player => (double)player.TotalBet));

  /// <summary>What the players noted, one after the other, without the marks of their beginning and end.</summary>
  public IEnumerable<string> Log => _results.SelectMany(player => player.Log).Where(line => !line.StartsWith('['));

  public IEnumerable<Exception> Failures => _results.Select(player => player.Failure).OfType<Exception>();

  /// <summary>Plays all players to the end: whenever a worker is free, it takes the next one.</summary>
  /// <exception cref="InvalidDataException">The machine's data is missing or damaged.</exception>
  /// <exception cref="NotSupportedException">The machine has a feature or a meter, but no rules that play it, or not at this bet.</exception>
  public void Run() {
    var rules = MachineRules.Of(machine);
    if (!rules.AreWhole) throw new NotSupportedException($"{machine._SlotId} has a feature for which there are no rules");
    if (rules.NeedsOfferedBet) RefuseOtherBets();
    _ = WinPrototypes.Instance.SlotsData[machine.SlotDataLevelPrefabId].GridsPaying(1);   // sorts the grids before many read them at once
    Progress?.Invoke($"[SIMULATION STARTED] {machine._SlotId} {SlotLogTestNew.TimeFormat()}");
    Parallel.ForEach(
      Partitioner.Create(Enumerable.Range(0, _results.Length), EnumerablePartitionerOptions.NoBuffering),
      new ParallelOptions { MaxDegreeOfParallelism = maxThreads },
      RunWorker);
    Progress?.Invoke($"[SIMULATION ENDED] {machine._SlotId} {SlotLogTestNew.TimeFormat()}");
  }

  /// <summary>Adds <see cref="Log"/> to a file that is named after this second and the machine, and tells which.</summary>
  public string SaveLog(string folder) {
    string file = Path.Combine(Directory.CreateDirectory(folder).FullName, $"{SlotLogTestNew.TimeFormat()}_{machine._SlotId}.txt");
    File.AppendAllLines(file, Log);
    return file;
  }

  private void RefuseOtherBets() {
    var offered = ProfileHelper.GetAcutalBetListWithoutSuperBet(setup.StartLevel, machine._SlotId);
    List<long> wished = !setup.PercentBet ? [setup.Bet]
      : setup.AutoBet ? Career.GetAcutalBetList(setup.StartLevel, currency: 0) : [setup.ShareOfStartCredit];
    if (wished.Except(offered).Any())
      throw new NotSupportedException($"at level {setup.StartLevel} its feature is played only for a Bet of {string.Join(", ", offered)}");
  }

  private void RunWorker(int index) {
    Interlocked.Increment(ref _started);
    _results[index] = new SlotTestIteration(machine, setup, index).Run();
    OnIterationFinished(_results[index].Log);
  }

  private void OnIterationFinished(List<string> log) {
    Interlocked.Increment(ref _finished);
    if (log.Count > 1) Progress?.Invoke($"{log[0]}\n{log[^1]}");
  }
}
