using Morvane.Engine.Graphics;

namespace Morvane.Engine.Text;

/// <summary>How letters are painted: a fill from top to bottom, an outline and a soft shadow. Widths are shares of the font size.</summary>
public sealed record TextStyle {
  /// <summary>"Black", "Bold" or "Regular".</summary>
  public string Weight { get; init; } = "Black";
  public (Color Color, float At)[] Fill { get; init; } = [(Color.White, 0)];
  public Color Outline { get; init; } = Color.Clear;
  public float OutlineWidth { get; init; }

  /// <summary>Further outlines upon the first, from the widest to the narrowest, each with its width.</summary>
  public (Color Color, float Width)[] Rims { get; init; } = [];
  public Color Shadow { get; init; } = Color.Clear;

  internal bool LooksLike(TextStyle other) =>
    ReferenceEquals(this, other)
    || Fill.AsSpan().SequenceEqual(other.Fill) && Rims.AsSpan().SequenceEqual(other.Rims)
    && this with { Fill = other.Fill, Rims = other.Rims } == other;
}
