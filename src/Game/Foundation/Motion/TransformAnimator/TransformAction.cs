/*
 * Ties one configured effect to an animator's callbacks. RegisterAnimator must come first, because
 * it stores the animator that the other instance methods read and subscribes either to its
 * enabling or to the timings of the targeted motion. A timing callback passes through
 * CanProcessCall, an enabling only through the motion's switch, and both end in ProcessAction.
 * Effects change the animator's own object or restart other animators.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Foundation.Motion.TransformAnimator;

/// <summary>What a <see cref="TransformAnimatorUltimate"/> does to its own object, or to other animators, at a moment of its timing.</summary>
public sealed class TransformAction {
  /// <summary>The end is that of a whole run of loops.</summary>
  public enum Events { Enable, StartDelayFirstTime, Start, End }

  public enum Targets { Position, Rotation, Scale }

  public enum ActionTypes { Position, Rotation, Scale, Renderer, RendererWithChildrens, ResetTimer, ResetAllTimersChildren }

  public Events Event;

  /// <summary>The motion to which it belongs; it rests while that is switched off.</summary>
  public Targets Target;
  public ActionTypes ActionType = ActionTypes.ResetTimer;
  public Vector2 Position, Scale;
  public float Rotation;
  public TransformAnimatorUltimate?[] AnimatorToReset = [];
  public SceneObject? AnimatorsToReset;

  /// <summary>Whether graphics are switched on or off.</summary>
  public bool Active = true;

  private TransformAnimatorUltimate _animator;

  public static bool IsActionRegistred(Delegate? source) => source is not null;

  /// <summary>
  /// Delegates compare by method and instance, so registering the same action again is recognised,
  /// while another TransformAction with the same method counts as new.
  /// </summary>
  public static bool IsActionRegistred(Delegate? source, Delegate callBack) =>
    IsActionRegistred(source) && source!.GetInvocationList().Contains(callBack);

  public void RegisterAnimator(TransformAnimatorUltimate animator) {
    _animator = animator;
    // Enabling isn't among the moments a timing reports here, so it takes a list of its own, which
    // the animator invokes on each restart before it applies the first values.
    if (Event == Events.Enable) animator.AddActionEnabled(OnEnable);
    else animator.AddActionAnimation(Target, ProcessActionIfPossible);
  }

  public void ProcessActionIfPossible(BasicT.ActionTypes type) {
    if (CanProcessCall(type)) ProcessAction();
  }

  /// <summary>
  /// Only the three listed pairs pass: ProgressStart fires an action set to Start but not one set
  /// to End, and Event Enable matches none. The motion's switch is read at each call, so turning it
  /// on or off needs no new registration.
  /// </summary>
  public bool CanProcessCall(BasicT.ActionTypes type) => IsSettingActivated() && (type, Event) is
    (BasicT.ActionTypes.FirstTimeDelayStart, Events.StartDelayFirstTime) or (BasicT.ActionTypes.ProgressStart, Events.Start)
    or (BasicT.ActionTypes.ProgressCompleted, Events.End);

  public bool IsSettingActivated() =>
    Target switch {
      Targets.Position => _animator.Position,
      Targets.Rotation => _animator.Rotation,
      Targets.Scale => _animator.Scale,
      _ => false,
    };

  /// <summary>
  /// Works on the object that carries the animator, even when the animator's Target is another one.
  /// Position sets z to 0 and Scale sets z to 1.
  /// </summary>
  public void ProcessAction() {
    var own = _animator.Object;
    switch (ActionType) {
      case ActionTypes.Position: own.LocalPosition = new(Position, 0); break;
      case ActionTypes.Rotation: own.Turn = Rotation; break;
      case ActionTypes.Scale: own.LocalScale = new(Scale, 1); break;
      case ActionTypes.Renderer: EnableRenderer(Active); break;
      case ActionTypes.RendererWithChildrens: EnableAllRenderers(Active); break;
      case ActionTypes.ResetTimer: Reset(AnimatorToReset); break;
      // Without a root object this case doesn't match, and nothing is restarted.
      case ActionTypes.ResetAllTimersChildren when AnimatorsToReset != null: Reset(
        AnimatorsToReset.AllInChildren<TransformAnimatorUltimate>()); break;
    }
    Log.Debug($"ProcessAction: {ActionType}");
  }

  public void EnableRenderer(bool enable) {
    // The search also covers objects below, so the comparison keeps just the graphics on the
    // animator's own object.
    foreach (var graphic in _animator.Object.AllInChildren<Graphic>())
      if (graphic.Object == _animator.Object) graphic.Enabled = enable;
  }

  public void EnableAllRenderers(bool enable) {
    foreach (var graphic in _animator.Object.AllInChildren<Graphic>()) graphic.Enabled = enable;
  }

  private void OnEnable() {
    if (IsSettingActivated()) ProcessAction();
  }

  /// <summary>
  /// Empty entries are skipped. An animator that is already starting ignores the call, so animators
  /// that restart each other, or themselves, don't recurse without end.
  /// </summary>
  private static void Reset(IEnumerable<TransformAnimatorUltimate?> animators) {
    foreach (var animator in animators)
      if (animator != null) animator.ResetTimers();
  }
}
