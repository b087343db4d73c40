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

  /// <summary>The bets above those of the level that are open to a player with so many coins, rising. The last one may be dearer than most.</summary>
  public static List<long> GetSuperBets(int playerLevel, long currency, string slotDefinitionId) {
    Economy economy = AllDefinitions.Economy;
    long affordable = GetMaxBetByPlayerLevel(playerLevel, slotDefinitionId);
    var bets = new List<long>();
    if (playerLevel < economy.SUPERBET_UNLOCK_PLAYER_LEVEL) return bets;
    foreach (long bet in GetBetListConfig(slotDefinitionId)) {
      if (bet <= affordable) continue;
      if (currency / affordable < economy.SUPERBET_UNLOCK_CREDIT_MULTIPLIER) break;
      bets.Add(affordable = bet);
    }
    return bets;
  }

  private static BetsConfigVo Limits(int playerLevel, string slotDefinitionId) {
    var rows = AllDefinitions.Economy.GetBetsConfigList(slotDefinitionId);
    int row = rows.Count - 1;
    while (row > 0 && rows[row].Level > playerLevel) row--;
    return rows[row];
  }
}
