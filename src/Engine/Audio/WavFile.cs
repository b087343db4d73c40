using System.Runtime.InteropServices;

namespace Morvane.Engine.Audio;

/// <summary>The plainest sound file: a header, and 16 bits a sample.</summary>
internal static class WavFile {
  /// <param name="samples">-1 to 1, the channels by turns.</param>
  public static byte[] Of(float[] samples, int channels, int rate) {
    const int formatSize = 16, plainSamples = 1, bits = 16, restOfHeader = 36;
    int frame = channels * sizeof(short), size = samples.Length * sizeof(short);
    return [
      .. "RIFF"u8, .. Numbers(restOfHeader + size), .. "WAVEfmt "u8,
      .. Numbers(formatSize, plainSamples | channels << 16, rate, rate * frame, frame | bits << 16), .. "data"u8, .. Numbers(size),
      .. MemoryMarshal.AsBytes(Array.ConvertAll(samples, sample => (short)(sample * short.MaxValue)).AsSpan()),
    ];

    static byte[] Numbers(params ReadOnlySpan<int> numbers) => MemoryMarshal.AsBytes(numbers).ToArray();
  }
}
