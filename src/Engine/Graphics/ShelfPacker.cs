namespace Morvane.Engine.Graphics;

/// <summary>Finds room for small rectangles in a large one: they stand on shelves, and their places are used again.</summary>
internal sealed class ShelfPacker(int size) {
  private const int HeightStep = 8;

  private readonly List<Shelf> _shelves = [];

  public bool TryPlace(int width, int height, out int x, out int y) {
    x = y = 0;
    if (width > size || height > size) return false;
    var shelf = BestShelf(width, height, height * 5 / 4 + HeightStep) ?? NewShelf(height) ?? BestShelf(width, height, size);
    if (shelf == null) return false;
    x = shelf.Take(width);
    y = shelf.Y;
    return true;
  }

  public void Free(int x, int y, int width) {
    _shelves.Find(shelf => shelf.Y == y)!.Return(x, width);
    while (_shelves.Count > 0 && _shelves[^1].IsEmpty(size)) _shelves.RemoveAt(_shelves.Count - 1);
  }

  private Shelf? BestShelf(int width, int height, int maxHeight) {
    Shelf? best = null;
    foreach (var shelf in _shelves)
      if (shelf.Height >= height && shelf.Height <= maxHeight && (best == null || shelf.Height < best.Height) && shelf.HasRoom(width))
        best = shelf;
    return best;
  }

  private Shelf? NewShelf(int height) {
    int top = _shelves.Count == 0 ? 0 : _shelves[^1].Y + _shelves[^1].Height;
    height = Math.Min((height + HeightStep - 1) / HeightStep * HeightStep, Math.Max(height, size - top));
    if (top + height > size) return null;
    var shelf = new Shelf(top, height, size);
    _shelves.Add(shelf);
    return shelf;
  }

  private sealed class Shelf(int y, int height, int width) {
    private readonly List<(int X, int Width)> _free = [(0, width)];

    public int Y => y;
    public int Height => height;

    public bool IsEmpty(int size) => _free.Count == 1 && _free[0].Width == size;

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
