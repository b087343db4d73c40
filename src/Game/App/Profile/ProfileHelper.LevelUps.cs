using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  public static readonly Signal<LevelUpVo> SIGNAL_LEVEL_UP = new();

  /// <summary>The last level-up since the login; without levels before the first.</summary>
  public static LevelUpVo LastLevelUpInfo { get; internal set; } = new();

  public static int GetPlayerLevel() => Profile.PlayerLevel;

  /// <summary>The part of the current level that is done.</summary>
  public static float GetLevelProgress() => (float)Profile.ExperienceCurrentLevel / GetExperienceNeedForNextLevel(Profile.PlayerLevel);

  /// <summary>Adds experience and raises the player's level as far as it reaches. The reward is owed until it is taken.</summary>
  /// <param name="levelId">The machine that it was earned on: all count alike.</param>
  public static void AddExperience(long experience, string levelId = "") {
    Profile.ExperienceTotal += experience;
    Profile.ExperienceCurrentLevel += experience;
    Profile.Save(byPlayer: true);
    RecountLevelUp(experience);
  }

  /// <param name="lastExperience">What was added last: it tells how many spins the level has taken.</param>
  public static void RecountLevelUp(long lastExperience) {
    UserProfileVo profile = Profile;
    long need = GetExperienceNeedForNextLevel(profile.PlayerLevel);
    if (profile.ExperienceCurrentLevel >= need) {
      LevelUp(profile, isQuiet: lastExperience > 0 && need / lastExperience < AllDefinitions.Economy.LEVEL_UP_QUIET_MIN_SPINS);
      SIGNAL_LEVEL_UP.Dispatch(LastLevelUpInfo);
    }
    SIGNAL_USER_PROFILE_CHANGED.Dispatch();
  }

  /// <summary>The coins for all levels that were reached and not paid yet. Add them to the player's at once: the profile no longer owes them.</summary>
  public static long TakeLevelUpReward() {
    long reward = Profile.OwedLevelUpReward;
    Profile.OwedLevelUpReward = 0;
    return reward;
  }

  private static void LevelUp(UserProfileVo profile, bool isQuiet) {
    // One that wasn't shown yet is shown together with this one.
    LevelUpVo last = LastLevelUpInfo;
    LevelUpVo levelUp = last.IsLevelUp ? last : new() { IsFirstLevelUpThisSession = last.Levels.Count == 0, IsQuietLevelUp = true };
    var gained = GetExperienceInfo(profile.PlayerLevel, profile.ExperienceCurrentLevel);
    profile.ExperienceCurrentLevel -= gained._UsedExperince;
    while (profile.PlayerLevel < gained._MaxLevel) levelUp.Levels.Add(++profile.PlayerLevel);
    profile.OwedLevelUpReward += gained._RewardFromLevelUps;
    profile.Save();

    (levelUp.FirstLevel, levelUp.LastLevel) = (levelUp.Levels[0], levelUp.Levels[^1]);
    levelUp.LevelUpReward += gained._RewardFromLevelUps;
    levelUp.IsQuietLevelUp &= isQuiet;
    levelUp.IsLevelUp = true;
    LastLevelUpInfo = levelUp;
    LocalStorage.Save(profile.PlayerLevel, AllDefinitions.SOCIAL_LOGIN_SKIP_LEVEL_ID);
  }
}
