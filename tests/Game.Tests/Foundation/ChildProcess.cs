using System.Diagnostics;

namespace Morvane.Tests.Game.Foundation;

/// <summary>This same program once more, to be killed at any moment.</summary>
internal static class ChildProcess {
  /// <param name="variable">Tells the child what to do, and in which folder.</param>
  public static Process Start(string variable, string folder) {
    var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, RedirectStandardInput = true, Environment = { [variable] = folder } };
    if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(ChildProcess).Assembly.Location);
    return Process.Start(start)!;
  }

  /// <summary>For the child: the folder, if it is wanted. It ends by itself when nobody is left to kill it.</summary>
  public static string? FolderFor(string variable) {
    if (Environment.GetEnvironmentVariable(variable) is not { } folder) return null;
    new Thread(() => {
      while (Console.In.Read() >= 0) { }
      Environment.Exit(0);
    }) { IsBackground = true }.Start();
    return folder;
  }
}
