using Morvane.Game.Foundation.Debugging;
using MathHelper = Morvane.Game.Foundation.Motion.Helpers.MathHelper;

namespace Morvane.Game.Effects.Shapes;

/// <summary>Shows a path as a line while it is being worked on, and takes it back from that line without needless points.</summary>
public sealed class PathVisualEditor {
  private const int LineOrder = 1000, LineWidth = 5, MostPoints = 99;

  public Vector2[] Path = [];

  private SceneObject? _sceneObject;
  private bool _isEditing;

  public Polyline? Line { get; private set; }

  public void Update(SceneObject sceneObject, bool editorMode, Vector2[] path) {
    (_sceneObject, Path) = (sceneObject, path);
    if (editorMode && !_isEditing) ShowEditor();
    else if (!editorMode && _isEditing) HideEditor();
    _isEditing = editorMode;
    SaveEditor();
  }

  /// <summary>The line stands beside the object, where the points of its path count.</summary>
  public void ShowEditor() {
    if (_sceneObject == null) return;
    if (Line == null) new SceneObject("Path", _sceneObject.Parent) { Order = LineOrder }.Add(Line = new() { Width = LineWidth });
    Line.SetPoints(Path);
  }

  public void HideEditor() {
    if (Line != null) Line.Object.Destroy();
  }

  public void SaveEditor() {
    if (Line == null) return;
    List<Vector2> points = [.. Line.Points];
    if (Line.IsLoop && points.Count > 0) points.Add(points[0]);
    else if (points.Count > 1 && MathHelper.EqVector(points[^1], points[0])) points.RemoveAt(points.Count - 1);
    for (int i = points.Count - 1; i > 0; i--)
      if (MathHelper.EqVector(points[i], points[i - 1])) points.RemoveAt(i);
    Line.SetPoints(Path = [.. points]);
    if (Path.Length > MostPoints) Log.Error($"path is slow to draw, it has: {Path.Length} points, OPTIMISE THE PATH");
  }
}
