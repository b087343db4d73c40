/*
 * Keeps one instance per interface in a static table, and in a second one the callbacks for
 * interfaces that have no instance yet. RegisterInstance fills the first and then uses up the
 * matching callbacks; TryGet reads the first or queues in the second, and Get turns a miss into an
 * exception. The key is the interface named as T, not the class of the instance.
 */
namespace Morvane.Game.Foundation.Locator;

/// <summary>Brings a service and its users together by an interface, in whichever order they come.</summary>
public static class ServiceLocator {
  private static Dictionary<Type, ServiceSettings>? _registered;
  private static Dictionary<Type, List<Action<IService>>>? _waiting;

  private static Dictionary<Type, ServiceSettings> Registered => _registered ??= [];
  private static Dictionary<Type, List<Action<IService>>> Waiting => _waiting ??= [];

  /// <param name="overriden">Takes the place of another one, and keeps it against those that come without this.</param>
  public static void RegisterInstance<T>(T instance, bool overriden = false) where T : class, IService {
    Type type = typeof(T);
    if (instance is null) throw new ArgumentException($"Tried to register a null instance for type {type.Name}", nameof(instance));
    string attempt = $"Trying to register object {instance.GetType().Name} as type {type.Name}";
    if (!type.IsInterface) throw new InvalidOperationException($"{attempt}, but the type isn't an interface.");
    if (!overriden && Registered.TryGetValue(type, out var present)) {
      // A plain instance that comes after an overriding one is dropped without an error, and
      // waiting callbacks aren't run for it.
      if (present.OwerrideInstance) return;
      throw new InvalidOperationException($"{attempt}, but object {present.Instance} is already registered.");
    }
    // Stored before the callbacks run: one that asks for the same interface finds it, and doesn't
    // add to the list that is being walked.
    Registered[type] = new(instance, overriden);
    if (!Waiting.TryGetValue(type, out var waiting)) return;
    foreach (var onRegister in waiting) onRegister(instance);
    Waiting.Remove(type);
  }

  public static void UnregisterInstance<T>() where T : class, IService {
    // The indexer throws when nothing is registered under T.
    IService service = Registered[typeof(T)].Instance;
    // Removed first, so a lookup made from within Unregistered no longer finds the service.
    Registered.Remove(typeof(T));
    service.Unregistered();
  }

  public static T Get<T>() where T : class, IService =>
    TryGet<T>() ?? throw new InvalidOperationException($"Tried to retrieve a class of interface {typeof(T).Name}, but none is registered.");

  /// <param name="onRegister">When there is none yet: gets the first that comes.</param>
  public static T? TryGet<T>(Action<T>? onRegister = null) where T : class, IService {
    Type type = typeof(T);
    if (!type.IsInterface)
      throw new InvalidOperationException($"Trying to get an object of type {type.Name}, but the type isn't an interface.");
    if (Registered.TryGetValue(type, out var present)) return (T)present.Instance;
    if (onRegister is null) return null;
    Waiting.TryAdd(type, []);
    // The wrapper lets callbacks of different T share one list type; the cast holds because only
    // RegisterInstance<T> runs this entry.
    Waiting[type].Add(service => onRegister((T)service));
    return null;
  }

  private readonly record struct ServiceSettings(IService Instance, bool OwerrideInstance);
}
