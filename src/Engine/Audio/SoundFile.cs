using System.Buffers.Binary;
using Morvane.Engine.Content;

namespace Morvane.Engine.Audio;

/// <summary>A sound's file and how long it plays, known without decoding it. A file that can't be read is reported once and lasts no time.</summary>
internal sealed class SoundFile {
  private const int LongestPage = 65307, RateAt = 40, GranuleAt = 6, SmallestHeader = 58;

  private static readonly Dictionary<string, SoundFile> Known = [];

  public static SoundFile Get(string name) => Known.TryGetValue(name, out var file) ? file : Known[name] = new(name);

  private SoundFile(string name) {
    Name = name;
    Path = ContentFolder.Path($"sounds/{name}.ogg");
    try {
      Seconds = ReadLength(Path);
      IsSound = true;
    } catch (Exception error) {
      Faults.Report(ContentException.In(Path, error), $"sound {name}");
    }
  }

  public string Name { get; }
  public string Path { get; }
  public double Seconds { get; }
  public bool IsSound { get; }

  // The first page tells the samples a second, the last one the number of all samples.
  private static double ReadLength(string path) {
    using var file = File.OpenRead(path);
    Span<byte> first = stackalloc byte[SmallestHeader];
    file.ReadExactly(first);
    if (!first.StartsWith("OggS"u8) || !first[29..].StartsWith("vorbis"u8)) throw new InvalidDataException("it is no Ogg Vorbis file");
    int rate = BinaryPrimitives.ReadInt32LittleEndian(first[RateAt..]);
    file.Seek(-Math.Min(file.Length, LongestPage), SeekOrigin.End);
    byte[] end = new byte[file.Length - file.Position];
    file.ReadExactly(end);
    int last = end.AsSpan().LastIndexOf("OggS"u8);
    if (last < 0 || last + GranuleAt + 8 > end.Length || rate <= 0) throw new InvalidDataException("it is cut off");
    return BinaryPrimitives.ReadInt64LittleEndian(end.AsSpan(last + GranuleAt)) / (double)rate;
  }
}
