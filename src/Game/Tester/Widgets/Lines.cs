/*
 * Draws a line as two quads that meet along its middle, where the colour is full, and fade out at
 * the given width on either side. The ends are transformed before the width is applied, so the
 * placement's scale doesn't change the thickness; callers that want that scale the width
 * themselves.
 */
namespace Morvane.Game.Tester.Widgets;

internal static class Lines {
  /// <summary>A straight line with soft edges, so many pixels wide.</summary>
  public static void Line(this IPainter painter, Vector2 from, Vector2 to, in Matrix3x2 placement, float width, Color color, in Grade grade) {
    (from, to) = (Vector2.Transform(from, placement), Vector2.Transform(to, placement));
    // Turned by a right angle: along (1, 0) gives side (0, width).
    Vector2 along = MathHelper.VectorDirectionFromPosition(from, to), side = new Vector2(-along.Y, along.X) * width;
    Color clear = color.WithAlpha(0);
    painter.Quad(picture: null, [from, to, to + side, from + side], [color, color, clear, clear], Rect.Unit, grade);
    painter.Quad(picture: null, [from - side, to - side, to, from], [clear, clear, color, color], Rect.Unit, grade);
  }
}
