using Morvane.Game.Foundation.Locator;

namespace Morvane.Game.Foundation.Storage.Persistent;

/// <summary>Where a <see cref="PersistentComponent{T}"/> keeps its text.</summary>
public interface IPersistentService : IInitializableService {
  string GetString(string key);
  void SetString(string key, string value);
  bool HasKey(string uniqueDataKey);
}
