namespace Morvane.Game.Foundation.Motion.TransformAnimator;

public enum ScaleMode { Together, x, y, Separately }

/// <summary>Grows and shrinks between two sizes, as a whole or apart in width and height.</summary>
public sealed class ScaleSettings : MotionSettings {
  public ScaleMode _ScaleMode;
  public Vector2 ScaleRange = new(1, 1.25f), ScaleRangeX = new(1, 1.25f), ScaleRangeY = new(1.25f, 1);

  internal Vector2 ScaleAt(float t, Vector2 present) {
    float x = float.Lerp(ScaleRangeX.X, ScaleRangeX.Y, t), y = float.Lerp(ScaleRangeY.X, ScaleRangeY.Y, t);
    return _ScaleMode switch {
      ScaleMode.x => present with { X = x },
      ScaleMode.y => present with { Y = y },
      ScaleMode.Separately => new(x, y),
      _ => new(float.Lerp(ScaleRange.X, ScaleRange.Y, t)),
    };
  }
}
