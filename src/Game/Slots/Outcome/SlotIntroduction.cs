using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>Great wins that every player is sure of: one on each of some levels, on the spin that completes half of the level.</summary>
public sealed class SlotIntroduction {
  private const int BigWin = 15, MegaWin = 30;

  private static SlotIntroduction? _instance;

  private readonly HashSet<int> _wonOn = [];

  public static SlotIntroduction Instance => _instance ??= new();

  /// <summary>The grid of the great win, when it is due on this spin.</summary>
  public WinPrototypeVo? GetPrototype(long bet, string prefabDataId) {
    float multiplier = GetMultiplier(bet, prefabDataId, UserModel.Instance.UserProfileVo);
    return multiplier > 0 ? WinPrototypes.Instance.GetRandomByWinMultiplier(multiplier, prefabDataId) : null;
  }

  /// <summary>What the great win pays, in bets, when it is due on this spin; otherwise 0.</summary>
  public float GetMultiplier(long bet, string prefabDataId, UserProfileVo player) {
    int level = player.PlayerLevel;
    int desired = AllDefinitions.PlayerRideOld.BIGWIN_LEVELS.Contains(level) ? BigWin : AllDefinitions.PlayerRideOld.MEGAWIN_LEVELS.Contains(level) ? MegaWin : 0;
    if (desired == 0 || _wonOn.Contains(level)) return 0;
    if (player.ExperienceCurrentLevel + ProfileHelper.GetRewardExperienceByBet(bet) < ProfileHelper.GetExperienceNeedForNextLevel(level) / 2) return 0;
    _wonOn.Add(level);
    return MathHelper.Nearest(WinPrototypes.Instance.SlotsData[prefabDataId].SlotStettings.WantedMulitpliers, desired);
  }
}
