using System.Numerics;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  public void BeginEffect(Shading? shading, Blend blend, in Matrix3x2 placement, in Rect area) {
    var effect = new Effect { Blend = blend };
    var toPixels = new Matrix3x2(area.Width, 0, 0, area.Height, area.X, area.Y) * placement;
    if (shading is not null && Matrix3x2.Invert(toPixels, out effect.ToFrame)) {
      effect.Program = shading.Program;
      effect.A = shading.A;
      effect.B = shading.B;
      effect.Color = shading.Color;
      (effect.First, effect.Second, effect.Third) = (PatternOf(shading.First), PatternOf(shading.Second), PatternOf(shading.Third));
    }
    _batch.BeginEffect(effect);
  }

  public void EndEffect() => _batch.EndEffect();

  private Pattern PatternOf(Picture? picture) =>
    picture is { Size.X: > 0 } && Pictures.Find(picture, _pixelsPerUnit) is { Pieces: null } sprite
      ? new(sprite.Texture, Inside(sprite))
      : new(_pages.FirstPage, new(TexturePages.WhiteSpot, TexturePages.WhiteSpot, 0, 0));
}

/// <summary>All that is special about how one graphic is painted in this frame.</summary>
internal struct Effect {
  public Blend Blend;
  public string? Program;

  /// <summary>From pixels to fractions of the graphic.</summary>
  public Matrix3x2 ToFrame;
  public Vector4 A, B;
  public Color Color;
  public Pattern First, Second, Third;

  public readonly bool ReadsBehind => Blend >= Blend.Darken;
}

/// <param name="Place">Its lower left corner in the texture, and the way to its upper right one.</param>
internal readonly record struct Pattern(uint Texture, Vector4 Place);
