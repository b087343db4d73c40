using Morvane.Engine.Window;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage.Persistent;

/// <summary>A component that keeps one record of its own. It saves when the game ends or is left alone, and loads when it asks to.</summary>
public abstract class PersistentComponent<T> : Component where T : class {
  /// <summary>Without it, nothing is loaded or saved.</summary>
  public bool _Persistent;

  public bool Encrypt = true;

  /// <summary>
  /// The record's name. It is the cipher's key too, unless the settings give one: then it must have 16, 24, or 32 and more letters.
  /// </summary>
  public string _UniqueDataKey = "";

  private IPersistentService Service => field ??= ServiceLocator.TryGet<IPersistentService>() ?? new PreferencesPersistenceService();

  private string CipherKey => GameSettings.Current.CipherKey is { Length: > 0 } key ? key : _UniqueDataKey;

  protected abstract void OnLoaded(T loadeData);

  /// <summary>The record to store; null for none.</summary>
  protected abstract T? OnSave();

  protected bool Save() {
    if (!_Persistent) return false;
    try {
      if (OnSave() is not { } record) return false;
      string text = RecordJson.Write(record);
      Service.SetString(_UniqueDataKey, Encrypt ? Crypto.Encrypt(text, CipherKey) : text);
      return true;
    } catch (Exception error) {
      Log.Error($"Cannot parse to {_UniqueDataKey} Stack : {error}");
      return false;
    }
  }

  protected bool Load() {
    if (!_Persistent || !Service.HasKey(_UniqueDataKey)) return false;
    try {
      string text = Service.GetString(_UniqueDataKey);
      OnLoaded(RecordJson.Read<T>(Encrypt ? Crypto.Decrypt(text, CipherKey) : text));
      return true;
    } catch (Exception error) {
      Log.Error($"Cannot parse from {_UniqueDataKey} Stack : {error}");
      return false;
    }
  }

  protected virtual void OnApplicationQuit() => Save();

  protected virtual void OnApplicationPause(bool pauseStatus) {
    if (pauseStatus) Save();
  }

  protected override void OnCreate() {
    Application.Quitting += OnApplicationQuit;
    Desktop.FocusChanged.Add(OnFocusChanged);
  }

  protected override void OnDestroy() {
    Application.Quitting -= OnApplicationQuit;
    Desktop.FocusChanged.Remove(OnFocusChanged);
  }

  private void OnFocusChanged(bool hasFocus) => OnApplicationPause(!hasFocus);
}
