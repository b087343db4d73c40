using Intervals = System.Collections.Generic.IReadOnlyList<Morvane.Game.Data.LevelProgressIntervalVo>;

namespace Morvane.Game.Data;

// Amounts that grow with the player's level, or with the status of the city.
public partial class Economy {
  private Intervals? _shop, _offers, _dealOfFun, _bestDealLimit, _piggyUnit, _incomeLevelUp, _incomeHourly;

  private static readonly int[] LevelLimits = [0, 75, 100, 150, 200, 300, 400, 550, 800, 1000];

  // Up to level                                               0      75     100      150      200      300      400        550        800       1000
  private static Intervals NewShop()          => ByLevel( 25_000,  5_000, 10_000,  25_000,  50_000, 100_000, 150_000,   300_000,   500_000, 1_000_000);
  private static Intervals NewOffers()        => ByLevel( 62_500, 12_500, 25_000,  62_500, 125_000, 250_000, 375_000,   750_000, 1_250_000, 2_500_000);
  private static Intervals NewDealOfFun()     => ByLevel(125_000, 25_000, 50_000, 125_000, 250_000, 500_000, 750_000, 1_500_000, 2_500_000, 5_000_000);
  private static Intervals NewBestDealLimit() => ByLevel( 25_000,  5_000, 10_000,  25_000,  50_000, 100_000, 150_000,   300_000,   500_000, 1_000_000);
  private static Intervals NewPiggyUnit()     => ByLevel( 25_000,  5_000, 10_000,  25_000,  50_000, 100_000, 150_000,   300_000,   500_000, 1_000_000);

  // Up to level, levels a step, coins a step
  private static Intervals NewIncomeLevelUp() => [
    new(   0,  1,       0 * ECO),
    new(  10,  1,      40 * ECO),
    new(  20,  2,     200 * ECO),
    new(  44,  3,     200 * ECO),
    new(  56,  4,   1_000 * ECO),
    new(  60,  4,   2_000 * ECO),
    new(  90,  5,   2_000 * ECO),
    new( 190, 10,  10_000 * ECO),
    new( 330, 10,  20_000 * ECO),
    new( 450, 20,  80_000 * ECO),
    new( 475, 25, 120_000 * ECO),
    new( 600, 25, 200_000 * ECO),
    new( 850, 50, 400_000 * ECO),
    new(1000, 50, 800_000 * ECO),
  ];

  // What each status of the city adds to the income of an hour
  private static Intervals NewIncomeHourly() => ByStatus([
       25_000,     12_500,     12_500,     50_000,      50_000,
       50_000,    200_000,    100_000,    100_000,     400_000,
      200_000,    200_000,  1_100_000,    500_000,     500_000,
    2_500_000,  2_000_000,  2_000_000, 10_000_000,   5_000_000,
    5_000_000, 30_000_000, 30_000_000, 60_000_000, 100_000_000,
  ]);

  /// <summary>What a pack of the coin shop is a multiple of.</summary>
  public virtual Intervals GetShopProgressIntervals(bool forceRegen = false) =>
    Kept(ref _shop, NewShop, forceRegen);

  /// <summary>What the offers with a choice of packs are a multiple of.</summary>
  public virtual Intervals GetOfferProgressIntervals(bool forceRegen = false) =>
    Kept(ref _offers, NewOffers, forceRegen);

  /// <summary>What the other special offers are a multiple of.</summary>
  public virtual Intervals GetDealOfFunProgressIntervals(bool forceRegen = false) =>
    Kept(ref _dealOfFun, NewDealOfFun, forceRegen);

  /// <summary>The unit in which the best deals measure the player's highest balance.</summary>
  public virtual Intervals GeBestDealCreditsLimitIntervals(bool forceRegen = false) =>
    Kept(ref _bestDealLimit, NewBestDealLimit, forceRegen);

  /// <summary>The unit in which the piggy bank measures what it holds.</summary>
  public virtual Intervals GetPiggyLevelIntervals(bool forceRegen = false) =>
    Kept(ref _piggyUnit, NewPiggyUnit, forceRegen);

  /// <summary>The reward for reaching a level.</summary>
  public virtual Intervals GetIncomeLevelUpProgressIntervals(bool forceRegen = false) =>
    Kept(ref _incomeLevelUp, NewIncomeLevelUp, forceRegen);

  /// <summary>The income of an hour by the status of the city.</summary>
  public virtual Intervals GetIncomeHourlyProgressIntervals(bool forceRegen = false) =>
    Kept(ref _incomeHourly, NewIncomeHourly, forceRegen);

  private static Intervals ByLevel(params ReadOnlySpan<long> increases) {
    var rows = new LevelProgressIntervalVo[LevelLimits.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(LevelLimits[i], i == 0 ? 1 : 25, increases[i] * ECO);
    return rows;
  }

  private static Intervals ByStatus(ReadOnlySpan<long> increases) {
    var rows = new LevelProgressIntervalVo[increases.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(i + 1, 1, increases[i] * ECO);
    return rows;
  }
}
