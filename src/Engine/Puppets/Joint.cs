using System.Numerics;

namespace Morvane.Engine.Puppets;

/// <summary>How far one part of a picture has left the place in which it is drawn.</summary>
public record struct Stance() {
  public Vector2 At, Scale = Vector2.One;

  /// <summary>Degrees against the clock; a lean slants the part, as wind does.</summary>
  public float Turn;
  public Vector2 Lean;

  public float Brightness = 1;

  /// <summary>None leaves the part as its file has it: shown, or hidden.</summary>
  public float? Opacity;

  /// <summary>It is either there or not, and never half seen: one face doesn't dissolve into the next.</summary>
  public bool IsSwitched;

  public static readonly Stance Rest = new();

  /// <param name="unit">The size of one unit of the picture where it is shown.</param>
  internal readonly Matrix3x2 About(Vector2 pivot, Vector2 unit) {
    const float degree = MathF.PI / 180;
    var shape =
      Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateSkew(-Lean.X * degree, Lean.Y * degree) * Matrix3x2.CreateRotation(Turn * degree);
    if (shape.IsIdentity) return Matrix3x2.CreateTranslation(At * unit);
    return Matrix3x2.CreateTranslation(-pivot) * shape * Matrix3x2.CreateTranslation(pivot + At * unit);
  }

  internal static Stance Between(in Stance from, in Stance to, float share, float opacityAtRest) {
    bool isSwitched = from.IsSwitched || to.IsSwitched;
    return new() {
      At = Vector2.Lerp(from.At, to.At, share),
      Scale = Vector2.Lerp(from.Scale, to.Scale, share),
      Turn = to.Turn + MathF.IEEERemainder(from.Turn - to.Turn, 360) * (1 - share),
      Lean = Vector2.Lerp(from.Lean, to.Lean, share),
      Brightness = float.Lerp(from.Brightness, to.Brightness, share),
      Opacity = float.Lerp(from.Opacity ?? opacityAtRest, to.Opacity ?? opacityAtRest, isSwitched ? MathF.Round(share) : share),
      IsSwitched = isSwitched,
    };
  }
}

/// <summary>Where a clip takes hold of a part.</summary>
public sealed class Joint {
  public Stance Stance = Stance.Rest;

  /// <summary>As it was drawn last, and as it was when the clip before this one let go.</summary>
  internal Stance Shown = Stance.Rest, Left = Stance.Rest;
}
