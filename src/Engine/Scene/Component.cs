using System.Collections;

namespace Morvane.Engine.Scene;

/// <summary>
/// A piece of behaviour or looks on a scene object. Its hooks come in this order: OnCreate inside the call that creates it, active
/// or not; OnEnable each time it becomes active; OnFirstFrame once, before its first OnFrame; OnDisable; OnDestroy.
/// </summary>
public abstract class Component : Perishable {
  private bool _enabled = true;
  internal bool IsOn, IsCreated, HasStarted;
  internal int FrameSlot = -1;

  public SceneObject Object { get; internal set; } = null!;

  /// <summary>Switches this component alone.</summary>
  public bool Enabled {
    get => _enabled;
    set {
      if (_enabled == value) return;
      _enabled = value;
      if (IsCreated) RefreshActivity();
    }
  }

  public bool IsActiveAndEnabled => _enabled && !IsDoomed && Object.ActiveInTree;

  protected internal virtual void OnCreate() { }
  protected internal virtual void OnEnable() { }
  protected internal virtual void OnFirstFrame() { }
  protected internal virtual void OnFrame() { }
  protected internal virtual void OnDisable() { }
  protected internal virtual void OnDestroy() { }

  public T? Get<T>() where T : class => Object.Get<T>();

  /// <summary>
  /// Starts a routine that lives with this component's object: it pauses while the object is inactive and ends with it. Its first step runs
  /// at once.
  /// </summary>
  public Routine StartRoutine(IEnumerator steps) => Object.StartRoutine(steps, this);

  /// <summary>Ends all routines that this component started.</summary>
  public void StopAllRoutines() => Object.StopRoutines(this);

  /// <summary>Removes this component alone; its last hooks run at the end of the frame.</summary>
  public void Destroy() => World.Doom(this);

  internal void RefreshActivity() {
    bool on = _enabled && IsCreated && !IsDoomed && Object.ActiveInTree;
    if (on == IsOn) return;
    IsOn = on;
    if (on) {
      World.Enlist(this);
      World.Guard(this, static component => component.OnEnable(), nameof(OnEnable));
    } else {
      World.Delist(this);
      World.Guard(this, static component => component.OnDisable(), nameof(OnDisable));
    }
  }

  internal void Create() {
    if (IsCreated) return;
    IsCreated = true;
    World.Guard(this, static component => component.OnCreate(), nameof(OnCreate));
  }
}
