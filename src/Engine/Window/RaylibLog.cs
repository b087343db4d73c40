using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Window;

/// <summary>Hears what the window library reports. Without a screen it would crash right after telling so: then the game leaves with a plain sentence.</summary>
internal static unsafe class RaylibLog {
  public const int NoScreenExitCode = 3;

  private static bool _isOpening;

  /// <summary>What went wrong last, for those who can say in which file.</summary>
  public static string LastWarning { get; private set; } = "";

  public static void OpenWindow(int width, int height, string title) {
    Raylib.SetTraceLogCallback(&Hear);
    _isOpening = true;
    Raylib.InitWindow(width, height, title);
    _isOpening = false;
  }

  [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
  private static void Hear(int level, sbyte* text, sbyte* arguments) {
    if (level < (int)TraceLogLevel.Warning) return;
    string message = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
    LastWarning = message;
    if (_isOpening && MeansNoScreen(message)) {
      Console.Error.WriteLine($"The game can't open its window: it needs a screen with OpenGL 3.3 ({message}).");
      Environment.Exit(NoScreenExitCode);
    }
    if (!_isOpening) Console.Error.WriteLine(message);
  }

  private static bool MeansNoScreen(string message) =>
    message.Contains("Failed to initialize GLFW") || message.Contains("GLFW: Error: 655") && !message.Contains("RandR");
}
