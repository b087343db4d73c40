using System.Runtime.CompilerServices;

namespace Morvane.Engine.Graphics;

/// <summary>Softens a small picture by a moving average in both directions; two runs of it come close to a true blur.</summary>
public readonly record struct LinearBlur(int Radius, int Iterations) {
  private const int Channels = 4, Alpha = 3;

  /// <summary>Changes red, green, blue and alpha bytes in place. What comes out is opaque.</summary>
  public void Blur(Span<byte> pixels, int width, int height) {
    if (Iterations < 1) return;
    Span<byte> line = new byte[Math.Max(width, height)];
    for (int run = 0; run < Iterations; run++)
      for (int channel = 0; channel < Alpha; channel++) {
        for (int y = 0; y < height; y++) Average(pixels[(y * width * Channels + channel)..], width, Channels, line);
        for (int x = 0; x < width; x++) Average(pixels[(x * Channels + channel)..], height, width * Channels, line);
      }
    for (int i = Alpha; i < pixels.Length; i += Channels) pixels[i] = byte.MaxValue;
  }

  // It runs too seldom for the runtime to think it worth optimising, and always in a frame that has much else to do.
  [MethodImpl(MethodImplOptions.AggressiveOptimization)]
  private void Average(Span<byte> values, int count, int step, Span<byte> line) {
    for (int i = 0; i < count; i++) line[i] = values[i * step];
    int sum = 0, window = 2 * Radius + 1;
    for (int i = -Radius; i <= Radius; i++) sum += line[Math.Clamp(i, 0, count - 1)];
    for (int i = 0; i < count; i++) {
      values[i * step] = (byte)((sum + Radius) / window);
      sum += line[Math.Min(i + Radius + 1, count - 1)] - line[Math.Max(i - Radius, 0)];
    }
  }
}
