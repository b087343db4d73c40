using System.Diagnostics;
using System.Runtime.InteropServices;
using Morvane.Engine.Play;

namespace Morvane.Tests.Desktop;

/// <summary>The desktop as other programs see it.</summary>
internal static unsafe class XServer {
  private static readonly nint Display = XOpenDisplay(name: 0);

  public static string Window => field ??= Run($"xdotool search --sync --onlyvisible --pid {Environment.ProcessId}");

  /// <summary>The point of the cursor's picture that points: it tells a hand from an arrow.</summary>
  public static (int X, int Y) CursorTip {
    get {
      ushort* picture = XFixesGetCursorImage(Display);
      var tip = (picture[4], picture[5]);
      XFree(picture);
      return tip;
    }
  }

  /// <summary>The game stands still meanwhile, so all that a command does arrives within one frame.</summary>
  public static string Run(string command) {
    using var shell = Process.Start(new ProcessStartInfo("timeout", ["60", "sh", "-c", command]) { RedirectStandardOutput = true })!;
    string output = shell.StandardOutput.ReadToEnd().Trim();
    shell.WaitForExit();
    return shell.ExitCode == 0 ? output : throw new PlayException($"'{command}' failed");
  }

  [DllImport("libX11.so.6")]
  private static extern nint XOpenDisplay(nint name);

  [DllImport("libX11.so.6")]
  private static extern int XFree(void* data);

  [DllImport("libXfixes.so.3")]
  private static extern ushort* XFixesGetCursorImage(nint display);
}
