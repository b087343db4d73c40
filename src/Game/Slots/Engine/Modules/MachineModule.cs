using System.Collections;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>
/// Something that a machine adds to the engine's ring of states, and that lives as long as the machine is open. It shows what the
/// machine's rules have decided.
/// </summary>
public abstract class MachineModule : Component {
  /// <summary>The module's state is over and the ring may go on.</summary>
  public bool CanContinue { get; set; }

  public MasterEngine engine { get; private set; }

  public void Init(MasterEngine machine) {
    engine = machine;
    OnInit();
  }

  public virtual void Enter() => OnEnter();
  public void Exit() => OnExit();
  public bool SpinPressed() => OnSpinPressed();
  public void Deinit() => OnDeinit();

  /// <summary>A tester has changed the player's record: show the meters as they stand.</summary>
  public virtual void Redraw() { }

  protected abstract void OnEnter();

  protected virtual void OnInit() { }
  protected virtual void OnExit() { }
  protected virtual void OnDeinit() { }

  /// <summary>A press during the module's turn. Lines that it has on show are hurried, then ended. False when it brings nothing on.</summary>
  protected virtual bool OnSpinPressed() => engine.WinShow.Hurry();

  /// <summary>Lets the ring wait until these steps are over, or have failed. They go on while a popup hides the machine.</summary>
  protected void Hold(IEnumerator steps) {
    CanContinue = false;
    engine.Coroutines.StartRoutine(ContinueAfter(engine.Coroutines.StartRoutine(steps)));
  }

  private IEnumerator ContinueAfter(Routine routine) {
    if (!routine.IsDone) yield return routine;
    CanContinue = true;
  }
}
