/*
 * Runs the static constructors of three classes and prints the milliseconds they take together.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Morvane.Game.City.Catalogue;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;

namespace Morvane.Bench;

/// <summary>What building all tables adds to the start of the game.</summary>
public static class Tables {
  public static void Print() {
    long start = Stopwatch.GetTimestamp();
    // A static constructor runs once per process, so a class that was touched earlier would add
    // nothing to the figure.
    foreach (Type holder in new[] { typeof(AllDefinitions), typeof(SlotsFactory), typeof(BuildingCatalogue) })
      RuntimeHelpers.RunClassConstructor(holder.TypeHandle);
    Figure.Print("all tables built", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
  }
}
