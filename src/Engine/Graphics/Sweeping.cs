namespace Morvane.Engine.Graphics;

/// <summary>
/// Reading drawings leaves much garbage. A collection that meets six of them half read must move them all while the game stands still;
/// so the painters have it done between their paintings, when there is next to nothing to move, and they begin nothing in mid-frame.
/// </summary>
public static class Sweeping {
  /// <summary>Bytes that may lie about while there is more to paint, and when the work is done.</summary>
  private const long LitterAtWork = 24 << 20, LitterAtRest = 4 << 20;

  /// <summary>Longer than this nobody waits for a frame's end: the frame may itself be waiting for a picture.</summary>
  private static readonly TimeSpan LongestFrame = TimeSpan.FromMilliseconds(30);

  private static readonly ReaderWriterLockSlim Work = new();
  private static long _sweptAt;

  /// <summary>Set while the game's thread has time to spare.</summary>
  internal static ManualResetEventSlim BetweenFrames { get; } = new(initialState: true);

  /// <summary>Nobody sees a pause now, and the painters shouldn't wait for each other.</summary>
  public static bool IsPutOff { get; set; }

  /// <summary>The collector moves what a new screen is made of twice before it leaves it alone: better now than during the first spin.</summary>
  public static void Settle() {
    Collect(generation: 1);
    Collect(generation: 1);
  }

  internal static void Paint(Painting painting) {
    if (IsDue(LitterAtWork)) {
      Work.EnterWriteLock();
      if (IsDue(LitterAtWork)) {
        BetweenFrames.Wait(LongestFrame);
        Collect(generation: 0);
      }
      Work.ExitWriteLock();
    }
    if (!IsPutOff) BetweenFrames.Wait(LongestFrame);   // the frame that asks for a popup's pictures is the longest of all
    Work.EnterReadLock();
    try { painting.Paint(); }
    finally { Work.ExitReadLock(); }
  }

  /// <summary>Nothing has been painted for a while. What stayed lying would be swept in the next popup's first frame, which is long enough.</summary>
  internal static void AtRest() {
    if (IsDue(LitterAtRest)) Collect(generation: 0);
  }

  private static bool IsDue(long litter) => !IsPutOff && GC.GetTotalAllocatedBytes() - Volatile.Read(ref _sweptAt) > litter;

  private static void Collect(int generation) {
    GC.Collect(generation, GCCollectionMode.Forced, blocking: false);   // or one that grows into a full collection would hold the game
    Volatile.Write(ref _sweptAt, GC.GetTotalAllocatedBytes());
  }
}
