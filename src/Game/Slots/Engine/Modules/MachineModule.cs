using Morvane.Engine.Scene;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>Something that a machine adds to the engine's ring of states, and that lives as long as the machine is open.</summary>
public abstract class MachineModule : Component {
  public MasterEngine? engine;

  /// <summary>The module's state is over and the ring may go on.</summary>
  public bool CanContinue { get; set; }

  public virtual void OnInit() { }
  public virtual void OnEnter() { }
  public virtual void OnExit() { }
  public virtual void OnDeinit() { }
}
