using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Foundation.Motion.TransformAnimator;

/// <summary>
/// Turns, scales and moves an object for as long as it is shown: a breathing button, turning rays, a light on its way round a frame.
/// </summary>
public sealed class TransformAnimatorUltimate : UpdateInEditorCore, IResetTimers {
  /// <summary>What moves; by default the own object.</summary>
  public SceneObject? Target;

  /// <summary>The timing of all three motions, unless one has its own.</summary>
  public TimeControler GlobalTimeSettings = new();

  public bool Position, Rotation, Scale;
  public PositionSettings PositionSettings = new();
  public RotationSettings RotationSettings = new();
  public ScaleSettings ScaleSettings = new();
  public List<TransformAction> Actions = [];

  private Action? _actionEnable;
  private bool _isStarting;

  public bool isActiveAndEnabled => IsActiveAndEnabled;

  public void ResetScaleTime() => ScaleSettings.TimeSettings.Reset(randomFirstDelay: false, randomDelay: false);

  public void SetToDefault() {
    if (Target != null) (Target.LocalPosition, Target.LocalAngles, Target.LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);
    PositionSettings.StartPosition = Vector2.Zero;
    ResetTimers();
  }

  /// <summary>The last of the actions runs first.</summary>
  public void RegisterActions() {
    ResetAllActions();
    for (int i = Actions.Count - 1; i >= 0; i--) Actions[i].RegisterAnimator(this);
  }

  public void ResetAllActions() {
    _actionEnable = null;
    GlobalTimeSettings.Action = PositionSettings.TimeSettings.Action = RotationSettings.TimeSettings.Action =
      ScaleSettings.TimeSettings.Action = null;
  }

  public void AddActionEnabled(Action action) {
    if (!TransformAction.IsActionRegistred(_actionEnable, action)) _actionEnable += action;
  }

  /// <summary>The action hears the common timing and the motion's own.</summary>
  public void AddActionAnimation(TransformAction.Targets targets, Action<BasicT.ActionTypes> action) {
    MotionSettings motion = targets switch {
      TransformAction.Targets.Rotation => RotationSettings,
      TransformAction.Targets.Scale => ScaleSettings,
      _ => PositionSettings,
    };
    foreach (var timing in new[] { GlobalTimeSettings, motion.TimeSettings })
      if (!TransformAction.IsActionRegistred(timing.Action, action)) timing.Action += action;
  }

  /// <summary>Begins anew as if the object had just appeared.</summary>
  public void ResetTimers() {
    if (_isStarting) return;   // two animators may restart each other
    _isStarting = true;
    try { Start(); }
    finally { _isStarting = false; }
  }

  private void Start() {
    GlobalTimeSettings.OnEnable();
    PositionSettings.TimeSettings.OnEnable();
    ScaleSettings.TimeSettings.OnEnable();
    RotationSettings.TimeSettings.OnEnable();
    _actionEnable?.Invoke();
    OnUpdate();
  }

  protected override void OnCreate() {
    if (Target == null) Target = Object;
    RegisterActions();
  }

  protected override void OnEnable() {
    base.OnEnable();
    ResetTimers();
  }

  protected internal override void OnUpdate() {
    float delta = (float)Clock.Delta, common = GlobalTimeSettings.Update(delta);
    if (Target == null) return;
    if (Rotation && RotationSettings.IsMoving(common, delta, out float t)) Target.Turn = RotationSettings.AngleAt(t);
    if (Scale && ScaleSettings.IsMoving(common, delta, out t))
      Target.LocalScale = new(ScaleSettings.ScaleAt(t, new(Target.LocalScale.X, Target.LocalScale.Y)), 1);
    if (Position && PositionSettings.IsMoving(common, delta, out t)) PositionSettings.Move(Target, t);
  }
}
