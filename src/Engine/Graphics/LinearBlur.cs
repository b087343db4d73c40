using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Morvane.Engine.Graphics;

/// <summary>Softens a small picture by a moving average in both directions; two runs of it come close to a true blur.</summary>
public readonly record struct LinearBlur(int Radius, int Iterations) {
  private const uint Opaque = 0xFF00_0000;

  /// <summary>Changes red, green, blue and alpha bytes in place. What comes out is opaque.</summary>
  public void Blur(Span<byte> pixels, int width, int height) {
    if (Iterations < 1) return;
    var dots = MemoryMarshal.Cast<byte, uint>(pixels);
    var line = new Vector128<int>[Math.Max(width, height)];
    for (int run = 0; run < Iterations; run++) {
      for (int y = 0; y < height; y++) Average(dots[(y * width)..], width, step: 1, line);
      for (int x = 0; x < width; x++) Average(dots[x..], height, step: width, line);
    }
  }

  // It runs too seldom for the runtime to think it worth optimising, and always in a frame that has much else to do.
  [MethodImpl(MethodImplOptions.AggressiveOptimization)]
  private void Average(Span<uint> dots, int count, int step, Span<Vector128<int>> line) {
    for (int i = 0; i < count; i++) line[i] = Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalar(dots[i * step]).AsByte())).AsInt32();
    var sum = Vector128.Create(Radius);   // rounds the division
    for (int i = -Radius; i <= Radius; i++) sum += line[Math.Clamp(i, 0, count - 1)];
    for (int i = 0; i < count; i++) {
      var mean = Vector128.ConvertToInt32Native(Vector128.ConvertToSingle(sum) / (2 * Radius + 1));
      var narrow = Vector128.Narrow(mean, mean);
      dots[i * step] = Vector128.Narrow(narrow, narrow).AsUInt32().ToScalar() | Opaque;
      sum += line[Math.Min(i + Radius + 1, count - 1)] - line[Math.Max(i - Radius, 0)];
    }
  }
}
