using Morvane.Engine.Graphics;

namespace Morvane.Engine.Text;

/// <summary>How letters are painted: a fill from top to bottom, an outline and a soft shadow. Widths are shares of the font size.</summary>
public sealed record TextStyle {
  /// <summary>"Black", "Bold" or "Regular".</summary>
  public string Weight { get; init; } = "Black";
  public (Color Color, float At)[] Fill { get; init; } = [(Color.White, 0)];
  public Color Outline { get; init; } = Color.Clear;
  public float OutlineWidth { get; init; }
  public Color Shadow { get; init; } = Color.Clear;

  internal bool LooksLike(TextStyle other) =>
    ReferenceEquals(this, other)
    || Fill.AsSpan().SequenceEqual(other.Fill) && this with { Fill = other.Fill } == other;
}
