/*
 * Hands its calls on to the preferences that the whole game shares, so it has no state of its own
 * to prepare.
 */
using Morvane.Game.Foundation.Locator;

namespace Morvane.Game.Foundation.Storage.Persistent;

/// <summary>Keeps texts in the preferences.</summary>
public sealed class PreferencesPersistenceService : IPersistentService {
  public void Init() { }

  public void RegisterMe() => ServiceLocator.RegisterInstance<IPersistentService>(this);

  /// <summary>
  /// A missing key reads as an empty text; HasKey tells the two apart.
  /// </summary>
  public string GetString(string key) => SimpleLocalStorage.Store.Get(key) ?? "";

  public void SetString(string key, string value) => SimpleLocalStorage.Store.Set(key, value);

  public bool HasKey(string uniqueDataKey) => SimpleLocalStorage.Exists(uniqueDataKey);
}
