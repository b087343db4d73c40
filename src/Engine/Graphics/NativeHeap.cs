using System.Runtime.InteropServices;

namespace Morvane.Engine.Graphics;

/// <summary>
/// Tells the C library of Linux how much freed memory to keep. Left to itself it keeps large blocks for each of the six threads that
/// paint, a third of the game's memory. If it keeps none, each picture and each frame of a software renderer fetches fresh pages from
/// the system, which takes longer than the painting.
/// </summary>
internal static class NativeHeap {
  private const int KeepAtMost = -1, OwnMappingFrom = -3;

  public static void Tune() {
    if (!OperatingSystem.IsLinux()) return;
    try {
      _ = SetOption(OwnMappingFrom, 8 << 20);
      _ = SetOption(KeepAtMost, 16 << 20);
    } catch (EntryPointNotFoundException) { }   // another C library, without the habit
  }

  [DllImport("libc", EntryPoint = "mallopt")]
  private static extern int SetOption(int option, int value);
}
