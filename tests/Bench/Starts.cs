using System.Diagnostics;
using Morvane.Engine.Content;
using Morvane.Engine.Window;

namespace Morvane.Bench;

/// <summary>The published game from the start of its process to its first picture, in turns with a window that shows nothing.</summary>
internal static class Starts {
  private const int Pairs = 7;

  public static void Print() {
    string folder = Directory.CreateTempSubdirectory("bench").FullName, play = Path.Combine(folder, "start.play");
    File.WriteAllLines(play, ["real-time", "first-picture"]);
    var game = new ProcessStartInfo(Publish(folder), ["--data", Path.Combine(folder, "data"), "--play", play, "--size", "1280x720"]);
    // The first start on a PC reads all from the disk, and makes the player's files.
    SecondsToFirstLine(game);
    var pairs = Enumerable.Range(0, Pairs)
      .Select(_ => (Game: SecondsToFirstLine(game), Empty: SecondsToFirstLine(Findings.Visit("empty-window")))).ToList();
    var (own, empty) = pairs.OrderBy(pair => pair.Game / pair.Empty).ElementAt(Pairs / 2);
    Findings.Note(Target.FirstPicture, FormattableString.Invariant($"{own:0.00} s against {empty:0.00} s"), own / empty);
    Directory.Delete(folder, recursive: true);
  }

  /// <summary>The least that the game's libraries need for a frame.</summary>
  public static void ShowEmptyWindow() {
    using var window = new SystemWindow("Empty", () => new(1280, 720));
    window.BeginFrame();
    window.ShowFrame();
    Console.WriteLine("shown");
  }

  private static string Publish(string folder) {
    string game = Path.Combine(folder, "game"), project = ContentFolder.Path("../src/Game");
    using var publishing = Process.Start("dotnet", ["publish", project, "-o", game, "-v", "quiet", "--nologo"]);
    publishing.WaitForExit();
    return publishing.ExitCode == 0 ? Path.Combine(game, "Morvane.Slots") : throw new InvalidOperationException("the game can't be published");
  }

  private static double SecondsToFirstLine(ProcessStartInfo start) {
    start.RedirectStandardOutput = start.RedirectStandardError = true;
    var watch = Stopwatch.StartNew();
    using var process = Process.Start(start)!;
    var complaints = process.StandardError.ReadToEndAsync();
    bool hasShown = process.StandardOutput.ReadLine() is not null;
    double seconds = watch.Elapsed.TotalSeconds;
    process.WaitForExit();
    return hasShown && process.ExitCode == 0 ? seconds : throw new InvalidOperationException(complaints.Result);
  }
}
