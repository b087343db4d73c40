using System.Diagnostics;
using Morvane.Game.App.Run;

namespace Morvane.Bench;

/// <summary>The whole game without a window, at rest on its first screen.</summary>
internal static class Updates {
  private const int Settling = 1200, Measured = 60_000;

  public static void Print() {
    string data = Directory.CreateTempSubdirectory("bench").FullName;
    using (var run = new GameRun(new RunOptions { DataFolder = data }, new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc))) {
      for (int i = 0; i < Settling; i++) run.Update();
      long allocated = GC.GetAllocatedBytesForCurrentThread();
      var watch = Stopwatch.StartNew();
      for (int i = 0; i < Measured; i++) run.Update();
      Figure.Print("updates without a window", Measured / watch.Elapsed.TotalSeconds, "/s");
      Figure.Print("allocated by an update at rest", (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)Measured, "bytes");
    }
    Directory.Delete(data, recursive: true);
  }
}
