using System.Collections;

namespace Morvane.Engine.Scene;

/// <summary>A thing in the scene: a place, a rectangle, children that move with it, and components that make it something.</summary>
public sealed partial class SceneObject : Perishable {
  private readonly List<SceneObject> _children = [];
  private readonly List<Component> _components = [];
  private List<Routine>? _routines;
  private bool _active = true, _awake;

  /// <summary>A new object is awake at once: components added to it are created and enabled inside the call.</summary>
  public SceneObject(string name, SceneObject? parent = null) : this(name, awake: true) => SetParent(parent, keepPlace: false);

  /// <summary>For layouts, which fill a whole tree before any of its hooks run.</summary>
  internal SceneObject(string name, bool awake) {
    Name = name;
    _awake = awake;
  }

  public string Name { get; set; }

  /// <summary>What copies of this object are built from, when it came from a layout.</summary>
  internal Content.Node? Blueprint;

  /// <summary>Stands in a layout only to be copied: never active, no hooks.</summary>
  public bool IsTemplate { get; internal set; }

  public IReadOnlyList<SceneObject> Children => _children;
  internal List<SceneObject> ChildList => _children;
  internal List<Component> ComponentList => _components;

  /// <summary>Null for what stands at the top of the scene.</summary>
  public SceneObject? Parent => ReferenceEquals(Holder, World.Root) ? null : Holder;
  internal SceneObject? Holder { get; private set; }

  /// <summary>The object's own switch. It counts only while all objects above it are active too.</summary>
  public bool Active {
    get => _active;
    set {
      _active = value;
      RefreshActivity();
    }
  }

  public bool ActiveInTree { get; private set; }

  /// <summary>
  /// Moves the object and all below it. Keeping the place recomputes the local values; otherwise these stay, as seen from the new parent.
  /// </summary>
  public void SetParent(SceneObject? parent, bool keepPlace = true) {
    var to = parent ?? World.Root;
    if (IsDoomed || ReferenceEquals(to, Holder)) return;
    for (var above = to; above is not null; above = above.Holder)
      if (ReferenceEquals(above, this)) throw new InvalidOperationException($"'{Name}' cannot stand below itself.");
    var (place, turn, scale) = keepPlace ? (Position, Turn, WorldScale) : default;
    Holder?._children.Remove(this);
    Holder = to;
    to?._children.Add(this);
    MarkMoved();
    if (keepPlace) {
      Position = place;
      Turn = turn;
      WorldScale = scale;
    }
    RefreshActivity();
  }

  public int SiblingIndex {
    get => Holder?._children.IndexOf(this) ?? 0;
    set {
      if (Holder is not { } holder) return;
      holder._children.Remove(this);
      holder._children.Insert(Math.Clamp(value, 0, holder._children.Count), this);
    }
  }

  /// <summary>Draws this object below its siblings.</summary>
  public void MoveToFirst() => SiblingIndex = 0;

  /// <summary>Draws this object above its siblings.</summary>
  public void MoveToLast() => SiblingIndex = int.MaxValue;

  public SceneObject Top {
    get {
      var top = this;
      while (top.Parent is { } above) top = above;
      return top;
    }
  }

  public T Add<T>() where T : Component, new() => (T)Add(new T());

  public Component Add(Component component) {
    component.Object = this;
    _components.Add(component);
    if (_awake) {
      component.Create();
      component.RefreshActivity();
    }
    return component;
  }

  /// <summary>The first component of a kind on this object.</summary>
  public T? Get<T>() where T : class {
    foreach (var component in _components)
      if (component is T found && !component.IsDoomed) return found;
    return null;
  }

  public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

  /// <summary>The first component of a kind on this object or below it.</summary>
  public T? GetInChildren<T>(bool inactive = false) where T : class {
    if (!inactive && !ActiveInTree) return null;
    if (Get<T>() is { } own) return own;
    foreach (var child in _children)
      if (child.GetInChildren<T>(inactive) is { } found) return found;
    return null;
  }

  /// <summary>All components of a kind on this object and below it: self first, then depth first.</summary>
  public List<T> AllInChildren<T>(bool inactive = false) where T : class {
    var found = new List<T>();
    Collect(found, inactive);
    return found;
  }

  /// <summary>The same, added to a list that the caller keeps.</summary>
  public void Collect<T>(List<T> found, bool inactive) where T : class {
    if (IsDoomed || !inactive && !ActiveInTree) return;
    foreach (var component in _components)
      if (component is T wanted && !component.IsDoomed) found.Add(wanted);
    foreach (var child in _children) child.Collect(found, inactive);
  }

  /// <summary>The nearest component of a kind on this object or above it.</summary>
  public T? GetInParents<T>() where T : class {
    for (var at = this; at is not null; at = at.Holder)
      if (at.Get<T>() is { } found) return found;
    return null;
  }

  /// <summary>A child by its name, or by a path of names: "Panel/Title".</summary>
  public SceneObject? Find(string path) {
    var at = this;
    foreach (string name in path.Split('/')) {
      at = at._children.Find(child => child.Name == name && !child.IsDoomed);
      if (at is null) return null;
    }
    return at;
  }

  /// <summary>From now on the object equals null; its last hooks run at the end of the frame.</summary>
  public void Destroy() => World.Doom(this);

  /// <summary>Destroys the object after some game time.</summary>
  public void Destroy(double seconds) => World.Root.StartRoutine(DestroyLater(seconds), null);

  private IEnumerator DestroyLater(double seconds) {
    yield return Wait.Seconds(seconds);
    Destroy();
  }

  internal Routine StartRoutine(IEnumerator steps, Component? owner) {
    var routine = new Routine(this, owner, steps);
    (_routines ??= []).Add(routine);
    World.Begin(routine);
    return routine;
  }

  internal void StopRoutines(Component? owner) {
    if (_routines is null) return;
    foreach (var routine in _routines.ToArray())
      if (owner is null || ReferenceEquals(routine.Owner, owner)) routine.Stop();
  }

  internal void Forget(Routine routine) => _routines?.Remove(routine);

  /// <summary>Runs the creation hooks of a tree that a layout built, parents first, then the enable hooks of what is active.</summary>
  internal void Wake() {
    CreateAll();
    RefreshActivity();
  }

  private void CreateAll() {
    if (IsTemplate) return;
    _awake = true;
    for (int i = 0; i < _components.Count; i++) _components[i].Create();
    for (int i = 0; i < _children.Count; i++) _children[i].CreateAll();
  }

  internal void RefreshActivity() {
    bool active = _active && _awake && !IsDoomed && (Holder is { } holder ? holder.ActiveInTree : ReferenceEquals(this, World.Root));
    if (active == ActiveInTree) return;
    ActiveInTree = active;
    for (int i = 0; i < _components.Count; i++) _components[i].RefreshActivity();
    if (_children.Count == 0) return;
    foreach (var child in _children.ToArray()) child.RefreshActivity();
  }

  internal void Detach() {
    Holder?._children.Remove(this);
    Holder = null;
  }
}
