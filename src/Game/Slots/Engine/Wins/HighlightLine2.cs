using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>Draws the pay lines that win across the reels.</summary>
public sealed class HighlightLine2 : Component {
  private const float BaseWidth = 2;

  /// <summary>More at once would hide the symbols.</summary>
  private const int MostAtOnce = 10;

  /// <summary>The template of a line.</summary>
  public WinLine Line;
  public float LineMultiplier = 1;

  public readonly List<SceneObject> LinesList = [];

  /// <summary>A line through points of the screen, growing from its first to its last. Where it is one too many, the oldest fades.</summary>
  public void AddLine(ReadOnlySpan<Vector3> path, Color color, int sortingOrder) {
    var line = Layouts.Copy(Line, Object);
    line.Object.Order = sortingOrder;
    Span<Vector2> points = stackalloc Vector2[path.Length];
    for (int i = 0; i < path.Length; i++) points[i] = line.Object.ToLocal(new(path[i].X, path[i].Y));
    line.Draw(points, color, BaseWidth * LineMultiplier);
    LinesList.Add(line.Object);
    if (LinesList.Count <= MostAtOnce) return;
    Lingering.Switch(LinesList[0], on: false);
    LinesList.RemoveAt(0);
  }

  /// <summary>They fade, and are then removed.</summary>
  public void ClearLines() {
    foreach (var line in LinesList)
      if (line != null) Lingering.Switch(line, on: false);
    LinesList.Clear();
  }
}
