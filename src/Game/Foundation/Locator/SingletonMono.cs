using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Locator;

/// <summary>A component of which there is one: it is found or made when it is first asked for, and never again once it has ended.</summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>, new() {
  public static T? Instance {
    get {
      var state = Singletons.Of(typeof(T));
      lock (state) {
        if (state.IsShuttingDown) {
          Log.Warning($"[Singleton] Instance '{typeof(T).FullName}' already destroyed. Returning null.");
          return null;
        }
        if (state.Singleton == null)
          state.Singleton = World.FindAll<T>() is [var found, ..] ? found : new SceneObject($"{typeof(T).FullName} (Singleton)").Add<T>();
        return (T)state.Singleton;
      }
    }
  }

  public static bool IsInstanceValid() => Singletons.Of(typeof(T)).Singleton != null;

  protected override void OnDestroy() => Singletons.Of(typeof(T)).IsShuttingDown = true;
}

/// <summary>Apart from the generic class, whose static fields would outlive a run of the game.</summary>
internal sealed class Singletons {
  private static System.Collections.Concurrent.ConcurrentDictionary<Type, Singletons>? _all;

  public Component? Singleton;
  public bool IsShuttingDown;

  public static Singletons Of(Type type) => LazyInitializer.EnsureInitialized(ref _all).GetOrAdd(type, _ => new());
}
