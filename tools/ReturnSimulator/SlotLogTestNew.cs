using System.Diagnostics;
using System.Globalization;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Start.Run;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>One run of the simulator: some machines, one after the other, each with a file of its own.</summary>
public sealed class SlotLogTestNew {
  public List<string> TargetSlots { get; init; } = [];
  public SlotTestSettings TestSettings { get; init; } = new();

  /// <summary>Players that are simulated at once.</summary>
  public int MaxThreads { get; init; } = SlotTestSimulation.MaxThreads;

  /// <summary>Tells when each machine and each player begins and ends.</summary>
  public bool Progress { get; init; }

  public string Folder { get; init; } = Path.Combine(new RunOptions().DataFolder, "simulations");

  public static string TimeFormat() => DateTime.Now.ToString("dd_MM_yyyy_HH_mm_ss", CultureInfo.InvariantCulture);

  /// <summary>What goes wrong with one machine is said in a sentence and costs only that machine; then the result is false.</summary>
  public bool RunTest(TextWriter output, TextWriter errors) {
    Prepare();
    bool isWhole = true;
    foreach (string id in TargetSlots) {
      if (Simulate(id, TextWriter.Synchronized(output)) is not { } problem) continue;
      errors.WriteLine(problem);
      isWhole = false;
    }
    return isWhole;
  }

  private static void Prepare() {
    SimulatorClock.Timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
    _ = new WinPrototypes();
  }

  private string? Simulate(string id, TextWriter output) {
    if (SlotsFactory.GetDefinition(id) is not { } machine) return $"There is no machine '{id}'.";
    var simulation = new SlotTestSimulation(TestSettings, machine, MaxThreads) { Progress = Progress ? output.WriteLine : null };
    try {
      long start = Stopwatch.GetTimestamp();
      simulation.Run();
      double millions = simulation.Spins / Stopwatch.GetElapsedTime(start).TotalSeconds / 1e6;
      output.WriteLine(
        $"{id}: returns {simulation.Return:0.000} over {simulation.Spins:N0} spins, {millions:0.0} million a second; {simulation.SaveLog(Folder)}");
    } catch (Exception error) when (error is NotSupportedException or InvalidDataException or IOException or UnauthorizedAccessException) {
      return $"{id}: {error.Message}";
    }
    return simulation.Failures.ToList() is [var first, ..] failures ? $"{id}: {failures.Count} players ended early: {first.Message}" : null;
  }
}
