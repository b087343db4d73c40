using Morvane.Game.Effects.Shapes;

namespace Morvane.Game.Slots.PayTables;

/// <summary>A small picture of the reels with one pay line through them.</summary>
public sealed class PayLineSample : Graphic {
  public const float Step = 14;
  private const float Cell = 12;

  public Picture CellPicture;
  public Polyline Line;
  public Color EmptyColor = Color.White;

  private int[] _path = [];
  private int _rows;
  private Color _color;

  public override bool IsReady => CellPicture.IsReady;

  /// <param name="path">The row that the line crosses on each reel, 0 at the bottom.</param>
  public void Show(int[] path, int rows, Color color) {
    (_path, _rows, _color) = (path, rows, color);
    Line.SetPoints([.. path.Select((row, reel) => Middle(reel, row))]);
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (!IsReady) return;
    for (int reel = 0; reel < _path.Length; reel++)
      for (int row = 0; row < _rows; row++) {
        var tinted = grade with { Tint = grade.Tint * (row == _path[reel] ? _color : EmptyColor) };
        painter.Draw(CellPicture, placement, Rect.Centered(Middle(reel, row), new(Cell)), Rect.Unit, tinted);
      }
  }

  private Vector2 Middle(int reel, int row) => new Vector2(reel - (_path.Length - 1) / 2f, row - (_rows - 1) / 2f) * Step;
}
