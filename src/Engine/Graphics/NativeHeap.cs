using System.Runtime.InteropServices;

namespace Morvane.Engine.Graphics;

/// <summary>
/// Tells the C library of Linux how much freed memory to keep. Left to itself it keeps large blocks for each of the six threads that
/// paint, a third of the game's memory. If it keeps none, each picture and each frame of a software renderer fetches fresh pages from
/// the system, which takes longer than the painting.
/// </summary>
internal static unsafe class NativeHeap {
  private const int KeepAtMost = -1, OwnMappingFrom = -3, Large = 512 << 10, LargestKept = 8 << 20;

  public static void Tune() {
    if (!OperatingSystem.IsLinux()) return;
    try {
      _ = SetOption(OwnMappingFrom, LargestKept);
      _ = SetOption(KeepAtMost, 2 * LargestKept);
    } catch (EntryPointNotFoundException) { }   // another C library, without the habit
  }

  /// <summary>
  /// A block for another thread to touch, and for this one to free just before it makes a texture of that size. A driver that keeps
  /// textures in this heap then finds pages that are there already; fresh ones would hold up the frame. Empty where that gains nothing.
  /// </summary>
  public static Room RoomFor(int width, int height) {
    int bytes = (width + 64) * (height + 8) * 4;
    return OperatingSystem.IsLinux() && bytes is >= Large and < LargestKept ? new((nint)NativeMemory.Alloc((nuint)bytes), bytes) : default;
  }

  public readonly struct Room(nint block, int bytes) {
    public bool IsEmpty => block == 0;

    public void Touch() => NativeMemory.Clear((void*)block, (nuint)bytes);

    public Task<Room> TouchedMeanwhile() {
      var room = this;
      return Task.Run(() => {
        room.Touch();
        return room;
      });
    }

    public void Free() => NativeMemory.Free((void*)block);
  }

  [DllImport("libc", EntryPoint = "mallopt")]
  private static extern int SetOption(int option, int value);
}
