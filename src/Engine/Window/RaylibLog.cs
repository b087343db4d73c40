using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Window;

/// <summary>Hears what the library for drawing and sound reports, and passes on its warnings.</summary>
internal static unsafe class RaylibLog {
  /// <summary>What went wrong last, for those who can say in which file.</summary>
  public static string LastWarning { get; private set; } = "";

  public static void Listen() => Raylib.SetTraceLogCallback(&Hear);

  [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
  private static void Hear(int level, sbyte* text, sbyte* arguments) {
    if (level < (int)TraceLogLevel.Warning) return;
    LastWarning = Logging.GetLogMessage((nint)text, (nint)arguments).Trim();
    Console.Error.WriteLine(LastWarning);
  }
}
