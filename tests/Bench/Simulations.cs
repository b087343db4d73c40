/*
 * Plays one machine to the end untimed, which gets first-call compiling out of the way, then times
 * a second one and prints its spins per second.
 */
using System.Diagnostics;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Tools.ReturnSimulator;

namespace Morvane.Bench;

/// <summary>How fast the return of a machine can be measured.</summary>
internal static class Simulations {
  public static void Print() {
    _ = new WinPrototypes();
    var players = new SlotTestSettings { MoreIterations = true, Iterations = 2000 };
    new SlotTestSimulation(players, SlotsFactory.GetDefinition(SlotsFactory.SlotDefMultiplay)!).PlayToTheEnd();
    var simulation = new SlotTestSimulation(players, SlotsFactory.GetDefinition(SlotsFactory.SlotDefSizzling)!);
    // Taken once the simulation exists, so the figure holds the playing and not the setting up.
    long start = Stopwatch.GetTimestamp();
    simulation.PlayToTheEnd();
    Figure.Print("simulated spins", simulation.Spins / Stopwatch.GetElapsedTime(start).TotalSeconds / 1e6,
      $"million/s on {SlotTestSimulation.MaxThreads} threads");
  }
}
