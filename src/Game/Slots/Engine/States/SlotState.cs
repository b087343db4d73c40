namespace Morvane.Game.Slots.Engine.States;

/// <summary>One part of a spin. It lasts until it sets <see cref="IsFinished"/> itself.</summary>
public abstract class SlotState(MasterEngine engine) {
  protected readonly MasterEngine engine = engine;

  public bool IsFinished { get; protected set; }

  /// <summary>Only the player can end it.</summary>
  public virtual bool WaitsForPress => false;

  public void Init() => OnInit();

  public void Enter() {
    IsFinished = false;
    OnEnter();
  }

  public void Update() {
    if (!IsFinished) OnUpdate();
  }

  public void Exit() => OnExit();

  /// <summary>A second press within one frame finds the state finished: it must not bet or collect again.</summary>
  public void SpinPressed() {
    if (!IsFinished) OnSpinPressed();
  }

  public void DeInit() => OnDeInit();

  /// <summary>Ends the machine's spinning by itself; true when it did spin by itself, and the press has had its effect.</summary>
  protected bool CheckDisableAutoSpin() {
    if (!engine.IsAutoSpin) return false;
    engine.StopAutoSpin();
    return true;
  }

  protected abstract void OnEnter();
  protected abstract void OnSpinPressed();

  protected virtual void OnInit() { }
  protected virtual void OnUpdate() { }
  protected virtual void OnExit() { }
  protected virtual void OnDeInit() { }
}
