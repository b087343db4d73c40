/*
 * Draws horizontal stretches as thin images, each a child object of its own, which stay until
 * `ClearStage` removes them.
 */
using Morvane.Game.City.Placement;

namespace Morvane.Game.Tester.City;

/// <summary>Draws stretches of a street, to see what the placement takes for free and for full.</summary>
public sealed class LineDrawer : Component {
  public static readonly Color Normal = Color.White, ReadyToDeploy = Color.FromRgba(0x5555FFFF);

  private const float Thickness = 8;

  public void AddLine(Vector2 start, Vector2 end, Color color) {
    // The object is placed by its middle: a stretch from 100 to 300 sits at 200 and is 200 wide.
    var line = new SceneObject("Line", Object) {
      At = (start + end) / 2, Size = new(Vector2.Distance(start, end), Thickness),
      LocalTurn = MathHelper.RotationFromVectors(start, end, shiftAngle: 0),
    };
    line.Add<Image>().Color = color;
  }

  public void DrawDimesions(List<Line> dimensions, Color color) {
    foreach (var line in dimensions) AddLine(new(line._LeftX, 0), new(line._RightX, 0), color);
  }

  /// <summary>
  /// Destroys all children, not just lines, so nothing else should be kept under this object.
  /// </summary>
  public void ClearStage() {
    foreach (var line in Object.Children) line.Destroy();
  }
}
