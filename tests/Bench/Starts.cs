using System.Diagnostics;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>The game's own process from its start to the first picture and to a screen on which the player can do something.</summary>
internal static class Starts {
  private const string Play = """
    real-time
    quiet
    shot first.png
    until SlotDefMultiplay
    """;

  public static void Print() {
    string data = Directory.CreateTempSubdirectory("bench").FullName;
    string play = Path.Combine(data, "start.play");
    File.WriteAllText(play, Play);
    // The second start counts: the first one of a machine reads the runtime from the disk.
    Run(data, play);
    var (first, usable, memory) = Run(data, play);
    Figure.Print("start to the first picture", first, "s");
    Figure.Print("start to a usable screen, and closed", usable, "s");
    Figure.Print("peak memory of a start", memory / 1048576.0, "MB");
    Directory.Delete(data, recursive: true);
  }

  private static (double First, double Usable, long Memory) Run(string data, string play) {
    string shot = Path.Combine(data, "shots", "first.png");
    Directory.CreateDirectory(Path.GetDirectoryName(shot)!);
    File.Delete(shot);
    var watch = Stopwatch.StartNew();
    double first = 0;
    using var game = Process.Start(
      new ProcessStartInfo("dotnet", [typeof(GameRun).Assembly.Location, "--data", data, "--play", play, "--size", "1280x720"]) {
      RedirectStandardOutput = true, RedirectStandardError = true,
    })!;
    long memory = 0;
    while (!game.HasExited) {
      if (first == 0 && File.Exists(shot)) first = watch.Elapsed.TotalSeconds;
      game.Refresh();
      if (!game.HasExited) memory = Math.Max(memory, game.PeakWorkingSet64);
      Thread.Sleep(2);
    }
    double usable = watch.Elapsed.TotalSeconds;
    if (game.ExitCode != 0) throw new InvalidOperationException(game.StandardError.ReadToEnd());
    return (first, usable, memory);
  }
}
