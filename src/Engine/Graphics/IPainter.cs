using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>
/// What the scene draws with. A placement maps the graphic's own canvas units (y upwards) to pixels of the screen (y downwards,
/// origin at the top left). Calls paint in their order.
/// </summary>
public interface IPainter : Puppets.ILayerPainter {
  /// <summary>Fills an area with a picture, or with a part of it (in fractions, y upwards).</summary>
  void Draw(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade);

  /// <summary>The same for a piece that must meet its neighbours without a seam.</summary>
  void DrawTile(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade);

  /// <summary>Fills an area with a picture whose corners keep their size.</summary>
  void DrawSliced(Picture picture, in Matrix3x2 placement, in Rect area, in Insets slice, in Grade grade);

  /// <summary>Fills an area with one colour.</summary>
  void Fill(in Matrix3x2 placement, in Rect area, in Grade grade);

  /// <summary>
  /// A quad by its four corners in pixels (lower left, lower right, upper right, upper left), each with its own tint: lines, rays, trails.
  /// No picture: plain colour.
  /// </summary>
  void Quad(Picture? picture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> tints, in Rect part, in Grade grade);

  /// <summary>Draws a text that was laid out before; its origin is the middle of its box.</summary>
  void Draw(Text.TextBlock text, in Matrix3x2 placement, in Grade grade);

  /// <summary>Until the matching pop, nothing is painted outside of the area, nor outside of the clips around it. Turned areas are allowed.</summary>
  void PushClip(in Matrix3x2 placement, in Rect area);
  void PopClip();

  /// <summary>Until its end, all is painted by this program, for which the area is the graphic, and blended in this way.</summary>
  void BeginEffect(Shading? shading, Blend blend, in Matrix3x2 placement, in Rect area);
  void EndEffect();
}
