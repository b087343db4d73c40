namespace Morvane.Engine.Graphics;

/// <summary>Paintings that wait their turn: those that are missed on the screen come first, the others in their order. For any thread.</summary>
internal sealed class PaintingQueue {
  private readonly List<Painting> _waiting = [];
  private bool _isClosed;

  public void Add(Painting painting) {
    lock (_waiting) {
      _waiting.Add(painting);
      Monitor.Pulse(_waiting);
    }
  }

  public Painting? TryTake() {
    lock (_waiting) {
      if (_waiting.Count == 0) return null;
      int next = Math.Max(0, _waiting.FindIndex(static painting => painting.IsMissed));
      var taken = _waiting[next];
      _waiting.RemoveAt(next);
      return taken;
    }
  }

  /// <summary>Waits for a painting; none comes once the queue is closed.</summary>
  public Painting? Take() {
    lock (_waiting) {
      while (_waiting.Count == 0 && !_isClosed) Monitor.Wait(_waiting);
      return _isClosed ? null : TryTake();
    }
  }

  public void Close() {
    lock (_waiting) {
      _isClosed = true;
      Monitor.PulseAll(_waiting);
    }
  }
}
