namespace Morvane.Game.App.Profile;

/// <summary>Levels that the player has reached at once. Their reward lies in the profile: see <see cref="ProfileHelper.TakeLevelUpReward"/>.</summary>
public sealed class LevelUpVo {
  /// <summary>Every level reached, in order.</summary>
  public List<int> Levels = [];

  /// <summary>It took so few spins that a big celebration would only be in the way.</summary>
  public bool IsQuietLevelUp;
  public bool IsFirstLevelUpThisSession;

  /// <summary>Still to be shown; whoever shows it clears this.</summary>
  public bool IsLevelUp;

  public int FirstLevel => Levels.Count > 0 ? Levels[0] : 0;
  public int LastLevel => Levels.Count > 0 ? Levels[^1] : 0;
}
