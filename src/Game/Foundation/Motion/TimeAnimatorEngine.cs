using Morvane.Engine.Time;

namespace Morvane.Game.Foundation.Motion;

/// <summary>The base of timed effects: hands each frame's value to <see cref="UpdateProgress"/>. Enabling the component runs it.</summary>
public abstract class TimeAnimatorEngine : UpdateInEditorCore, IResetTimers {
  public TimeControler GlobalTimeSettings = new();

  /// <summary>Lets the effect switch itself off while its timing waits and after its end.</summary>
  public bool Optimalization = true;

  /// <summary>Starts the timing over.</summary>
  public void ResetAnimation() => GlobalTimeSettings.Reset(false, false);

  /// <summary>Starts this and every timed component below it over.</summary>
  public void ResetAllTimers() {
    foreach (var timed in Object.AllInChildren<IResetTimers>()) timed.ResetTimers();
  }

  public virtual void ResetTimers() {
    if (!IsActiveAndEnabled) return;
    UpdateProgress(0, false);
    ResetAnimation();
  }

  /// <param name="turnOff">The effect has nothing to show now.</param>
  protected virtual void UpdateProgress(float progressValue, bool turnOff) { }

  protected internal override void OnUpdate() {
    float value = GlobalTimeSettings.Update((float)Clock.Delta);
    UpdateProgress(value, Optimalization && (GlobalTimeSettings.IsCompleted() || !GlobalTimeSettings.IsLoopingProgressing()));
  }

  protected override void OnEnable() {
    GlobalTimeSettings.OnEnable();
    UpdateProgress(0, false);
    base.OnEnable();
  }

  protected override void OnDisable() {
    UpdateProgress(0, true);
    base.OnDisable();
  }
}
