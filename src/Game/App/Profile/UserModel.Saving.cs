using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Game.App.Profile;

public sealed partial class UserModel {
  public const string USER_PROFILE_VO_KEY = "UserProfileVo";
  private const double REFRESH_SAVE_TIME = 1;

  private double _untilSave = REFRESH_SAVE_TIME;
  private long _savedVersion;
  private bool _isDue, _wannaForceCloudSave;
  private Action? _onDisk;

  /// <summary>Saves every second what has changed, not only balances. Switched off while a machine is open, which saves after each spin.</summary>
  public bool AutoSave = true;

  /// <summary>The profile, as it is now, was handed to the disk.</summary>
  public static readonly Signal SignalWritten = new();

  /// <summary>Once a frame.</summary>
  public void Update() {
    if (!_isProfileInitialized) return;
    _untilSave -= Clock.UnscaledDelta;
    if (_untilSave <= 0 && AutoSave) SaveUserProfile(forceCloud: false);
    CloudDatabase.Update();
  }

  /// <summary>Marks the profile as changed, so that the next save writes it.</summary>
  public void SaveProfile() => UserProfileVo.Save();

  /// <summary>Has the profile written at the end of this update, if it has changed since the last time.</summary>
  /// <param name="forceCloud">Sends the copy for the cloud at once: something was won or bought.</param>
  /// <param name="onDisk">Called when the profile is on the disk: a moment later, or when a disk that fails works again.</param>
  public void SaveUserProfile(bool forceCloud, Action? onDisk = null) {
    if (!_isProfileInitialized) return;
    (_isDue, _wannaForceCloudSave) = (true, _wannaForceCloudSave || forceCloud);
    _onDisk += onDisk;
  }

  /// <summary>After each update, before it is drawn: one write holds all that it has changed.</summary>
  public void WriteWhatIsDue() {
    if (_isDue) WriteUserProfile(forceCloud: false);
  }

  /// <summary>Writes the profile without waiting for the end of the update: who plays is about to change. The disk works in the background.</summary>
  public void WriteUserProfile(bool forceCloud) {
    (_untilSave, _isDue) = (REFRESH_SAVE_TIME, false);
    if (!_isProfileInitialized) return;
    forceCloud |= _wannaForceCloudSave;
    if (_savedVersion < UserProfileVo.Version) {
      CloudDatabase.UserData record = GetUserDataForCloud();
      if (!IsLoggingIn) CloudDatabase.WriteUserData(forceCloud, record);
      SignalWritten.Dispatch();
    }
    if (forceCloud) CloudDatabase.SendAtOnce();
    _wannaForceCloudSave = false;
    // Each by itself: one that fails must not keep a purchase from being shown or confirmed.
    foreach (Action then in Delegate.EnumerateInvocationList(Once.Take(ref _onDisk))) SimpleLocalStorage.Store.WhenWritten(then);
  }

  /// <summary>Writes the profile on this PC, and makes the same text a copy for the cloud.</summary>
  public CloudDatabase.UserData GetUserDataForCloud() {
    _savedVersion = UserProfileVo.Version;
    return RecordOf(UserProfileVo, SimpleLocalStorage.Set(USER_PROFILE_VO_KEY, UserProfileVo));
  }

  /// <summary>The last save of a run.</summary>
  public void SaveForGood() {
    WriteUserProfile(forceCloud: true);
    if (_isProfileInitialized) SimpleLocalStorage.Store.KeepCopy();
    CloudDatabase.Flush();
  }

  private static CloudDatabase.UserData RecordOf(UserProfileVo profile, string text) =>
    new(profile.Version, text, profile.Progress.IsPayer) { Experience = profile.ExperienceTotal, LastDeed = profile.LastDeed };

  private void OnSoftCurrencyChangedListener(long valueChange, string currencyDispatcher, bool onlyRealCurrency, float animationTime) =>
    SaveSoon();

  private void OnExtraCurrencyChangedListener(int currencyId, double changeValue, double actualCurrency) => SaveSoon();

  // What was won, bought or given is on the disk before the player can look away. The cloud isn't troubled with every spin.
  private void SaveSoon() => SaveUserProfile(forceCloud: AutoSave);
}
