using System.Numerics;
using Morvane.Engine.Graphics;

namespace Morvane.Engine.Text;

public enum LetterKind : byte { Glyph, Space, Break }

public struct Letter {
  internal Typeface Face;
  public ushort Glyph;
  public LetterKind Kind;

  /// <summary>Replaces the style's fill; none: the style's own.</summary>
  public Color? Color;

  public float Size, Advance, Kerning;

  /// <summary>Of the pen, from the middle of the block, y upwards.</summary>
  public Vector2 Position;
}

internal struct ShownText {
  public TextStyle? Style;
  public GlyphCells? Cells;
  public Vector2 Origin;
  public float Scale, PaintedScale;
  public int Frame;
}
