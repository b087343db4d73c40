namespace Morvane.Game.App.Profile;

/// <summary>The levels that the player has reached at once, and their reward.</summary>
public sealed class LevelUpVo {
  /// <summary>Every level reached, in order.</summary>
  public List<int> Levels = [];

  /// <summary>Coins for all these levels, to be shown. They are paid with <see cref="ProfileHelper.TakeLevelUpReward"/>.</summary>
  public long LevelUpReward;

  /// <summary>It took so few spins that a big celebration would only be in the way.</summary>
  public bool IsQuietLevelUp;
  public bool IsFirstLevelUpThisSession;

  /// <summary>Still to be shown; whoever shows it clears this.</summary>
  public bool IsLevelUp;

  public int FirstLevel => Levels.Count > 0 ? Levels[0] : 0;
  public int LastLevel => Levels.Count > 0 ? Levels[^1] : 0;
}
