using Morvane.Engine.Scene;
using Morvane.Engine.Time;

namespace Morvane.Game.Foundation.Motion.TransformAnimator;

/// <summary>Turns, scales and moves an object for as long as it is shown: a breathing button, turning rays, a light on its way round a frame.</summary>
public sealed class TransformAnimatorUltimate : UpdateInEditorCore {
  /// <summary>What moves; by default the own object.</summary>
  public SceneObject? Target;

  /// <summary>The timing of all three motions, unless one has its own.</summary>
  public TimeControler GlobalTimeSettings = new();

  public bool Position, Rotation, Scale;
  public PositionSettings PositionSettings = new();
  public RotationSettings RotationSettings = new();
  public ScaleSettings ScaleSettings = new();

  /// <summary>Begins anew as if the object had just appeared.</summary>
  public void ResetTimers() {
    GlobalTimeSettings.OnEnable();
    PositionSettings.TimeSettings.OnEnable();
    ScaleSettings.TimeSettings.OnEnable();
    RotationSettings.TimeSettings.OnEnable();
    OnUpdate();
  }

  protected override void OnCreate() {
    if (Target == null) Target = Object;
  }

  protected override void OnEnable() {
    base.OnEnable();
    ResetTimers();
  }

  protected internal override void OnUpdate() {
    float delta = (float)Clock.Delta, common = GlobalTimeSettings.Update(delta);
    if (Target == null) return;
    if (Rotation && RotationSettings.IsMoving(common, delta, out float t)) Target.Turn = RotationSettings.AngleAt(t);
    if (Scale && ScaleSettings.IsMoving(common, delta, out t)) Target.LocalScale = new(ScaleSettings.ScaleAt(t, new(Target.LocalScale.X, Target.LocalScale.Y)), 1);
    if (Position && PositionSettings.IsMoving(common, delta, out t)) PositionSettings.Move(Target, t);
  }
}
