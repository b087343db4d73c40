using System.Numerics;
using System.Text;

namespace Morvane.Engine.Text;

/// <summary>
/// A text laid out in canvas units: lines, letters and colours in their places. Widths are the same with and without a window.
/// Knows the tags color, size and b; rewriting a text of the same length allocates nothing.
/// </summary>
public sealed class TextBlock {
  // Roboto's own line height and the height of its capitals, as shares of the font size.
  private const float LineHeight = 1.172f, CapHeight = 0.711f;
  private const int BalanceSteps = 7;

  private char[] _characters = [];
  private int _length;
  private TextLayout _layout;

  private Letter[] _letters = [];
  private int _letterCount;
  private TextLine[] _lines = [];
  private int _lineCount;

  /// <summary>The widest line and the height of all lines, in canvas units.</summary>
  public Vector2 Size { get; private set; }

  /// <summary>The scale that it grows to, if that is known: its letters are painted once for it, not anew on the way.</summary>
  public float GrowsTo { get; set; }

  public int LineCount => _lineCount;

  public ReadOnlySpan<Letter> Letters => _letters.AsSpan(0, _letterCount);
  internal TextStyle Style => _layout.Style;

  /// <summary>How the text was drawn last.</summary>
  internal ShownText Shown;

  /// <summary>Lays the text out anew if anything about it has changed.</summary>
  /// <param name="maxWidth">0: as wide as it comes.</param>
  /// <param name="lineSpacing">Multiplies the distance of the lines.</param>
  public void Set(ReadOnlySpan<char> text, TextStyle style, float fontSize, TextAlign align = TextAlign.Center, float maxWidth = 0,
                  TextFit fit = TextFit.Wrap, float lineSpacing = 1) {
    var layout = new TextLayout(style, fontSize, align, maxWidth, fit, lineSpacing);
    if (layout.Equals(_layout) && text.SequenceEqual(_characters.AsSpan(0, _length))) return;
    _layout = layout;
    if (_characters.Length < text.Length) _characters = new char[Math.Max(16, text.Length * 3 / 2)];
    text.CopyTo(_characters);
    _length = text.Length;
    ReadLetters(text);
    BreakLines(maxWidth);
    if (_lineCount > 1 && layout is { Fit: TextFit.Wrap, Align: TextAlign.Center, MaxWidth: > 0 }) Balance();
    Place();
  }

  private void ReadLetters(ReadOnlySpan<char> text) {
    var tags = new RichText(_layout);
    _letterCount = 0;
    Rune before = default;
    Typeface? faceBefore = null;
    while (text.Length > 0) {
      if (text[0] == '<' && tags.TryRead(text, out int tagLength)) {
        text = text[tagLength..];
        continue;
      }
      Rune.DecodeFromUtf16(text, out var rune, out int length);
      text = text[length..];
      if (rune.Value == '\r' || !Substitutes.IsSeen(rune)) continue;
      rune = Substitutes.For(rune);
      var face = Typeface.Get(tags.Weight);
      bool isBreak = rune.Value == '\n';
      ref var letter = ref NextLetter();
      letter = new() {
        Face = face, Size = tags.Size, Color = tags.Color,
        Kind = isBreak ? LetterKind.Break : rune.Value == ' ' ? LetterKind.Space : LetterKind.Glyph,
      };
      if (!isBreak) {
        letter.Glyph = face.Glyph(rune);
        letter.Advance = face.Advance(letter.Glyph) * tags.Size;
        if (face == faceBefore) letter.Kerning = face.Kerning(before, rune) * tags.Size;
      }
      before = rune;
      faceBefore = isBreak ? null : face;
    }
  }

  /// <summary>Makes the lines about equally long: as short as their number allows, so that no word is left alone at the end.</summary>
  private void Balance() {
    int lines = _lineCount;
    float tooNarrow = 0, width = _layout.MaxWidth;
    for (int step = 0; step < BalanceSteps; step++) {
      float between = (tooNarrow + width) / 2;
      if (BreakLines(between) && _lineCount == lines) width = between;
      else tooNarrow = between;
    }
    BreakLines(width);
  }

  /// <summary>False when a word was too long for its line.</summary>
  private bool BreakLines(float maxWidth) {
    _lineCount = 0;
    bool wrap = _layout.Fit == TextFit.Wrap && maxWidth > 0, isWhole = true;
    int start = 0, space = -1;
    float pen = 0;
    for (int i = 0; i < _letterCount; i++) {
      ref var letter = ref _letters[i];
      if (letter.Kind == LetterKind.Break) {
        AddLine(start, i);
        start = i + 1;
        space = -1;
        pen = 0;
        continue;
      }
      if (i > start) pen += letter.Kerning;
      pen += letter.Advance;
      if (letter.Kind == LetterKind.Space) space = i;
      else if (wrap && pen > maxWidth && i > start) {
        isWhole &= space >= 0;
        int end = space >= 0 ? space : i;
        AddLine(start, end);
        start = space >= 0 ? space + 1 : i;
        space = -1;
        pen = 0;
        i = start - 1;
      }
    }
    AddLine(start, _letterCount);
    return isWhole;
  }

  private void AddLine(int start, int end) {
    float width = 0, size = 0, pen = 0;
    for (int i = start; i < end; i++) {
      ref var letter = ref _letters[i];
      if (i > start) pen += letter.Kerning;
      letter.Position.X = pen;
      pen += letter.Advance;
      if (letter.Kind == LetterKind.Glyph) width = pen;
      size = Math.Max(size, letter.Size);
    }
    if (size == 0) size = _letterCount == 0 ? _layout.FontSize : _letters[Math.Min(start, _letterCount - 1)].Size;
    if (_lineCount == _lines.Length) Array.Resize(ref _lines, Math.Max(1, _lineCount * 2));
    _lines[_lineCount++] = new(start, end, width, size);
  }

  private void Place() {
    float width = 0, height = 0;
    foreach (ref var line in _lines.AsSpan(0, _lineCount)) {
      width = Math.Max(width, line.Width);
      height += line.Size * LineHeight * _layout.LineSpacing;
    }
    float shrink = _layout is { Fit: TextFit.Shrink, MaxWidth: > 0 } && width > _layout.MaxWidth ? _layout.MaxWidth / width : 1;
    float top = height / 2;
    foreach (ref var line in _lines.AsSpan(0, _lineCount)) {
      float lineHeight = line.Size * LineHeight * _layout.LineSpacing;
      float baseline = top - lineHeight / 2 - line.Size * CapHeight / 2;
      float left = _layout.Align switch {
        TextAlign.Left => -width / 2,
        TextAlign.Right => width / 2 - line.Width,
        _ => -line.Width / 2,
      };
      foreach (ref var letter in _letters.AsSpan(line.Start, line.End - line.Start)) {
        letter.Position = new Vector2(letter.Position.X + left, baseline) * shrink;
        letter.Size *= shrink;
      }
      top -= lineHeight;
    }
    Size = new Vector2(width, height) * shrink;
  }

  private ref Letter NextLetter() {
    if (_letterCount == _letters.Length) Array.Resize(ref _letters, Math.Max(8, _letterCount * 2));
    return ref _letters[_letterCount++];
  }

  private readonly record struct TextLine(int Start, int End, float Width, float Size);
}
