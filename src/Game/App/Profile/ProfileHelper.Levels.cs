using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.App.Profile;

// What the tables say about levels, whoever plays.
public static partial class ProfileHelper {
  /// <summary>Every coin that is bet is a point of experience.</summary>
  public static long GetRewardExperienceByBet(long bet) => bet;

  /// <summary>The experience that completes a level.</summary>
  public static long GetExperienceNeedForNextLevel(int currentPlayerLevel) =>
    ExperienceNeed(Math.Clamp(currentPlayerLevel, 1, AllDefinitions.Economy.MAX_PLAYER_LEVEL_DEFINED));

  /// <summary>The coins for reaching a level.</summary>
  public static long GetLevelUpRewardByPlayerLevel(int playerLevel) =>
    LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(playerLevel, AllDefinitions.Economy.GetIncomeLevelUpProgressIntervals());

  /// <summary>Where this much experience would lead from the start of a level. Changes nothing.</summary>
  public static ExperienceInfo GetExperienceInfo(int playerLevel, long currenctExperience) {
    int level = playerLevel;
    long used = 0, reward = 0;
    for (long need = GetExperienceNeedForNextLevel(level); currenctExperience - used >= need; need = GetExperienceNeedForNextLevel(level)) {
      used += need;
      reward += GetLevelUpRewardByPlayerLevel(++level);
    }
    return new(level - playerLevel, level, reward, used);
  }

  /// <summary>Lists what every level needs, for the tester's console.</summary>
  public static void TestLog() {
    for (int level = 0; level <= AllDefinitions.Economy.MAX_PLAYER_LEVEL_DEFINED; level++) Log.Debug($"level {level} exp:{ExperienceNeed(level)}");
  }

  private static long ExperienceNeed(int level) {
    Economy economy = AllDefinitions.Economy;
    double growth = Math.Pow(economy.EXP_BASE, Math.Log10((double)level / economy.LEVEL_POINT));
    long need = (long)(economy.EXP_OFFSET + (economy.EXP_POINT - economy.EXP_OFFSET) * growth);
    foreach (LevelExpDefinition row in economy.GetLevelExperienceOverrideList())
      if (row.Level == level) need = row.ExperienceNeeded;
    return need;
  }
}

/// <summary>What an amount of experience brings: levels gained, the level reached, its coins, and the experience that took.</summary>
public readonly record struct ExperienceInfo(int _Levels, int _MaxLevel, long _RewardFromLevelUps, long _UsedExperince);
