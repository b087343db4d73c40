using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.Data;

public sealed partial class Economy {
  private readonly Dictionary<string, BetsConfigVo[]> _bets = new() {
    // The lowest bet, then the highest ones
    [SlotDefSocialJunior]            = ForAll(      1_000,       1_500,         2_500,         3_500,       5_000,       7_500,        10_000),
    [SlotDefSocialNovice]            = ForAll(     10_000,      15_000,        25_000,        35_000,      50_000,      75_000,       100_000),
    [SlotDefSocialVeteran]           = ForAll(    100_000,     150_000,       250_000,       350_000,     500_000,     750_000,     1_000_000),
    [SlotDefSocialExpert]            = ForAll(  1_000_000,   1_500_000,     2_500_000,     3_500_000,   5_000_000,   7_500_000,    10_000_000),
    [SlotDefSocialMaster]            = ForAll( 10_000_000,  15_000_000,    25_000_000,    35_000_000,  50_000_000,  75_000_000,   100_000_000),
    [SlotDefSocialGrandmaster]       = ForAll(100_000_000, 150_000_000,   250_000_000,   350_000_000, 500_000_000, 750_000_000, 1_000_000_000),
    [SlotDefAphrodite]               = ForAll(     10_000,      25_000,        50_000,       100_000),
    [SlotDefAphroditeMega]           = ForAll(  1_000_000,   2_500_000,     5_000_000,    10_000_000),
    [SlotDefAphroditeHuge]           = ForAll(100_000_000, 250_000_000,   500_000_000, 1_000_000_000),
    [SlotDefSizzlingJackpotSmallNew] = ForAll(     10_000,     100_000,     1_000_000),
    [SlotDefSizzlingJackpotBigNew]   = ForAll( 10_000_000, 100_000_000, 1_000_000_000),

    // From level, lowest and highest bet
    [SlotDefDefault] = [
      new(   1,        50 * ECO,             50 * ECO),
      new(   2,        50 * ECO,            100 * ECO),
      new(   3,        50 * ECO,            200 * ECO),
      new(   4,        50 * ECO,            500 * ECO),
      new(   5,        50 * ECO,          1_000 * ECO),
      new(   6,        50 * ECO,          2_000 * ECO),
      new(   7,        50 * ECO,          3_000 * ECO),
      new(   8,        50 * ECO,          4_000 * ECO),
      new(   9,        50 * ECO,          5_000 * ECO),
      new(  10,       100 * ECO,         10_000 * ECO),
      new(  12,       200 * ECO,         20_000 * ECO),
      new(  14,       200 * ECO,         30_000 * ECO),
      new(  16,       200 * ECO,         50_000 * ECO),
      new(  20,       500 * ECO,        100_000 * ECO),
      new(  25,       500 * ECO,        200_000 * ECO),
      new(  30,       500 * ECO,        300_000 * ECO),
      new(  40,       500 * ECO,        500_000 * ECO),
      new(  50,     1_000 * ECO,      1_000_000 * ECO),
      new(  60,     2_000 * ECO,      2_000_000 * ECO),
      new(  80,     5_000 * ECO,      5_000_000 * ECO),
      new( 100,    10_000 * ECO,     10_000_000 * ECO),
      new( 130,    20_000 * ECO,     20_000_000 * ECO),
      new( 160,    50_000 * ECO,     50_000_000 * ECO),
      new( 200,   100_000 * ECO,    100_000_000 * ECO),
      new( 300,   200_000 * ECO,    200_000_000 * ECO),
      new( 400,   500_000 * ECO,    500_000_000 * ECO),
      new( 500,   500_000 * ECO,  1_000_000_000 * ECO),
      new( 600,   500_000 * ECO,  2_000_000_000 * ECO),
      new( 800, 1_000_000 * ECO,  5_000_000_000 * ECO),
      new(1000, 2_000_000 * ECO, 10_000_000_000 * ECO),
    ],

    // From level, lowest and highest bet
    [SlotDefDevil] = [
      new(  1,     666_666,     66_666_666),
      new( 66,     999_999,     99_999_999),
      new( 99,   6_666_666,    666_666_666),
      new(166,   9_999_999,    999_999_999),
      new(366,  66_666_666,  6_666_666_666),
      new(466,  99_999_999,  9_999_999_999),
      new(666, 666_666_666, 66_666_666_666),
    ],

    // From level, lowest and highest bet
    [SlotDefAngelNew] = [
      new(   1,     25_000 * ECO,     2_500_000 * ECO),
      new(  50,     50_000 * ECO,     5_000_000 * ECO),
      new( 100,    100_000 * ECO,    10_000_000 * ECO),
      new( 150,    250_000 * ECO,    25_000_000 * ECO),
      new( 200,    500_000 * ECO,    50_000_000 * ECO),
      new( 300,  1_000_000 * ECO,   100_000_000 * ECO),
      new( 400,  2_500_000 * ECO,   250_000_000 * ECO),
      new( 500,  5_000_000 * ECO,   500_000_000 * ECO),
      new(1000, 10_000_000 * ECO, 1_000_000_000 * ECO),
    ],
  };

  /// <summary>The bets of a machine by the player's level. A machine without bets of its own has those of "default".</summary>
  public IReadOnlyList<BetsConfigVo> GetBetsConfigList(string slotDefinitionId) =>
    _bets.GetValueOrDefault(slotDefinitionId) ?? _bets[SlotDefDefault];

  private static BetsConfigVo[] ForAll(long minBet, params ReadOnlySpan<long> maxBets) {
    var rows = new BetsConfigVo[maxBets.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(1, minBet * ECO, maxBets[i] * ECO);
    return rows;
  }
}
