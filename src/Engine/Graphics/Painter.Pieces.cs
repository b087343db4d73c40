using System.Numerics;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  /// <summary>The latest quad shows a picture as if it lay there whole. Of one that lies in pieces each gets a quad of its own.</summary>
  private void TakeApart(Sprite sprite, bool isGraded) {
    if (sprite is not { Pieces: { } pieces, Room: { } room }) return;
    var latest = _batch.TakeBack();
    Vertex lowerLeft = latest[0], lowerRight = latest[1], upperRight = latest[2], upperLeft = latest[3];
    Vector2 start = lowerLeft.Texel, way = upperRight.Texel - start;
    // The middle of a sliced picture may be a single line.
    if (way.X == 0) way.X = 1e-3f;
    if (way.Y == 0) way.Y = -1e-3f;
    foreach (ref readonly var piece in pieces.AsSpan()) {
      var low = Vector2.Clamp((new Vector2(piece.Area.Left, piece.Area.Bottom) - start) / way, Vector2.Zero, Vector2.One);
      var high = Vector2.Clamp((new Vector2(piece.Area.Right, piece.Area.Top) - start) / way, Vector2.Zero, Vector2.One);
      if (low.X >= high.X || low.Y >= high.Y) continue;
      var shift = new Vector2(room.X + piece.Place.X - piece.Area.Left, room.Y + piece.Place.Y - piece.Area.Top) - new Vector2(TexturePages.Border);
      var corners = _batch.Add(sprite.Texture, isGraded, _clip);
      corners[0] = At(low);
      corners[1] = At(new(high.X, low.Y));
      corners[2] = At(high);
      corners[3] = At(new(low.X, high.Y));

      Vertex At(Vector2 share) {
        var vertex = Vertex.Between(Vertex.Between(lowerLeft, lowerRight, share.X), Vertex.Between(upperLeft, upperRight, share.X), share.Y);
        vertex.Texel = (start + share * way + shift) * new Vector2(room.TexelWidth, room.TexelHeight);
        return vertex;
      }
    }
  }
}
