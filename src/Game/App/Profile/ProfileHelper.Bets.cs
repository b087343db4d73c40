using Morvane.Game.App.Device;
using Morvane.Game.Data;

namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  /// <summary>The bets of the open machine.</summary>
  public static readonly BetInfoVo BetInfo = new();

  /// <summary>The bet with which a machine begins: the last one, as far as the machine and the level allow it.</summary>
  public static long GetLastUsedBet(string slotDefinitionId) {
    BetInfo.BetListAll = GetBetListConfig(slotDefinitionId);
    BetInfo.BetListByLevel = GetAcutalBetListWithoutSuperBet(Profile.PlayerLevel, slotDefinitionId);
    BetInfo.MinBet = BetInfo.BetListByLevel[0];
    BetInfo.MaxBet = BetInfo.MaxSuperBet = BetInfo.BetListByLevel[^1];
    long bet = Math.Clamp(GameModel.Instance.GameState.CurrentSelectedBet, BetInfo.MinBet, BetInfo.MaxSuperBet);
    return BetInfo.BetListAll.Contains(bet) ? bet : BetInfo.MaxBet;
  }

  /// <summary>Every bet of a machine, rising.</summary>
  public static List<long> GetBetListConfig(string slotDefinitionId) =>
    [.. AllDefinitions.Economy.GetBetsConfigList(slotDefinitionId).SelectMany(row => new[] { row.MinBet, row.MaxBet }).Distinct().Order()];

  public static long GetMinBetByPlayerLevel(int playerLevel, string slotDefinitionId) => Limits(playerLevel, slotDefinitionId).MinBet;

  public static long GetMaxBetByPlayerLevel(int playerLevel, string slotDefinitionId) => Limits(playerLevel, slotDefinitionId).MaxBet;

  /// <summary>The bets that a level opens, rising.</summary>
  public static List<long> GetAcutalBetListWithoutSuperBet(int playerLevel, string slotDefinitionId) {
    BetsConfigVo limits = Limits(playerLevel, slotDefinitionId);
    return GetBetListConfig(slotDefinitionId).FindAll(bet => bet >= limits.MinBet && bet <= limits.MaxBet);
  }

  private static BetsConfigVo Limits(int playerLevel, string slotDefinitionId) {
    var rows = AllDefinitions.Economy.GetBetsConfigList(slotDefinitionId);
    BetsConfigVo limits = rows[0];
    foreach (BetsConfigVo row in rows)
      if (row.Level <= playerLevel) limits = row;
    return limits;
  }
}
