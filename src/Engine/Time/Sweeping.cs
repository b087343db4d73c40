using System.Runtime;

namespace Morvane.Engine.Time;

/// <summary>
/// The collector holds the game while it moves what has survived, some four milliseconds for a megabyte. Left to itself it comes in
/// the frame that makes a popup, which is long enough, or saves up until it takes longer than a frame. So it is asked for early, in
/// frames with time to spare.
/// </summary>
public static class Sweeping {
  private const int MostLitter = 1 << 20, FramesBetween = 4;

  private static long _sweptAt;
  private static int _framesDue;

  // A full collection then always runs beside the game, as long as the PC has memory left.
  static Sweeping() => GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;

  /// <summary>While nobody sees a pause. What a new screen is made of is moved twice before it is left alone.</summary>
  public static void Settle() {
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
