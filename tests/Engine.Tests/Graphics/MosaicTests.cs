/*
 * Cuts a bitmap into pieces with Mosaic.Cut and checks that the packed result is small enough,
 * that its pixels equal those of the source, and that no visible pixel is lost.
 */
using SkiaSharp;

namespace Morvane.Tests.Engine.Graphics;

public sealed class MosaicTests {
  [Theory]
  [InlineData(900, 700, 40, .4)]    // a frame
  [InlineData(300, 200, 100, .9)]   // filled, but for a margin
  [InlineData(60, 40, 4, 1)]        // too small for gaps
  public void Pieces_leave_out_gaps_and_have_their_neighbours_around_them(int width, int height, int line, double mostThatIsKept) {
    using var picture = new SKBitmap(width, height);
    // The frame leaves 20 empty pixels above and on the right, so that an error in the offset of a
    // piece shows.
    for (int y = 20; y < height; y++)
      for (int x = 0; x < width - 20; x++)
        if (Math.Min(Math.Min(x, width - 21 - x), Math.Min(y - 20, height - 1 - y)) < line) picture.SetPixel(x, y, new((byte)x, (byte)y, 7));
    var packed = picture.Copy();
    var pieces = Mosaic.Cut(ref packed, corner: new(5, 9));
    using var kept = packed;
    Assert.InRange(kept.Width * kept.Height, 1, width * height * mostThatIsKept);

    bool[] isShown = new bool[width * height];
    foreach (var (area, place) in pieces) {
      // Areas count from the corner passed to Cut, so 5 and 9 are taken off to get back to the
      // picture's pixels.
      var (left, top) = ((int)MathF.Floor(area.Left) - 5, (int)MathF.Floor(area.Top) - 9);
      // Goes one pixel beyond the piece on each side, as its neighbours must be right too; only
      // pixels inside count as shown.
      for (int y = -1; y <= area.Height; y++)
        for (int x = -1; x <= area.Width; x++) {
          var (fromX, fromY) = (left + x, top + y);
          if (fromX < 0 || fromY < 0 || fromX >= width || fromY >= height) continue;
          Assert.Equal(picture.GetPixel(fromX, fromY), kept.GetPixel((int)place.X + x, (int)place.Y + y));
          isShown[fromY * width + fromX] |= x >= 0 && y >= 0 && x < area.Width && y < area.Height;
        }
    }
    for (int i = 0; i < isShown.Length; i++) Assert.True(isShown[i] || picture.GetPixel(i % width, i / width).Alpha == 0);
  }
}
