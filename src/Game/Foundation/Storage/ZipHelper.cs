using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Packs texts and bytes into short texts: a zlib stream in Base64.</summary>
public static class ZipHelper {
  /// <summary>Bytes; far more than the game ever packs. A short text may hold a thousand times its own length.</summary>
  private const int Longest = 1 << 24;

  // The runtime writes nothing at all for an empty input.
  private static readonly byte[] Nothing = [0x78, 0x9C, 3, 0, 0, 0, 0, 1];

  /// <param name="compressLevel">From 1, the fastest, to 9, the smallest; 0 only wraps.</param>
  public static string Compress(string input, int compressLevel) => Compress(Encoding.UTF8.GetBytes(input), compressLevel);

  public static string Compress(byte[] input, int compressLevel) {
    if (input.Length == 0) return Convert.ToBase64String(Nothing);
    using var packed = new MemoryStream();
    using (var zip = new ZLibStream(packed, new ZLibCompressionOptions { CompressionLevel = compressLevel }, leaveOpen: true)) zip.Write(input);
    return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
  }

  public static string UncompressString(string input) => Encoding.UTF8.GetString(UncompressBytes(input));

  /// <summary>Fails when the text is not whole, or would grow beyond all measure.</summary>
  public static byte[] UncompressBytes(string input) {
    byte[] packed = Convert.FromBase64String(input);
    using var unpacked = new MemoryStream();
    using (var zip = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress)) {
      byte[] part = new byte[1 << 16];
      for (int length; (length = zip.Read(part)) > 0; unpacked.Write(part, 0, length))
        if (unpacked.Length > Longest) throw new InvalidDataException("The packed text is too long.");
    }

    // A stream that was cut short ends without an error: only its last bytes tell.
    ReadOnlySpan<byte> bytes = unpacked.GetBuffer().AsSpan(0, (int)unpacked.Length);
    if (packed.Length < Nothing.Length || BinaryPrimitives.ReadUInt32BigEndian(packed.AsSpan(packed.Length - 4)) != Adler32(bytes))
      throw new InvalidDataException("The packed text is not whole.");
    return bytes.ToArray();
  }

  /// <summary>Cuts bytes into values of one size; a rest that is too short for one is left out.</summary>
  /// <param name="bitConverter">Reads the value at an offset.</param>
  public static List<T> ToListOf<T>(this byte[] array, Func<byte[], int, T> bitConverter) where T : unmanaged {
    int size = Unsafe.SizeOf<T>();
    return [.. Enumerable.Range(0, array.Length / size).Select(index => bitConverter(array, index * size))];
  }

  private static uint Adler32(ReadOnlySpan<byte> bytes) {
    const uint modulus = 65521;
    uint low = 1, high = 0;
    foreach (byte value in bytes) {
      low = (low + value) % modulus;
      high = (high + low) % modulus;
    }
    return high << 16 | low;
  }
}
