using Morvane.Game.Effects.Shapes;

namespace Morvane.Game.Slots.PayTables;

/// <summary>A small picture of the reels with one pay line through them.</summary>
public sealed class PayLineSample : Graphic {
  private const float Step = 14, Cell = 12;

  public Picture CellPicture;

  /// <summary>One digit a reel, from the left: the row that the line crosses, 0 at the bottom.</summary>
  public string Path = "";
  public int Rows = 3;
  public Color LineColor = Color.White;
  public Color EmptyColor = Color.White;

  public override bool IsReady => CellPicture.IsReady;

  protected override void OnCreate() {
    Span<Vector2> points = stackalloc Vector2[Path.Length];
    for (int reel = 0; reel < Path.Length; reel++) points[reel] = Middle(reel, RowOn(reel));
    var line = new SceneObject("Line", Object).Add<Polyline>();
    line.Width = 3;
    line.SetPoints(points);
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (!IsReady) return;
    for (int reel = 0; reel < Path.Length; reel++)
      for (int row = 0; row < Rows; row++) {
        var tinted = grade with { Tint = grade.Tint * (row == RowOn(reel) ? LineColor : EmptyColor) };
        painter.Draw(CellPicture, placement, Rect.Centered(Middle(reel, row), new(Cell)), Rect.Unit, tinted);
      }
  }

  private int RowOn(int reel) => Path[reel] - '0';

  private Vector2 Middle(int reel, int row) => new Vector2(reel - (Path.Length - 1) / 2f, row - (Rows - 1) / 2f) * Step;
}
