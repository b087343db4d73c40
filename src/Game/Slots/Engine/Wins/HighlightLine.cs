using Morvane.Game.Effects.Shapes;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>One pay line that a layout holds ready as a chain of straight pieces: each line on its object or below it draws one.</summary>
public sealed class HighlightLine : Component {
  private const int FirstOrder = 5;

  /// <summary>One point more than there are pieces.</summary>
  public List<Point> _path = [];

  public List<Polyline> LineRenderers { get; private set; } = [];

  public void DrawLines(Color color, int sortingOrder) {
    for (int i = 0; i < LineRenderers.Count; i++) {
      var piece = LineRenderers[i];
      (piece.Enabled, piece.Color, piece.Object.Order) = (true, color, sortingOrder);
      piece.SetPoints([_path[i].At, _path[i + 1].At]);
    }
  }

  public void SetVisible(bool on) {
    foreach (var piece in LineRenderers) piece.Enabled = on;
  }

  protected override void OnCreate() {
    LineRenderers = Object.AllInChildren<Polyline>(inactive: true);
    foreach (var piece in LineRenderers) piece.Object.Order = FirstOrder;
  }

  public sealed class Point {
    public Vector2 At;
  }
}
