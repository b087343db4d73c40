/*
 * Smooths four-channel bytes in place, each channel by itself, first along all rows and then along
 * all columns, and does it all twice. Average serves both directions, since only the step between
 * values differs.
 */
namespace Morvane.Engine.Graphics;

/// <summary>Softens a small picture: two runs of a moving average in both directions come close to a true blur.</summary>
internal static class Blur {
  private const int Runs = 2, Channels = 4;

  public static void Apply(Span<byte> pixels, int width, int height, int radius) {
    if (radius <= 0) return;
    Span<byte> line = new byte[Math.Max(width, height)];
    for (int run = 0; run < Runs; run++)
      for (int channel = 0; channel < Channels; channel++) {
        for (int y = 0; y < height; y++) Average(pixels[(y * width * Channels + channel)..], width, Channels, radius, line);
        for (int x = 0; x < width; x++) Average(pixels[(x * Channels + channel)..], height, width * Channels, radius, line);
      }
  }

  private static void Average(Span<byte> values, int count, int step, int radius, Span<byte> line) {
    // The window still needs the old values after they are overwritten, so it reads a copy.
    for (int i = 0; i < count; i++) line[i] = values[i * step];
    int sum = 0, window = 2 * radius + 1;
    for (int i = -radius; i <= radius; i++) sum += line[Math.Clamp(i, 0, count - 1)];
    for (int i = 0; i < count; i++) {
      // Adding the radius rounds to the nearest: with radius 1, a sum of 5 gives 6 / 3 = 2.
      values[i * step] = (byte)((sum + radius) / window);
      // The window slides by one value; beyond the ends the edge value is repeated.
      sum += line[Math.Min(i + radius + 1, count - 1)] - line[Math.Max(i - radius, 0)];
    }
  }
}
