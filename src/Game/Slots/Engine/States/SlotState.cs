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

  /// <summary>False when there is nothing left here that a press could bring on: then it is for what comes next.</summary>
  public bool SpinPressed() => !IsFinished && OnSpinPressed();

  public void DeInit() => OnDeInit();

  protected abstract void OnEnter();
  protected abstract bool OnSpinPressed();

  protected virtual void OnInit() { }
  protected virtual void OnUpdate() { }
  protected virtual void OnExit() { }
  protected virtual void OnDeInit() { }
}
