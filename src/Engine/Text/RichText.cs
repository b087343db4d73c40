using System.Globalization;
using Morvane.Engine.Graphics;

namespace Morvane.Engine.Text;

/// <summary>
/// Reads the tags within a text. Each kind has a stack of its own, so that closing tags may come in any order.
/// What isn't a known tag stays text.
/// </summary>
internal ref struct RichText(TextLayout layout) {
  private const int Depth = 8;

  private readonly TextLayout _layout = layout;
  private Levels<Color> _colors;
  private Levels<float> _sizes;
  private int _bold;

  public readonly Color? Color => _colors.Count > 0 ? _colors.Top : null;
  public readonly float Size => _sizes.Count > 0 ? _sizes.Top : _layout.FontSize;

  public readonly string Weight =>
    _bold == 0 ? _layout.Style.Weight : _layout.Style.Weight == "Regular" ? "Bold" : "Black";

  public bool TryRead(ReadOnlySpan<char> text, out int length) {
    length = text.IndexOf('>') + 1;
    if (length < 3) return false;
    var tag = text[1..(length - 1)];
    if (tag[0] == '/') return TryClose(tag[1..]);
    if (tag.SequenceEqual("b")) {
      _bold++;
      return true;
    }
    if (tag.StartsWith("size=")) {
      var number = tag["size=".Length..];
      bool isShare = number.EndsWith("%");
      if (!float.TryParse(isShare ? number[..^1] : number, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) || !(size > 0))
        return false;
      _sizes.Push(isShare ? _layout.FontSize * size / 100 : size);
      return true;
    }
    if (tag.StartsWith("color=")) tag = tag["color=".Length..].Trim('"');
    if (tag.Length < "#RRGGBB".Length || !Graphics.Color.TryParse(tag, out var color)) return false;
    _colors.Push(color);
    return true;
  }

  private bool TryClose(ReadOnlySpan<char> name) {
    if (name.SequenceEqual("b")) _bold = Math.Max(0, _bold - 1);
    else if (name.SequenceEqual("size")) _sizes.Pop();
    else if (name.SequenceEqual("color")) _colors.Pop();
    else return false;
    return true;
  }

  private struct Levels<T> where T : struct {
    private Values _values;

    public int Count { get; private set; }
    public readonly T Top => _values[Math.Min(Count, Depth) - 1];

    public void Push(T value) {
      if (Count < Depth) _values[Count] = value;
      Count++;
    }

    public void Pop() => Count = Math.Max(0, Count - 1);

    [System.Runtime.CompilerServices.InlineArray(Depth)]
    private struct Values {
      private T _first;
    }
  }
}
