using Morvane.Engine.Time;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.App.Profile;

public sealed partial class UserModel {
  public const string USER_PROFILE_VO_KEY = "UserProfileVo";
  private const double REFRESH_SAVE_TIME = 1;

  private double _untilSave = REFRESH_SAVE_TIME;
  private long _savedVersion;

  /// <summary>Saves every second what has changed. Switched off while a machine is open, which saves after each spin.</summary>
  public bool AutoSave = true;

  /// <summary>Once a frame.</summary>
  public void Update() {
    _untilSave -= Clock.UnscaledDelta;
    if (_untilSave <= 0 && AutoSave) SaveUserProfile();
  }

  /// <summary>Writes the profile if it has changed since the last time. The disk works in the background.</summary>
  public void SaveUserProfile() {
    _untilSave = REFRESH_SAVE_TIME;
    if (!_isProfileInitialized || _savedVersion >= UserProfileVo.Version) return;
    SimpleLocalStorage.Set(USER_PROFILE_VO_KEY, UserProfileVo);
    _savedVersion = UserProfileVo.Version;
  }
}
