using System.Reflection;
using Morvane.Engine.Motion;
using Morvane.Engine.Time;

namespace Morvane.Engine.Scene;

/// <summary>
/// The running scene and the order of its frame: input, work of other threads, first-frame hooks, per-frame hooks, routines,
/// call-backs, per-frame lists, tweens, the first hooks of what has come meanwhile, and last the end of what was destroyed.
/// </summary>
public static partial class World {
  private static readonly List<Component?> PerFrame = [];
  private static readonly List<Component> Beginners = [];
  private static readonly List<Component> Starting = [];
  private static readonly List<Routine> Routines = [];
  private static readonly List<Perishable> Doomed = [];
  private static readonly Dictionary<Type, bool> HasFrameHook = [];

  /// <summary>Holds everything that has no parent.</summary>
  internal static SceneObject Root = null!;

  /// <summary>The game's time-outs and frame call-backs; they come after the routines.</summary>
  public static Action? CallBacks;

  /// <summary>The game's ordered lists of per-frame work; they come after the call-backs, before the tweens.</summary>
  public static Action? FrameLists;

  /// <summary>Starts an empty scene. With a date the clocks are stepped by the updates alone and background work is waited for.</summary>
  public static void Start(DateTime? steppedFrom = null) {
    Clock.Reset(steppedFrom);
    Background.Waits = steppedFrom != null;
    Background.Forget();
    MainThread.Install();
    Tweens.Forget();
    Input.Pointer.Forget();
    PerFrame.Clear();
    Beginners.Clear();
    Routines.Clear();
    Doomed.Clear();
    CallBacks = FrameLists = null;
    Root = new SceneObject("Scene", awake: true) { IsOrderRoot = true };
    Root.RefreshActivity();
  }

  /// <summary>Destroys everything, with its last hooks, and also what these create.</summary>
  public static void Stop() {
    do {
      foreach (var child in Root.ChildList) Doom(child);
      BuryDoomed();
    } while (Root.ChildList.Exists(child => !child.IsDoomed));
    Window.Desktop.Forget();
    Start(DateTime.UnixEpoch);
  }

  public static void Update() {
    Clock.Advance();
    Input.Pointer.Update();
    Background.BringHome();
    MainThread.RunQueued();
    RunFirstFrames();
    RunFrames();
    RunRoutines();
    if (CallBacks is not null) Faults.Guard("call-backs", CallBacks);
    if (FrameLists is not null) Faults.Guard("frame lists", FrameLists);
    Tweens.Update();
    // Nothing is drawn before its first-frame hook, nor between a popup's end and what its answer brings.
    MainThread.RunQueued();
    RunFirstFrames();
    BuryDoomed();
    Background.WaitForAll();
  }

  /// <summary>The components of a kind on all active objects. It searches the whole scene.</summary>
  public static List<T> FindAll<T>() where T : class => Root.AllInChildren<T>();

  /// <summary>The first active object of the whole scene that fits.</summary>
  public static SceneObject? Find(Predicate<SceneObject> fits) => FindBelow(Root, fits);

  private static SceneObject? FindBelow(SceneObject holder, Predicate<SceneObject> fits) {
    foreach (var child in holder.ChildList)
      if (child.ActiveInTree && (fits(child) ? child : FindBelow(child, fits)) is { } found) return found;
    return null;
  }

  internal static void Begin(Routine routine) {
    Routines.Add(routine);
    routine.Step();
  }

  internal static void Enlist(Component component) {
    if (!component.HasStarted) Beginners.Add(component);
    if (!HasFrameHook.TryGetValue(component.GetType(), out bool has)) {
      var hook = component.GetType()
        .GetMethod(nameof(Component.OnFrame), BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, []);
      HasFrameHook[component.GetType()] = has = hook!.DeclaringType != typeof(Component);
    }
    if (!has) return;
    component.FrameSlot = PerFrame.Count;
    PerFrame.Add(component);
  }

  internal static void Delist(Component component) {
    if (component.FrameSlot < 0) return;
    PerFrame[component.FrameSlot] = null;
    component.FrameSlot = -1;
  }

  internal static void Doom(Component component) {
    if (component.IsDoomed) return;
    component.IsDoomed = true;
    Doomed.Add(component);
  }

  internal static void Doom(SceneObject thing) {
    if (thing.IsDoomed) return;
    DoomTree(thing);
    Doomed.Add(thing);
  }

  private static void DoomTree(SceneObject thing) {
    thing.IsDoomed = true;
    foreach (var component in thing.ComponentList) component.IsDoomed = true;
    foreach (var child in thing.ChildList) DoomTree(child);
  }

  internal static void Guard(Component component, Action<Component> hook, string name) {
    try { hook(component); }
    catch (Exception error) { Faults.Report(error, $"{component.GetType().Name}.{name} of '{component.Object.Name}'"); }
  }

  private static void RunFirstFrames() {
    if (Beginners.Count == 0) return;
    Starting.AddRange(Beginners);
    Beginners.Clear();
    foreach (var component in Starting) {
      if (component.HasStarted || !component.IsOn || component.IsDoomed) continue;
      component.HasStarted = true;
      Guard(component, static beginner => beginner.OnFirstFrame(), nameof(Component.OnFirstFrame));
    }
    Starting.Clear();
  }

  private static void RunFrames() {
    int count = PerFrame.Count, kept = 0;
    for (int i = 0; i < count; i++) {
      var component = PerFrame[i];
      if (component is null || component.IsDoomed || !component.HasStarted) continue;
      Guard(component, static running => running.OnFrame(), nameof(Component.OnFrame));
    }
    for (int i = 0; i < PerFrame.Count; i++) {
      if (PerFrame[i] is not { } component) continue;
      component.FrameSlot = kept;
      PerFrame[kept++] = component;
    }
    PerFrame.RemoveRange(kept, PerFrame.Count - kept);
  }

  private static void RunRoutines() {
    int count = Routines.Count;
    for (int i = 0; i < count; i++) if (!Routines[i].IsDone) Routines[i].Advance();
    Routines.RemoveAll(static routine => routine.IsDone);
  }

  private static void BuryDoomed() {
    for (int i = 0; i < Doomed.Count; i++) {
      if (Doomed[i] is Component component) {
        Bury(component);
        component.Object.ComponentList.Remove(component);
      } else if (Doomed[i] is SceneObject thing) {
        Bury(thing);
        thing.Detach();
      }
    }
    Doomed.Clear();
  }

  private static void Bury(SceneObject thing) {
    thing.RefreshActivity();
    foreach (var component in thing.ComponentList.ToArray()) Bury(component);
    foreach (var child in thing.ChildList.ToArray()) Bury(child);
    thing.StopRoutines(null);
  }

  private static void Bury(Component component) {
    component.RefreshActivity();
    if (!component.IsCreated) return;
    component.IsCreated = false;
    Guard(component, static dead => dead.OnDestroy(), nameof(Component.OnDestroy));
    component.Object.StopRoutines(component);
  }
}
