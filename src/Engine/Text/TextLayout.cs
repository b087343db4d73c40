namespace Morvane.Engine.Text;

internal readonly record struct TextLayout(TextStyle Style, float FontSize, TextAlign Align, float MaxWidth, TextFit Fit, float LineSpacing) {
  public bool Equals(TextLayout other) =>
    ReferenceEquals(Style, other.Style) && FontSize == other.FontSize && Align == other.Align && MaxWidth == other.MaxWidth
    && Fit == other.Fit && LineSpacing == other.LineSpacing;

  public override int GetHashCode() => FontSize.GetHashCode();
}

public enum TextAlign { Left, Center, Right }

/// <summary>What happens to a text that is wider than it may be.</summary>
public enum TextFit { Wrap, Shrink }
