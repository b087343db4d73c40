/*
 * Splits a square into full-width shelves, stacked from y 0 without holes, and each shelf into
 * taken stretches and gaps. `TryPlace` picks or cuts a shelf and takes its leftmost sufficient
 * gap; `Free` gives the stretch back and merges shelves that have become empty. Placed sizes
 * aren't remembered, so the caller must hand back the position it got and the width it asked for.
 */
namespace Morvane.Engine.Graphics;

/// <summary>Finds room for small rectangles in a large one: they stand on shelves, and their places are used again.</summary>
public sealed class ShelfPacker(int size) {
  private const int HeightStep = 8;

  // They fill the whole height. Empty ones are never neighbours.
  private readonly List<Shelf> _shelves = [new(0, size, size)];

  public bool TryPlace(int width, int height, out int x, out int y) {
    x = y = 0;
    if (width > size || height > size) return false;
    // A shelf that is not much too high comes first, then a fresh one, then whatever fits. For
    // height 40 the first search stops at 58, so low things don't fill high shelves while there is
    // empty room.
    var shelf = BestShelf(width, height, height * 5 / 4 + HeightStep) ?? NewShelf(height) ?? BestShelf(width, height, size);
    if (shelf == null) return false;
    x = shelf.Take(width);
    y = shelf.Y;
    return true;
  }

  public void Free(int x, int y, int width) {
    int at = _shelves.FindIndex(shelf => shelf.Y == y);
    _shelves[at].Return(x, width);
    if (!_shelves[at].IsEmpty) return;
    // The upper neighbour goes first, since joining with the lower one would shift the index.
    if (at + 1 < _shelves.Count && _shelves[at + 1].IsEmpty) Join(at);
    if (at > 0 && _shelves[at - 1].IsEmpty) Join(at - 1);
  }

  private Shelf? BestShelf(int width, int height, int maxHeight) {
    Shelf? best = null;
    foreach (var shelf in _shelves)
      if (shelf.Height >= height && shelf.Height <= maxHeight && (best == null || shelf.Height < best.Height) && shelf.HasRoom(width))
        best = shelf;
    return best;
  }

  /// <summary>Cut from the lowest empty one that is high enough.</summary>
  private Shelf? NewShelf(int height) {
    int at = -1;
    for (int i = 0; i < _shelves.Count; i++)
      if (_shelves[i].IsEmpty && _shelves[i].Height >= height && (at < 0 || _shelves[i].Height < _shelves[at].Height)) at = i;
    if (at < 0) return null;
    var empty = _shelves[at];
    // 41 is rounded up to 48; an empty shelf of 44 is then given whole, as it still holds 41.
    height = (height + HeightStep - 1) / HeightStep * HeightStep;
    if (height >= empty.Height) return empty;
    _shelves.Insert(at + 1, new(empty.Y + height, empty.Height - height, size));
    return _shelves[at] = new(empty.Y, height, size);
  }

  private void Join(int at) {
    _shelves[at] = new(_shelves[at].Y, _shelves[at].Height + _shelves[at + 1].Height, size);
    _shelves.RemoveAt(at + 1);
  }

  private sealed class Shelf(int y, int height, int width) {
    private readonly List<(int X, int Width)> _free = [(0, width)];

    public int Y => y;
    public int Height => height;
    public bool IsEmpty => _free.Count == 1 && _free[0].Width == width;

    public bool HasRoom(int wanted) {
      foreach (var gap in _free)
        if (gap.Width >= wanted) return true;
      return false;
    }

    public int Take(int wanted) {
      int at = _free.FindIndex(gap => gap.Width >= wanted);
      var (x, width) = _free[at];
      if (width == wanted) _free.RemoveAt(at);
      else _free[at] = (x + wanted, width - wanted);
      return x;
    }

    /// <summary>
    /// Gaps stay sorted by x and merged, which `IsEmpty` relies on. With gaps (0, 20) and (50, 50),
    /// returning 30 at 20 gives (20, 80), then (0, 100).
    /// </summary>
    public void Return(int x, int returned) {
      int at = _free.FindIndex(gap => gap.X > x);
      if (at < 0) at = _free.Count;
      _free.Insert(at, (x, returned));
      if (at + 1 < _free.Count && _free[at + 1].X == x + returned) Join(at);
      if (at > 0 && _free[at - 1].X + _free[at - 1].Width == x) Join(at - 1);
    }

    private void Join(int at) {
      _free[at] = (_free[at].X, _free[at].Width + _free[at + 1].Width);
      _free.RemoveAt(at + 1);
    }
  }
}
