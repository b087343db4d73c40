/*
 * Reads a whole drawing into a pooled buffer and parses its element tree over that text. The
 * elements keep pointing into the buffer, so nothing of them may be used after Dispose, when
 * another renter can overwrite it. Find resolves references through an index that is built on its
 * first call.
 */
using System.Buffers;
using System.Text;

namespace Morvane.Engine.Drawings;

/// <summary>A drawing's elements, in borrowed memory: they are good until the file is disposed.</summary>
internal sealed class SvgFile : IDisposable {
  private readonly char[] _text;
  private Dictionary<string, SvgElement>? _byId;

  public SvgFile(string path) {
    using var file = File.OpenHandle(path);
    byte[] bytes = ArrayPool<byte>.Shared.Rent((int)RandomAccess.GetLength(file));
    // UTF-8 never decodes to more chars than it has bytes, so this is long enough. Rented arrays
    // can be longer than asked for, hence the separate length below.
    _text = ArrayPool<char>.Shared.Rent(bytes.Length);
    int length = Encoding.UTF8.GetChars(bytes.AsSpan(0, RandomAccess.Read(file, bytes, fileOffset: 0)), _text);
    ArrayPool<byte>.Shared.Return(bytes);
    Root = SvgElement.Root(_text.AsMemory(0, length));
  }

  public SvgElement Root { get; }

  /// <param name="reference">"#id" or "url(#id)".</param>
  public SvgElement Find(ReadOnlySpan<char> reference) {
    if (_byId is null) Index(Root, _byId = []);
    // "url(#a)" and "#a" both come down to "a"; without a # the whole text is taken as the id.
    return _byId.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(reference[(reference.IndexOf('#') + 1)..].TrimEnd(')'), out var found)
      ? found
      : throw new InvalidDataException($"'{reference}' refers to nothing");
  }

  public void Dispose() => ArrayPool<char>.Shared.Return(_text);

  private static void Index(SvgElement element, Dictionary<string, SvgElement> byId) {
    // If an id occurs twice, the first element in file order keeps it.
    if (element["id"] is { IsEmpty: false } id) byId.TryAdd(id.ToString(), element);
    foreach (var child in element.Children) Index(child, byId);
  }
}
