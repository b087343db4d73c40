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

  private readonly List<SlotTestSimulation> Simulations = [];
  private long _started;

  public TextWriter Output = Console.Out, Errors = Console.Error;

  public List<string> TargetSlots { get; init; } = [];
  public SlotTestSettings TestSettings { get; init; } = new();

  /// <summary>Players that are simulated at once.</summary>
  public int MaxThreads { get; init; } = SlotTestSimulation.MaxThreads;

  /// <summary>Tells when each machine and each player begins and ends, and every second how far they are.</summary>
  public bool Progress { get; init; } = true;

  public string Folder { get; init; } = Path.Combine(new RunOptions().DataFolder, "simulations");

  /// <summary>No machine is being simulated or waits for it.</summary>
  public bool IsReady { get; private set; } = true;

  public int RunningThreads { get; private set; }

  /// <summary>Something went wrong with a machine. That was said in a sentence, and cost only that machine.</summary>
  public bool HasFailed { get; private set; }

  private SlotTestSimulation? Running => Simulations.Find(simulation => simulation.IsRunning);

  public static string TimeFormat() => DateTime.Now.ToString("dd_MM_yyyy_HH_mm_ss", CultureInfo.InvariantCulture);

  /// <summary>Lines the machines up, behind those that still wait. <see cref="Update"/> does the rest.</summary>
  public void RunTest() {
    Prepare();
    OnBeforeTest();
    foreach (string id in TargetSlots) {
      if (SlotsFactory.GetDefinition(id) is not { } machine) Fail($"There is no machine '{id}'.");
      else Simulations.Add(new(TestSettings, machine, MaxThreads) { Progress = Progress ? Output.WriteLine : null, Folder = Folder });
    }
  }

  /// <summary>Waits for the next tick: a second, or less when the batch that plays has ended, since no game needs the time.</summary>
  public void Update() {
    if (Running is { } simulation) Step(simulation, () => simulation.AwaitBatch(Tick));
    UpdateSimulations();
  }

  private static void Prepare() => SimulatorClock.Timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds();

  private void OnBeforeTest() {
    if (IsReady) _ = new WinPrototypes();
    IsReady = false;
  }

  /// <summary>The tick: starts the next batch of the machine that runs, or else the next machine, or else ends the run.</summary>
  private void UpdateSimulations() {
    if (Running is { } running) {
      Prepare();
      if (Progress && running.HasAnyRunning()) Output.WriteLine($"{running.Definition._SlotId}: {running.FinishedCount} players have ended");
      running.UpdateTick();
      RunningThreads = running.RunningCount;
    } else if (Simulations.Find(simulation => !simulation.IsFinished) is { } next) {
      _started = Stopwatch.GetTimestamp();
      Step(next, next.OnBeforeRun);
    }
    if (Simulations.TrueForAll(simulation => simulation.IsFinished)) OnAftesrTest();
  }

  private void OnAftesrTest() {
    Simulations.Clear();
    (RunningThreads, IsReady) = (0, true);
  }

  /// <summary>A step with which the machine may end, well or badly.</summary>
  private void Step(SlotTestSimulation simulation, Action step) {
    try {
      step();
      if (simulation.IsFinished) Tell(simulation);
    } catch (Exception error) when (error is NotSupportedException or InvalidDataException or IOException or UnauthorizedAccessException) {
      Fail($"{simulation.Definition._SlotId}: {error.Message}");
      Simulations.Remove(simulation);
    }
  }

  private void Tell(SlotTestSimulation simulation) {
    string id = simulation.Definition._SlotId;
    double pace = simulation.Spins / Stopwatch.GetElapsedTime(_started).TotalSeconds;
    Output.WriteLine($"{id}: returns {simulation.Return:0.000} over {simulation.Spins:N0} spins, {pace:N0} a second; {simulation.LogFile}");
    if (simulation.DroppedSpins > 0) Output.WriteLine($"{id}: {simulation.DroppedSpins:N0} features are left out; RealFeatures=true plays them");
    if (simulation.Failures.ToList() is [var first, ..] failures) Fail($"{id}: {failures.Count} players ended early: {first.Message}");
  }

  private void Fail(string problem) {
    Errors.WriteLine(problem);
    HasFailed = true;
  }
}
