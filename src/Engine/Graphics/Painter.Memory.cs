namespace Morvane.Engine.Graphics;

// What isn't leased any more is given back once its room is needed, but only after a whole frame in which it could be asked for again.
public sealed partial class Painter {
  private int _trimFrom = int.MaxValue;

  internal bool HasPicturesToGiveBack => _trimFrom != int.MaxValue;

  internal void End(Lease longest) {
    Pictures.End(longest);
    // Letters are painted within the frame that needs them, so none has to be kept beyond its screen.
    if (longest >= Lease.Screen) _visit++;
    _trimFrom = _frame + 1;
  }

  internal void End(Picture picture) {
    if (picture.Pixels is { Lease: not Lease.Run } pixels) pixels.Lease = Lease.Over;
    _trimFrom = _frame + 1;
  }

  private void Trim() {
    if (_frame < _trimFrom) return;
    _trimFrom = int.MaxValue;
    foreach (var cells in _styles) cells.Trim(_visit);
    Pictures.GiveBack();
  }
}
