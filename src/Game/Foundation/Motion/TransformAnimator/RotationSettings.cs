namespace Morvane.Game.Foundation.Motion.TransformAnimator;

/// <summary>Full turns, or a swing between two angles.</summary>
public sealed class RotationSettings : MotionSettings {
  /// <summary>Swings within <see cref="AngleRange"/>.</summary>
  public bool AngleSettings;
  public Vector2 AngleRange = new(90, -90);
  public float AngleShift;

  /// <summary>Full turns go with the clock.</summary>
  public bool ReverseRotation = true;

  internal float AngleAt(float t) =>
    AngleSettings ? AngleShift + float.Lerp(AngleRange.X, AngleRange.Y, t) : t * (ReverseRotation ? -360 : 360);
}
