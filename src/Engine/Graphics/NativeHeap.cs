using System.Runtime.InteropServices;

namespace Morvane.Engine.Graphics;

/// <summary>
/// Once it has seen large blocks come and go, the C library of Linux keeps them for each thread that asked: with six threads painting
/// pictures, that is a third of the game's memory. A fixed limit makes it hand them back to the system.
/// </summary>
internal static class NativeHeap {
  private const int OwnMappingFrom = -3, Large = 256 << 10;

  public static void ReturnLargeBlocks() {
    if (!OperatingSystem.IsLinux()) return;
    try { _ = SetOption(OwnMappingFrom, Large); }
    catch (EntryPointNotFoundException) { }   // another C library, without the habit
  }

  [DllImport("libc", EntryPoint = "mallopt")]
  private static extern int SetOption(int option, int value);
}
