using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Materials;

/// <summary>Fades the object's graphic, which is hidden while the timing waits, or leads it through colours.</summary>
public sealed class ColorBasicAnimator : TimeAnimatorEngine {
  public enum Transition { Alpha = 1, Color = 2 }

  public Transition _Transition = Transition.Alpha;
  public Vector2 FromTo = new(0, 1);
  public Gradient Color = new();

  private readonly RendererWrapper _wrapper = new();

  protected override void OnCreate() => _wrapper.SetSceneObject(Object);

  protected override void UpdateProgress(float progressValue, bool turnOff) {
    if (_Transition == Transition.Color) _wrapper.SetColor(Color.Evaluate(progressValue));
    else _wrapper.SetAlpha(turnOff ? 0 : float.Lerp(FromTo.X, FromTo.Y, Math.Clamp(progressValue, 0, 1)));
  }
}
