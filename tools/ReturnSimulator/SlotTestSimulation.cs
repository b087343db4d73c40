using System.Collections.Concurrent;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>Lets many players loose on one machine, each with the game's own brain and a profile of its own.</summary>
public sealed class SlotTestSimulation(SlotTestSettings setup, SlotsDefinition machine) {
  public const int MaxThreads = 8;

  private readonly SlotTestResult[] _results = new SlotTestResult[setup.MoreIterations ? setup.Iterations : 1];

  public long Spins => _results.Sum(player => (long)player.Spins);

  /// <summary>What the players won for each coin that they bet.</summary>
  public double Return => _results.Sum(player => (double)player.TotalWin) / _results.Sum(player => (double)player.TotalBet);

  /// <summary>What the players noted, one after the other.</summary>
  public IEnumerable<string> Log => _results.SelectMany(player => player.Log);

  /// <summary>Plays all players to the end: whenever a worker is free, it takes the next one.</summary>
  /// <exception cref="InvalidDataException">The machine's data is missing or damaged.</exception>
  /// <exception cref="NotSupportedException">The machine has a feature or a meter, but no rules that play it.</exception>
  public void Run() {
    if (!MachineRules.Of(machine).AreWhole) throw new NotSupportedException($"{machine._SlotId} has a feature for which there are no rules");
    _ = WinPrototypes.Instance.SlotsData[machine.SlotDataLevelPrefabId].GridsPaying(1);   // sorts the grids before many read them at once
    Parallel.ForEach(
      Partitioner.Create(Enumerable.Range(0, _results.Length), EnumerablePartitionerOptions.NoBuffering),
      new ParallelOptions { MaxDegreeOfParallelism = MaxThreads },
      index => _results[index] = new SlotTestIteration(machine, setup).Run(setup.Seed + index));
  }

  /// <summary>Writes <see cref="Log"/> into a file of its own, and tells which.</summary>
  public string SaveLog(string folder, DateTime now) {
    string file = Path.Combine(folder, $"{now:dd_MM_yyyy_HH_mm_ss}_{machine._SlotId}.txt");
    File.AppendAllLines(file, Log);
    return file;
  }
}
