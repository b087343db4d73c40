namespace Morvane.Engine.Motion;

/// <summary>How far a motion has come at a share of its time.</summary>
public delegate float Ease(float t);

/// <summary>The courses that motions take. "Out" arrives gently, "In" leaves gently.</summary>
public static class Eases {
  private const float Overshoot = 1.70158f;

  public static readonly Ease Linear = t => t;
  public static readonly Ease InQuad = t => t * t;
  public static readonly Ease OutQuad = Out(InQuad);
  public static readonly Ease InOutQuad = InOut(InQuad);
  public static readonly Ease InCubic = t => t * t * t;
  public static readonly Ease OutCubic = Out(InCubic);
  public static readonly Ease InOutCubic = InOut(InCubic);
  public static readonly Ease InQuart = t => t * t * t * t;
  public static readonly Ease OutQuart = Out(InQuart);
  public static readonly Ease InOutQuart = InOut(InQuart);
  public static readonly Ease InQuint = t => t * t * t * t * t;
  public static readonly Ease OutQuint = Out(InQuint);
  public static readonly Ease InOutQuint = InOut(InQuint);
  public static readonly Ease InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
  public static readonly Ease OutSine = Out(InSine);
  public static readonly Ease InOutSine = InOut(InSine);
  public static readonly Ease InExpo = t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
  public static readonly Ease OutExpo = Out(InExpo);
  public static readonly Ease InOutExpo = InOut(InExpo);
  public static readonly Ease InBack = InBackBy(Overshoot);
  public static readonly Ease OutBack = OutBackBy(Overshoot);
  public static readonly Ease InOutBack = InOut(InBackBy(Overshoot * 1.525f));
  public static readonly Ease OutElastic = t =>
    t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, -10 * t) * MathF.Sin((t - .075f) * (2 * MathF.PI) / .3f) + 1;

  /// <summary>Taken where a motion names none.</summary>
  public static readonly Ease Default = OutQuad;

  public static Ease InBackBy(float overshoot) => t => t * t * ((overshoot + 1) * t - overshoot);
  public static Ease OutBackBy(float overshoot) => Out(InBackBy(overshoot));

  private static Ease Out(Ease ease) => t => 1 - ease(1 - t);
  private static Ease InOut(Ease ease) => t => t < .5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;
}
