using System.Diagnostics;
using Morvane.Engine.Content;
using Morvane.Engine.Window;

namespace Morvane.Bench;

/// <summary>The published game from the start of its process to its first picture, in turns with a window that shows nothing.</summary>
internal static class Starts {
  private const int Pairs = 7;

  public static void Print() {
    string folder = Directory.CreateTempSubdirectory("bench").FullName, play = Path.Combine(folder, "start.play");
    File.WriteAllLines(play, ["real-time", "start-times"]);
    var game = new ProcessStartInfo(Publish(folder), ["--data", Path.Combine(folder, "data"), "--play", play]);
    // The first start on a PC reads all from the disk, and makes the player's files.
    Times(game);
    var pairs = Enumerable.Range(0, Pairs).Select(_ => (Game: Times(game), Empty: Times(Findings.Visit("empty-window"))[0])).ToList();
    var (own, empty) = pairs.OrderBy(pair => pair.Game[0] / pair.Empty).ElementAt(Pairs / 2);
    Findings.Note(Target.FirstPicture, FormattableString.Invariant($"{own[0]:0.00} s against {empty:0.00} s; it moves at {own[1]:0.00} s"),
      own[0] / empty);
    Directory.Delete(folder, recursive: true);
  }

  /// <summary>The least that the game's libraries need for a frame.</summary>
  public static void ShowEmptyWindow() {
    using var window = new SystemWindow(() => "Empty", () => new(1280, 720));
    window.BeginFrame();
    window.ShowFrame();
    Console.WriteLine(Stopwatch.GetTimestamp());
  }

  private static string Publish(string folder) {
    string game = Path.Combine(folder, "game"), project = ContentFolder.Path("../src/Game");
    using var publishing = Process.Start("dotnet", ["publish", project, "-o", game, "-v", "quiet", "--nologo"]);
    publishing.WaitForExit();
    return publishing.ExitCode == 0 ? Path.Combine(game, "Morvane.Slots") : throw new InvalidOperationException("the game can't be published");
  }

  /// <summary>The moments that a program prints, in seconds from its start.</summary>
  private static double[] Times(ProcessStartInfo program) {
    program.RedirectStandardOutput = program.RedirectStandardError = true;
    long start = Stopwatch.GetTimestamp();
    using var process = Process.Start(program)!;
    var complaints = process.StandardError.ReadToEndAsync();
    string moments = process.StandardOutput.ReadToEnd();
    process.WaitForExit();
    if (process.ExitCode != 0) throw new InvalidOperationException($"it ended with {process.ExitCode}: {complaints.Result}");
    return [.. moments.Split(' ').Select(moment => Stopwatch.GetElapsedTime(start, long.Parse(moment)).TotalSeconds)];
  }
}
