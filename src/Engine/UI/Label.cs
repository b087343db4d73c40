using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Text;

namespace Morvane.Engine.UI;

/// <summary>A text in the object's rectangle, in the middle of its height.</summary>
public sealed class Label : Graphic {
  private readonly TextBlock _block = new();
  private string? _text = "";
  private char[] _written = [];
  private int _length;

  public TextStyle Style = new();
  public float FontSize = 14;
  public TextAlign Align = TextAlign.Center;

  /// <summary>What happens to a text that is wider than the rectangle.</summary>
  public TextFit Fit = TextFit.Shrink;
  public float LineSpacing = 1;

  /// <inheritdoc cref="TextBlock.GrowsTo"/>
  public float GrowsTo {
    get => _block.GrowsTo;
    set => _block.GrowsTo = value;
  }

  public string Text {
    get => _text ??= new string(_written, 0, _length);
    set => _text = value ?? "";
  }

  /// <summary>Shows a text that changes often, such as a counter, without making a string.</summary>
  public void Write(ReadOnlySpan<char> text) {
    if (_written.Length < text.Length) _written = new char[Math.Max(24, text.Length)];
    text.CopyTo(_written);
    _length = text.Length;
    _text = null;
  }

  /// <summary>The size that the text takes, in canvas units.</summary>
  public Vector2 TextSize => LaidOut().Size;

  protected internal override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var place = placement;
    var area = Shape(ref place, Object.Area);
    var block = LaidOut();
    float x = Align switch {
      TextAlign.Left => area.X + block.Size.X / 2,
      TextAlign.Right => area.Right - block.Size.X / 2,
      _ => area.Middle.X,
    };
    painter.Draw(block, Matrix3x2.CreateTranslation(x, area.Middle.Y) * place, grade);
  }

  private TextBlock LaidOut() {
    ReadOnlySpan<char> text = _text is { } whole ? whole.AsSpan() : _written.AsSpan(0, _length);
    _block.Set(text, Style, FontSize, Align, Object.Size.X, Fit, LineSpacing);
    return _block;
  }
}
