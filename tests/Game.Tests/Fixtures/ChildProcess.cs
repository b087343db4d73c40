using System.Diagnostics;
using System.Globalization;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>This same program once more.</summary>
internal static class ChildProcess {
  /// <summary>How often a game is killed in a test. For a long check; a few will do every day.</summary>
  public static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("MORVANE_TEST_KILLS") ?? "4", CultureInfo.InvariantCulture);

  /// <param name="variable">Tells the child what to do, and in which folder.</param>
  public static Process Start(string variable, string folder, params string[] arguments) {
    var start = new ProcessStartInfo(Environment.ProcessPath!) {
      RedirectStandardOutput = true, RedirectStandardInput = true, Environment = { [variable] = folder },
    };
    if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(ChildProcess).Assembly.Location);
    foreach (string argument in arguments) start.ArgumentList.Add(argument);
    return Process.Start(start)!;
  }

  /// <summary>For the child: the folder, if it is wanted. It ends by itself when nobody is left to kill it.</summary>
  public static string? FolderFor(string variable) {
    if (Environment.GetEnvironmentVariable(variable) is not { } folder) return null;
    new Thread(() => {
      using Stream input = Console.OpenStandardInput();   // the runner may have closed Console.In
      while (input.ReadByte() >= 0) { }
      Environment.Exit(0);
    }) { IsBackground = true }.Start();
    return folder;
  }

  /// <summary>Kills a child that writes rising numbers, some time after so many of them, and returns the last one that it wrote.</summary>
  public static long KillAfter(this Process child, int numbers, int milliseconds) {
    long last = 0;
    for (int line = 0; line < numbers; line++) last = Number(child.StandardOutput.ReadLine()!);
    Thread.Sleep(milliseconds);
    child.Kill();
    while (child.StandardOutput.ReadLine() is { } line) last = Number(line);
    child.WaitForExit();
    return last;

    static long Number(string line) => long.Parse(line, CultureInfo.InvariantCulture);
  }
}
