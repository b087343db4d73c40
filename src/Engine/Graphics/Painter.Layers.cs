/*
 * Draws whole pictures under a separate movement, and parts of pictures as tiles; both ask Find
 * for a sprite of fitting scale, then use the shared quad methods.
 */
using System.Numerics;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  public void DrawMoved(Picture picture, in Matrix3x2 placement, in Matrix3x2 movement, in Rect area, in Grade grade) {
    // Searches with placement alone, so the movement's own scaling doesn't change which scale is
    // asked for.
    if (Find(picture, placement, area, Rect.Unit) is not { } sprite) return;
    if (movement.IsIdentity) Draw(sprite, placement, area, Rect.Unit, grade);
    else Turned(sprite, movement * placement, area, Rect.Unit, new VertexColors(grade));
  }

  public void DrawTile(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) {
    if (Find(picture, placement, area, part) is not { } sprite) return;
    Placed(sprite, placement, area, Inside(sprite, part), new VertexColors(grade));
  }

  /// <summary>
  /// Place.W is negative, so Top comes out smaller than Bottom: for Y 10 and Height 5, part 0 to .5
  /// gives rows 14.5 to 12.5, before TexelHeight scales them.
  /// </summary>
  private static Box Inside(Sprite sprite, in Rect part) {
    var place = Inside(sprite);
    return new() {
      Left = place.X + part.X * place.Z, Right = place.X + part.Right * place.Z, Bottom = place.Y + part.Y * place.W,
      Top = place.Y + part.Top * place.W,
    };
  }

  /// <summary>From the middle of a sprite's lower left pixel to that of its upper right one, so that nothing of its border shows.</summary>
  private static Vector4 Inside(Sprite sprite) => new((sprite.X + .5f) * sprite.TexelWidth,
    (sprite.Y + sprite.Height - .5f) * sprite.TexelHeight,
    (sprite.Width - 1) * sprite.TexelWidth, (1 - sprite.Height) * sprite.TexelHeight);
}
