using System.Runtime;

namespace Morvane.Engine.Time;

/// <summary>
/// The collector holds the game while it moves what has survived, some four milliseconds for a megabyte. Left to itself it comes in
/// the frame that makes a popup, which is long enough, or saves up until it takes longer than a frame. So it is asked for early, in
/// frames with time to spare.
/// </summary>
public static class Sweeping {
  private const int MostLitter = 1 << 20, FramesBetween = 4, Touched = 8 << 20, Piece = 64 << 10;

  private static long _sweptAt;
  private static int _framesDue;

  // A full collection then runs beside the game, as long as the PC has memory left. After a long rest the runtime must first make a
  // thread for it, and may do it on the game's instead.
  static Sweeping() => GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;

  /// <summary>While nobody sees a pause. What a new screen is made of is moved twice before it is left alone.</summary>
  public static void Settle() {
    // Memory that was never used is fetched page by page, which would hold up the frame that makes a popup.
    for (int touched = 0; touched < Touched; touched += Piece) GC.KeepAlive(new byte[Piece]);
    Collect();
    Collect();
  }

  internal static void InCalmFrame() {
    if (GC.GetTotalAllocatedBytes() - _sweptAt > MostLitter && ++_framesDue >= FramesBetween) Collect();
  }

  private static void Collect() {
    GC.Collect(generation: 1, GCCollectionMode.Forced, blocking: false);
    (_sweptAt, _framesDue) = (GC.GetTotalAllocatedBytes(), 0);
  }
}
