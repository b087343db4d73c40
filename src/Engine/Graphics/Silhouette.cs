using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Morvane.Engine.Graphics;

/// <summary>Roughly where a picture shows something: for each of its bands, from where to where.</summary>
internal sealed class Silhouette {
  private const int Bands = 32;

  /// <summary>A press may miss by this share of the width.</summary>
  private const float Margin = .03f;

  private readonly (float Left, float Right)[] _bands = new (float, float)[Bands];

  public Silhouette(SKBitmap bitmap) {
    var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
    for (int band = 0; band < Bands; band++) {
      var row = pixels.Slice((int)((band + .5f) / Bands * bitmap.Height) * bitmap.Width, bitmap.Width);
      const uint halfCovered = 0x8000_0000;
      int first = row.IndexOfAnyInRange(halfCovered, uint.MaxValue), last = row.LastIndexOfAnyInRange(halfCovered, uint.MaxValue);
      _bands[band] = first < 0 ? (1, 0) : ((float)first / bitmap.Width - Margin, (last + 1f) / bitmap.Width + Margin);
    }
  }

  /// <param name="point">In fractions of the picture, y upwards.</param>
  public bool Contains(Vector2 point) {
    var (left, right) = _bands[Math.Clamp((int)((1 - point.Y) * Bands), 0, Bands - 1)];
    return point.X >= left && point.X <= right;
  }
}
