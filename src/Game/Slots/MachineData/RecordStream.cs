/*
 * Lets a record name its fields once, in one Transfer method that serves both writing and reading.
 * The constructor fixes the direction, and the Field overloads reduce lists, strings and enums to
 * numbers and raw bytes, which Take hands out while moving the shared position. The bytes hold no
 * field names, so the order and types of the Field calls are the format: changing them makes
 * existing files unreadable or wrong.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Morvane.Game.Slots.MachineData;

/// <summary>
/// Carries fields to or from bytes, whichever way it was opened. Whole numbers take as few bytes as they need,
/// so a grid of small symbol numbers costs one byte a cell.
/// </summary>
public sealed class RecordStream {
  private readonly bool _reads;
  private byte[] _bytes;
  private int _at;
  /// <summary>
  /// Stays 0 when writing, so IsAtEnd means something only for a reading stream.
  /// </summary>
  private readonly int _end;

  /// <summary>Reads what <see cref="ToArray"/> gave.</summary>
  public RecordStream(byte[] bytes, int start, int end) {
    _reads = true;
    _bytes = bytes;
    _at = start;
    _end = end;
  }

  /// <summary>Writes.</summary>
  public RecordStream() => _bytes = new byte[256];

  /// <summary>Everything that was there to read has been read.</summary>
  public bool IsAtEnd => _at == _end;

  public byte[] ToArray() => _bytes[.._at];

  public void Field(ref bool value) {
    int number = value ? 1 : 0;
    Field(ref number);
    value = number != 0;
  }

  public void Field(ref int value) {
    if (_reads) {
      uint bits = 0;
      // Seven bits a byte, lowest first; a byte below 128 is the last. Five bytes cover 32 bits,
      // so a sixth means damage.
      for (int shift = 0; ; shift += 7) {
        if (shift > 28) throw new InvalidDataException("a number is too long");
        byte part = Take(1)[0];
        bits |= (uint)(part & 127) << shift;
        if (part < 128) break;
      }
      value = (int)(bits >> 1) ^ -(int)(bits & 1);
    } else {
      // Folds the sign into the lowest bit, so small negatives stay short: -1 becomes 1, and 100
      // becomes 200, written as the bytes 200 and 1.
      uint bits = (uint)(value << 1 ^ value >> 31);
      for (; bits > 127; bits >>= 7) Take(1)[0] = (byte)(bits | 128);
      Take(1)[0] = (byte)bits;
    }
  }

  public void Field(ref float value) {
    var place = Take(4);
    if (_reads) value = BinaryPrimitives.ReadSingleLittleEndian(place);
    else BinaryPrimitives.WriteSingleLittleEndian(place, value);
  }

  public void Field(ref double value) {
    var place = Take(8);
    if (_reads) value = BinaryPrimitives.ReadDoubleLittleEndian(place);
    else BinaryPrimitives.WriteDoubleLittleEndian(place, value);
  }

  public void Field(ref string value) {
    // A null is written as length 0 and comes back as an empty string. When reading, this length
    // is overwritten by the next call.
    int length = System.Text.Encoding.UTF8.GetByteCount(value ?? "");
    Field(ref length);
    var place = Take(length);
    if (_reads) value = System.Text.Encoding.UTF8.GetString(place);
    else System.Text.Encoding.UTF8.GetBytes(value, place);
  }

  public void Field(ref Vector2IntSer value) {
    int x = value.x, y = value.y;
    Field(ref x);
    Field(ref y);
    value = new(x, y);
  }

  /// <summary>
  /// Reinterprets the enum's memory as an int, so the enum must be four bytes wide.
  /// </summary>
  public void Field<TEnum>(ref TEnum value) where TEnum : struct, Enum => Field(ref Unsafe.As<TEnum, int>(ref value));

  public void Field(ref List<int>? list) => List(ref list, static (RecordStream stream, ref int item) => stream.Field(ref item));

  public void Field(ref List<float>? list) => List(ref list, static (RecordStream stream, ref float item) => stream.Field(ref item));

  public void Field(ref List<bool>? list) => List(ref list, static (RecordStream stream, ref bool item) => stream.Field(ref item));

  public void Field<T>(ref List<T>? list) where T : IMachineRecord, new() =>
    List(ref list, static (RecordStream stream, ref T item) => (item ??= new()).Transfer(stream));

  public void Field<T>(ref T[] array) where T : IMachineRecord, new() {
    List<T>? list = _reads ? null : [.. array];
    Field(ref list);
    if (_reads) array = list?.ToArray() ?? [];
  }

  /// <summary>
  /// A count of -1 stands for null, which keeps absent and empty lists apart.
  /// </summary>
  private void List<T>(ref List<T>? list, Carry<T> carry) {
    int count = list?.Count ?? -1;
    Field(ref count);
    if (!_reads) {
      for (int i = 0; i < count; i++) {
        T item = list![i];
        carry(this, ref item);
      }
      return;
    }
    // Every item takes at least a byte: a longer list is damage, not a reason to ask for memory.
    if (count > _end - _at) throw new InvalidDataException("a list is too long");
    list = count < 0 ? null : new List<T>(count);
    for (int i = 0; i < count; i++) {
      T item = default!;
      carry(this, ref item);
      list!.Add(item);
    }
  }

  /// <summary>
  /// The span points into the current buffer: fill it before the next Take, which may replace the
  /// buffer with a larger one.
  /// </summary>
  private Span<byte> Take(int length) {
    int start = _at;
    if (_reads) {
      // Subtracting avoids the overflow that adding a huge damaged length to the position could
      // cause.
      if (length < 0 || length > _end - _at) throw new InvalidDataException("the data ends too early");
    } else if (_at + length > _bytes.Length) {
      Array.Resize(ref _bytes, Math.Max(_at + length, _bytes.Length * 2));
    }
    _at += length;
    return _bytes.AsSpan(start, length);
  }

  private delegate void Carry<T>(RecordStream stream, ref T item);
}
