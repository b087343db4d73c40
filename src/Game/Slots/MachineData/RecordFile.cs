using System.Buffers.Binary;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Game.Slots.MachineData;

/// <summary>
/// The binary form of a machine's files: a mark, the kind of record, its fields and a checksum. Only the kinds listed here
/// can be in a file, and damaged bytes are refused, since a changed symbol would pay a wrong win.
/// </summary>
public static class RecordFile {
  private const uint Mark = 0x314D564D;
  private const int HeaderLength = 5, ChecksumLength = 4;

  // The place in this list is the number in the file: only ever add at the end.
  private static readonly Kind[] Kinds = [
    new RecordKind<SlotSettings>(),
    new ListKind<WinPrototypeVo>(),
    new ListKind<SymbolPayTable>(),
    new RecordKind<SlotGraphicsSo>(),
    new RecordKind<WinPrototypeVo>(),
    new RecordKind<FeatureGameData>(),
    new RecordKind<BooksFeatureGameData>(),
    new RecordKind<JewelleryFeatureGameData>(),
    new RecordKind<DeepSeaFeatureGameData>(),
    new RecordKind<LuckyFeatureGameData>(),
    new RecordKind<AphroditeFeatureGameData>(),
    new RecordKind<TigersFeatureGameData>(),
    new RecordKind<CollectingData>(),
    new RecordKind<SizzlingJackpotCollectingData>(),
    new RecordKind<AphroditeCollectingData>(),
  ];

  public static byte[] Encode(object record) {
    int kind = Array.FindIndex(Kinds, kind => kind.Type == record.GetType());
    if (kind < 0) throw new ArgumentException($"{record.GetType().Name} is no record of a machine file");
    var stream = new RecordStream();
    Kinds[kind].Transfer(stream, record);
    byte[] content = stream.ToArray();
    byte[] bytes = new byte[HeaderLength + content.Length + ChecksumLength];
    BinaryPrimitives.WriteUInt32LittleEndian(bytes, Mark);
    bytes[4] = (byte)kind;
    content.CopyTo(bytes, HeaderLength);
    BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(^ChecksumLength), Checksum(bytes.AsSpan(..^ChecksumLength)));
    return bytes;
  }

  /// <exception cref="InvalidDataException">The bytes are damaged or no machine file.</exception>
  public static object Decode(byte[] bytes) {
    int end = bytes.Length - ChecksumLength;
    if (end < HeaderLength || BinaryPrimitives.ReadUInt32LittleEndian(bytes) != Mark) throw new InvalidDataException("no machine file");
    if (BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(end)) != Checksum(bytes.AsSpan(..end)))
      throw new InvalidDataException("damaged machine file");
    if (bytes[4] >= Kinds.Length) throw new InvalidDataException("unknown kind of record");
    var stream = new RecordStream(bytes, HeaderLength, end);
    object record = Kinds[bytes[4]].Transfer(stream, null);
    return stream.IsAtEnd ? record : throw new InvalidDataException("more data than fields");
  }

  private static uint Checksum(ReadOnlySpan<byte> bytes) {
    uint sum = 2166136261;
    foreach (byte part in bytes) sum = (sum ^ part) * 16777619;
    return sum;
  }

  private abstract class Kind(Type type) {
    public readonly Type Type = type;

    /// <summary>Writes the record, or reads and returns a new one when given none.</summary>
    public abstract object Transfer(RecordStream stream, object? record);
  }

  private sealed class RecordKind<T>() : Kind(typeof(T)) where T : class, IMachineRecord, new() {
    public override object Transfer(RecordStream stream, object? record) {
      var fields = (T?)record ?? new();
      fields.Transfer(stream);
      return fields;
    }
  }

  private sealed class ListKind<T>() : Kind(typeof(List<T>)) where T : class, IMachineRecord, new() {
    public override object Transfer(RecordStream stream, object? record) {
      var list = (List<T>?)record ?? [];
      stream.Field(ref list!);
      return list ?? throw new InvalidDataException("a file without its list");
    }
  }
}
