using Morvane.Game.Data;

namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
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
