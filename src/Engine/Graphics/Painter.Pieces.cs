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
    Vector2 shares = Vector2.One / way, texel = new(room.TexelWidth, room.TexelHeight);
    var corner = new Vector2(room.X, room.Y) - new Vector2(TexturePages.Border);
    foreach (ref readonly var piece in pieces.AsSpan()) {
      var low = Vector2.Clamp((new Vector2(piece.Area.Left, piece.Area.Bottom) - start) * shares, Vector2.Zero, Vector2.One);
      var high = Vector2.Clamp((new Vector2(piece.Area.Right, piece.Area.Top) - start) * shares, Vector2.Zero, Vector2.One);
      if (low.X >= high.X || low.Y >= high.Y) continue;
      Vector2 shift = corner + new Vector2(piece.Place.X - piece.Area.Left, piece.Place.Y - piece.Area.Top) + start;
      Vector2 from = (shift + low * way) * texel, to = (shift + high * way) * texel;
      var corners = _batch.Add(sprite.Texture, isGraded, _clip);
      Put(corners, low.X, low.Y, from);
      Put(corners + 1, high.X, low.Y, new(to.X, from.Y));
      Put(corners + 2, high.X, high.Y, to);
      Put(corners + 3, low.X, high.Y, new(from.X, to.Y));
    }

    void Put(Vertex* vertex, float across, float up, Vector2 at) {
      *vertex = lowerLeft;
      vertex->Texel = at;
      vertex->Position = Vector2.Lerp(Vector2.Lerp(lowerLeft.Position, lowerRight.Position, across),
        Vector2.Lerp(upperLeft.Position, upperRight.Position, across), up);
      vertex->Tint = VertexColors.Mix(VertexColors.Mix(lowerLeft.Tint, lowerRight.Tint, across),
        VertexColors.Mix(upperLeft.Tint, upperRight.Tint, across), up);
    }
  }
}
