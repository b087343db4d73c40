using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>Great wins that every player is sure of: one on each of some levels, on the spin that completes half of the level.</summary>
public sealed class SlotIntroduction {
  private const int BigWin = 15, MegaWin = 30;

  private static SlotIntroduction? _instance;

  /// <summary>By level: the experience from which its win comes. It is struck out when it was given.</summary>
  public readonly Dictionary<int, long> BIGWIN_LEVEL_EXPERIENCE_LIST = [], MEGAWIN_LEVEL_EXPERIENCE_LIST = [],
    FEATURE_GAME_LEVEL_EXPERIENCE_LIST = [];

  public SlotIntroduction() => GenerateTutorialWinExperiences();

  public static SlotIntroduction Instance => _instance ??= new();

  /// <summary>The grid of the great win, when it is due on this spin.</summary>
  /// <param name="player">A simulated player; none for the one who plays.</param>
  public WinPrototypeVo? GetPrototype(long bet, string prefabDataId, UserProfileVo? player = null) {
    player ??= UserModel.Instance.UserProfileVo;
    return GetOnBoardingWin(BIGWIN_LEVEL_EXPERIENCE_LIST, prefabDataId, bet, BigWin, player)
      ?? GetOnBoardingWin(MEGAWIN_LEVEL_EXPERIENCE_LIST, prefabDataId, bet, MegaWin, player)
      ?? GetOnBoardingWin(FEATURE_GAME_LEVEL_EXPERIENCE_LIST, prefabDataId, bet, Markers.FeatureStart, player);
  }

  /// <summary>A grid of the machine's win that is nearest to the wish.</summary>
  public static WinPrototypeVo? GetWinPrototypeByLevelPrefabId(string prefabDataId, float desiredMultiplier) {
    if (desiredMultiplier < 0) return GetFeatureGamePrototypeByLevelPrefabId(prefabDataId);
    var offered = WinPrototypes.Instance.GetWantedMultipliers(prefabDataId);
    float nearest = offered.Count > 0 ? MathHelper.Nearest(offered, desiredMultiplier) : Markers.FeatureStart;
    return WinPrototypes.Instance.GetRandomByWinMultiplier(nearest, prefabDataId);
  }

  /// <summary>The books start their free spins, some machines without a feature pay a great win instead, and all others lose.</summary>
  public static WinPrototypeVo? GetFeatureGamePrototypeByLevelPrefabId(string prefabDataId) {
    int multiplier = prefabDataId switch {
      "Books" or "Books6" => Markers.FeatureStart,
      "Sizzling" => 100,
      "JokerPlus2New" or "Multiplay81" => 60,
      _ => prefabDataId.StartsWith("Social") && prefabDataId.Contains('/') ? 60 : 0,
    };
    return WinPrototypes.Instance.GetPrototype(multiplier, prefabDataId);
  }

  private void GenerateTutorialWinExperiences() {
    PlayerRideOld table = AllDefinitions.PlayerRideOld;
    Fill(BIGWIN_LEVEL_EXPERIENCE_LIST, table.BIGWIN_LEVELS);
    Fill(MEGAWIN_LEVEL_EXPERIENCE_LIST, table.MEGAWIN_LEVELS);
    Fill(FEATURE_GAME_LEVEL_EXPERIENCE_LIST, table.FEATURE_GAME_LEVELS);

    static void Fill(Dictionary<int, long> list, int[] levels) {
      foreach (int level in levels) list[level] = ProfileHelper.GetExperienceNeedForNextLevel(level) / 2;
    }
  }

  private static WinPrototypeVo? GetOnBoardingWin(
    Dictionary<int, long> levelExperiences, string prefabDataId, long bet, int desriedMultiplier, UserProfileVo player
  ) {
    if (!levelExperiences.TryGetValue(player.PlayerLevel, out long threshold)) return null;
    if (player.ExperienceCurrentLevel + ProfileHelper.GetRewardExperienceByBet(bet) < threshold) return null;
    levelExperiences.Remove(player.PlayerLevel);
    return GetWinPrototypeByLevelPrefabId(prefabDataId, desriedMultiplier);
  }
}
