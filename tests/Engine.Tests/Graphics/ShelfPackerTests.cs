/*
 * A long random run of placing and freeing checks the packer against a plain list of the pieces
 * now in place. Afterwards the sheet is emptied and filled with strips, to see whether
 * neighbouring freed strips join into one room.
 */
namespace Morvane.Tests.Engine.Graphics;

public sealed class ShelfPackerTests {
  [Fact]
  public void Pieces_never_overlap_and_room_that_was_freed_serves_pieces_of_any_height() {
    const int size = 256;
    // The fixed seed repeats the same run each time, so a failure can be followed.
    var random = new Random(1);
    var packer = new ShelfPacker(size);
    var pieces = new List<(int X, int Y, int Width, int Height)>();
    for (int turn = 0; turn < 3000; turn++) {
      var (width, height) = (random.Next(1, 90), random.Next(1, 90));
      if (random.Next(2) == 0 && packer.TryPlace(width, height, out int x, out int y)) {
        Assert.True(x + width <= size && y + height <= size);
        Assert.DoesNotContain(pieces, piece =>
          x < piece.X + piece.Width && piece.X < x + width && y < piece.Y + piece.Height && piece.Y < y + height);
        pieces.Add((x, y, width, height));
      } else if (pieces.Count > 0) {
        // This is reached when the coin says so, but also when a piece found no room, so a full
        // sheet empties again.
        int gone = random.Next(pieces.Count);
        packer.Free(pieces[gone].X, pieces[gone].Y, pieces[gone].Width);
        pieces.RemoveAt(gone);
      }
    }
    // One piece that stays at the bottom keeps nothing else from being used again.
    foreach (var piece in pieces) packer.Free(piece.X, piece.Y, piece.Width);
    // Eight strips of 32 fill the 256 exactly. With the last one left in place, the other seven
    // must serve a single piece of 224.
    var low = Enumerable.Range(0, 8).Select(_ => packer.TryPlace(size, 32, out int _, out int y) ? y : -1).ToArray();
    foreach (int y in low[..7]) packer.Free(0, y, size);
    Assert.True(packer.TryPlace(size, 7 * 32, out _, out _));
  }
}
