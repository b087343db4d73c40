/*
 * Sends a sprite's quad to the batch, cut up where the sprite lies in pieces: Show finds the share
 * of the quad that each piece covers, and Within works out that share's corners.
 */
using System.Numerics;

namespace Morvane.Engine.Graphics;

public sealed partial class Painter {
  /// <summary>A quad that shows a picture. Of one that lies in pieces each gets its share of the quad.</summary>
  private void Show(Sprite sprite, in Quad whole, bool isGraded) {
    if (sprite is not { Pieces: { } pieces, Room: { } room }) {
      _batch.Add(sprite.Texture, whole, isGraded, _clip);
      return;
    }
    Vector2 start = whole.LowerLeft.Texel, way = whole.UpperRight.Texel - start;
    // The middle of a sliced picture may be a single line.
    if (way.X == 0) way.X = 1e-3f;
    // Negative since texel rows fall from bottom to top; with a positive step low.Y would exceed
    // high.Y and the loop would skip the pieces.
    if (way.Y == 0) way.Y = -1e-3f;
    Vector2 shares = Vector2.One / way, texel = new(room.TexelWidth, room.TexelHeight);
    var corner = new Vector2(room.X, room.Y) - new Vector2(TexturePages.Border);
    foreach (ref readonly var piece in pieces.AsSpan()) {
      // Fractions of the quad: with start.Y 100 and way.Y -100, a piece from Top 0 to Bottom 60
      // covers .4 to 1.
      var low = Vector2.Clamp((new Vector2(piece.Area.Left, piece.Area.Bottom) - start) * shares, Vector2.Zero, Vector2.One);
      var high = Vector2.Clamp((new Vector2(piece.Area.Right, piece.Area.Top) - start) * shares, Vector2.Zero, Vector2.One);
      if (low.X >= high.X || low.Y >= high.Y) continue;
      // Leads from picture pixels to texture pixels: with corner.X 100, Area.Left 256 and Place.X
      // 2, pixel 300 is found at 146.
      Vector2 shift = corner + new Vector2(piece.Place.X - piece.Area.Left, piece.Place.Y - piece.Area.Top) + start;
      Vector2 from = (shift + low * way) * texel, to = (shift + high * way) * texel;
      _batch.Add(sprite.Texture, new(Within(whole, low.X, low.Y, from), Within(whole, high.X, low.Y, new(to.X, from.Y)),
        Within(whole, high.X, high.Y, to), Within(whole, low.X, high.Y, new(from.X, to.Y))), isGraded, _clip);
    }
  }

  /// <summary>
  /// Blends between all four corners, so pieces that meet at the same fractions get the same
  /// positions and tints there, in turned quads too.
  /// </summary>
  private static Vertex Within(in Quad whole, float across, float up, Vector2 texel) {
    var (lowerLeft, lowerRight, upperRight, upperLeft) = whole;
    return lowerLeft with {
      Texel = texel,
      Position = Vector2.Lerp(Vector2.Lerp(lowerLeft.Position, lowerRight.Position, across),
        Vector2.Lerp(upperLeft.Position, upperRight.Position, across), up),
      Tint = VertexColors.Mix(VertexColors.Mix(lowerLeft.Tint, lowerRight.Tint, across),
        VertexColors.Mix(upperLeft.Tint, upperRight.Tint, across), up),
    };
  }
}
