using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>Draws the pay lines that win across the reels.</summary>
public sealed class HighlightLine2 : Component {
  private const float BaseWidth = 2;
  private const double GrowSeconds = .22;

  private static readonly Color Edge = Color.FromRgba(0x5A1A04FF);
  private static readonly Color Core = Color.FromRgba(0xFFF6D8FF);

  public float LineMultiplier = 1;

  public readonly List<SceneObject> LinesList = [];

  /// <summary>A line through points of the screen, growing from its first to its last.</summary>
  public void AddLine(ReadOnlySpan<Vector3> path, Color color, int sortingOrder) {
    var thing = new SceneObject("Line", Object) { Order = sortingOrder };
    var line = thing.Add<Polyline>();
    Span<Vector2> points = stackalloc Vector2[path.Length];
    for (int i = 0; i < path.Length; i++) points[i] = thing.ToLocal(new(path[i].X, path[i].Y));
    line.SetPoints(points);
    line.Width = BaseWidth * LineMultiplier;
    line.Profile = Light(color);
    Tweens.Value(0, 1, GrowSeconds, share => line.Shown = share, thing).Ease(Eases.OutCubic).Named(MasterEngine.TweensId);
    LinesList.Add(thing);
  }

  public void ClearLines() {
    foreach (var line in LinesList) line.Destroy();
    LinesList.Clear();
  }

  /// <summary>A white core in the line's colour, a dark edge that keeps it apart from the symbols, and a glow around.</summary>
  private static (Color, float)[] Light(Color color) {
    var bright = Color.Lerp(color, Color.White, .6f);
    return [
      (Core, 0), (Core, .08f), (bright, .2f), (bright, .3f), (color, .44f), (color, .7f), (Edge, .78f), (Edge, .94f),
      (color.WithAlpha(.5f), 1), (color.WithAlpha(.22f), 1.5f), (color.WithAlpha(.07f), 2.2f), (color.WithAlpha(0), 3),
    ];
  }
}
