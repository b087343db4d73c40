namespace Morvane.Game.App.Profile;

/// <summary>Levels that the player has reached at once.</summary>
public sealed class LevelUpVo(
  bool isLevelUp = false, List<int>? levels = null, int firstLevel = 0, int lastLevel = 0, long levelUpReward = 0, bool isQuietLevelUp = false,
  bool isFirstLevelUpThisSession = false
) {
  /// <summary>Every level reached, in order.</summary>
  public List<int> Levels = levels ?? [];
  public int FirstLevel = firstLevel, LastLevel = lastLevel;

  /// <summary>To be shown. What is still to be paid lies in the profile: see <see cref="ProfileHelper.TakeLevelUpReward"/>.</summary>
  public long LevelUpReward = levelUpReward;

  /// <summary>It took so few spins that a big celebration would only be in the way.</summary>
  public bool IsQuietLevelUp = isQuietLevelUp;
  public bool IsFirstLevelUpThisSession = isFirstLevelUpThisSession;

  /// <summary>Still to be shown; whoever shows it clears this.</summary>
  public bool IsLevelUp = isLevelUp;
}
