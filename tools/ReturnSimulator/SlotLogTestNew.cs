using System.Diagnostics;
using System.Globalization;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Start.Run;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>One run of the simulator: some machines, one after the other, each with a file of its own.</summary>
public sealed class SlotLogTestNew {
  private static readonly TimeSpan Tick = TimeSpan.FromSeconds(1);

  private readonly Queue<SlotTestSimulation> Simulations = [];
  private Task<string?>? _running;

  public TextWriter Output = Console.Out, Errors = Console.Error;

  public List<string> TargetSlots { get; init; } = [];
  public SlotTestSettings TestSettings { get; init; } = new();

  /// <summary>Players that are simulated at once.</summary>
  public int MaxThreads { get; init; } = SlotTestSimulation.MaxThreads;

  /// <summary>Tells when each machine and each player begins and ends, and every second how far they are.</summary>
  public bool Progress { get; init; }

  public string Folder { get; init; } = Path.Combine(new RunOptions().DataFolder, "simulations");

  /// <summary>No machine is being simulated or waits for it.</summary>
  public bool IsReady => Simulations.Count == 0;

  public int RunningThreads => Simulations.TryPeek(out var first) ? first.RunningCount : 0;

  /// <summary>Something went wrong with a machine. That was said in a sentence, and cost only that machine.</summary>
  public bool HasFailed { get; private set; }

  public static string TimeFormat() => DateTime.Now.ToString("dd_MM_yyyy_HH_mm_ss", CultureInfo.InvariantCulture);

  /// <summary>Lines the machines up, behind those that still wait. <see cref="UpdateSimulations"/> does the rest.</summary>
  public void RunTest() {
    if (IsReady) Prepare();
    foreach (string id in TargetSlots) {
      if (SlotsFactory.GetDefinition(id) is not { } machine) Fail($"There is no machine '{id}'.");
      else Simulations.Enqueue(new(TestSettings, machine, MaxThreads) { Progress = Progress ? Say : null });
    }
  }

  /// <summary>Starts the next machine when none runs, and returns at its end or after a second.</summary>
  public void UpdateSimulations() {
    if (!Simulations.TryPeek(out var simulation)) return;
    _running ??= Task.Run(() => Simulate(simulation));
    if (!_running.Wait(Tick)) {
      if (Progress) Say($"{simulation.Definition._SlotId}: {simulation.FinishedCount} players have ended, {RunningThreads} are playing");
      return;
    }
    if (_running.Result is { } problem) Fail(problem);
    _running = null;
    Simulations.Dequeue();
  }

  private static void Prepare() {
    SimulatorClock.Timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
    _ = new WinPrototypes();
  }

  /// <returns>What went wrong, in a sentence.</returns>
  private string? Simulate(SlotTestSimulation simulation) {
    string id = simulation.Definition._SlotId;
    try {
      long start = Stopwatch.GetTimestamp();
      simulation.Run();
      double pace = simulation.Spins / Stopwatch.GetElapsedTime(start).TotalSeconds;
      string file = simulation.SaveLog(Folder);
      Say($"{id}: returns {simulation.Return:0.000} over {simulation.Spins:N0} spins, {pace:N0} a second; {file}");
    } catch (Exception error) when (error is NotSupportedException or InvalidDataException or IOException or UnauthorizedAccessException) {
      return $"{id}: {error.Message}";
    }
    return simulation.Failures.ToList() is [var first, ..] failures ? $"{id}: {failures.Count} players ended early: {first.Message}" : null;
  }

  private void Say(string line) {
    lock (Output) Output.WriteLine(line);
  }

  private void Fail(string problem) {
    Errors.WriteLine(problem);
    HasFailed = true;
  }
}
