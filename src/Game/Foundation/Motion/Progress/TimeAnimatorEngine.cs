namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>An animation that can be sent back to its beginning.</summary>
public interface IResetTimers {
  bool isActiveAndEnabled { get; }

  void ResetTimers();
}

/// <summary>The base of animations that run by a timing of the layout for as long as they are enabled, also while wins are hurried.</summary>
public abstract class TimeAnimatorEngine : UpdateInEditorCore, IResetTimers {
  public TimeControler GlobalTimeSettings = new();

  /// <summary>Turns the effect off while the timing waits and after its end.</summary>
  public bool Optimalization = true;

  public bool isActiveAndEnabled => IsActiveAndEnabled;

  public void ResetAnimation() => GlobalTimeSettings.Reset(randomFirstDelay: false, randomDelay: false);

  /// <summary>Begins anew from the very start, whatever the play mode.</summary>
  public void ResetTimers() {
    if (!IsActiveAndEnabled) return;
    OnEnable();
    ResetAnimation();
  }

  /// <summary>Restarts the animations on, above and below this object, so that they run in step.</summary>
  public void ResetAllTimers() {
    foreach (var animation in Object.GetComponentsInHierarchy<IResetTimers>(includeInactive: false)) animation.ResetTimers();
  }

  protected abstract void UpdateProgress(float progressValue, bool turnOff);

  protected override void OnEnable() {
    GlobalTimeSettings.OnEnable();
    UpdateProgress(0, turnOff: false);
    base.OnEnable();
  }

  protected override void OnDisable() {
    UpdateProgress(0, turnOff: true);
    base.OnDisable();
  }

  protected internal override void OnUpdate() {
    float value = GlobalTimeSettings.Update((float)Clock.UnscaledDelta);
    UpdateProgress(value, Optimalization && (GlobalTimeSettings.IsCompleted() || !GlobalTimeSettings.IsLoopingProgressing()));
  }
}
