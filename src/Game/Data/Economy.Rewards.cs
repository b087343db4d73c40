/*
 * Builds the tables of advertisement rewards from fixed amounts and the server's configuration.
 * The properties are filled while an Economy is constructed, so the configuration must be there by
 * then, and later changes to it reach only ChestRewards, which reads it at each call.
 */
using Morvane.Game.Outside.Config;

using Intervals = System.Collections.Generic.IReadOnlyList<Morvane.Game.Data.LevelProgressIntervalVo>;

namespace Morvane.Game.Data;

// Rewards for watching advertisements.
public partial class Economy {
  private static readonly int[] GemsLevels = [1, 100, 150, 200, 300, 400, 500, 600, 700, 800, 900];

  public Intervals Offer3OptionsAdBonusRewards { get; } =
    ByLevel(80_000, 16_000, 32_000, 80_000, 160_000, 320_000, 480_000, 960_000, 1_600_000, 3_200_000);

  public Intervals ChestMysteryRewards { get; } = ByLevel(ServerConfig.AdChestMysteryRewards);

  public Intervals ShopAdBonusRewards { get; } = ByLevel(ServerConfig.ShopAdRewards);

  /// <summary>Gems by the player's level.</summary>
  public IReadOnlyList<ProbabilityItem<long>> ExtraCurrencyAdRewards { get; } = GemsByLevel(ServerConfig.ExtraCurrencyAdRewards);

  private static ServerConfingVO ServerConfig => ServerModel.Instance.CurrentServerConfig;

  /// <summary>What a chest pays; chests beyond the last one pay as much as that.</summary>
  public Intervals ChestRewards(int chestLevel) {
    // A negative level gets the first chest. The list needs at least one entry, as Clamp throws
    // when its upper bound is -1.
    var chests = ServerConfig.AdChestRewards;
    return ByLevel(chests[Math.Clamp(chestLevel, 0, chests.Count - 1)].Value);
  }

  /// <summary>
  /// Widens the amounts to long for the overload that scales them. A list shorter than LevelLimits
  /// throws; extra entries are ignored.
  /// </summary>
  private static Intervals ByLevel(List<int> increases) {
    var rows = new long[LevelLimits.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = increases[i];
    return ByLevel(rows);
  }

  private static ProbabilityItem<long>[] GemsByLevel(IReadOnlyList<int> gems) {
    var rows = new ProbabilityItem<long>[GemsLevels.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(GemsLevels[i], gems[i] * ECO);
    return rows;
  }
}
