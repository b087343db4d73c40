/*
 * Holds the bets of the machines and hands out the list for one machine. NewBets builds the whole
 * table through two helpers: Rows for bets that change with the player's level, ForAll for
 * machines that offer the same bets from level 1 on. GetBetsConfigList gets the table through Kept
 * and looks the machine up in it. It returns the full list, so picking the rows that fit a
 * player's level is left to the caller.
 */
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.Data;

public partial class Economy {
  /// <summary>
  /// Belongs to the instance: the new Economy that BuildTables makes at login starts with null here
  /// and so gets a table of its own.
  /// </summary>
  private Dictionary<string, BetsConfigVo[]>? _bets;

  /// <summary>
  /// Amounts are multiplied by their unit while the table is built, not when it is read. A key
  /// written twice would not fail: the later entry would silently replace the earlier.
  /// </summary>
  private static Dictionary<string, BetsConfigVo[]> NewBets() => new() {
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
    [SlotDefDefault] = Rows(ECO, [
         1,        50,             50,
         2,        50,            100,
         3,        50,            200,
         4,        50,            500,
         5,        50,          1_000,
         6,        50,          2_000,
         7,        50,          3_000,
         8,        50,          4_000,
         9,        50,          5_000,
        10,       100,         10_000,
        12,       200,         20_000,
        14,       200,         30_000,
        16,       200,         50_000,
        20,       500,        100_000,
        25,       500,        200_000,
        30,       500,        300_000,
        40,       500,        500_000,
        50,     1_000,      1_000_000,
        60,     2_000,      2_000_000,
        80,     5_000,      5_000_000,
       100,    10_000,     10_000_000,
       130,    20_000,     20_000_000,
       160,    50_000,     50_000_000,
       200,   100_000,    100_000_000,
       300,   200_000,    200_000_000,
       400,   500_000,    500_000_000,
       500,   500_000,  1_000_000_000,
       600,   500_000,  2_000_000_000,
       800, 1_000_000,  5_000_000_000,
      1000, 2_000_000, 10_000_000_000,
    ]),

    // From level, lowest and highest bet
    [SlotDefDevil] = Rows(1, [
        1,     666_666,     66_666_666,
       66,     999_999,     99_999_999,
       99,   6_666_666,    666_666_666,
      166,   9_999_999,    999_999_999,
      366,  66_666_666,  6_666_666_666,
      466,  99_999_999,  9_999_999_999,
      666, 666_666_666, 66_666_666_666,
    ]),

    // From level, lowest and highest bet
    [SlotDefAngelNew] = Rows(ECO, [
         1,     25_000,     2_500_000,
        50,     50_000,     5_000_000,
       100,    100_000,    10_000_000,
       150,    250_000,    25_000_000,
       200,    500_000,    50_000_000,
       300,  1_000_000,   100_000_000,
       400,  2_500_000,   250_000_000,
       500,  5_000_000,   500_000_000,
      1000, 10_000_000, 1_000_000_000,
    ]),
  };

  /// <summary>The bets of a machine by the player's level. A machine without bets of its own has those of "default".</summary>
  public virtual IReadOnlyList<BetsConfigVo> GetBetsConfigList(string slotDefinitionId, bool forceRegen = false) {
    // The field goes in by reference, so that the built table can be stored in it; forceRegen is
    // passed on to ask for a new one.
    var bets = Kept(ref _bets, NewBets, forceRegen);
    // The "default" entry must stay in the table, or an unknown machine would throw here. The
    // array is the table's own and its rows can be written to, so a caller that changes one
    // changes it for whoever reads this table next.
    return bets.GetValueOrDefault(slotDefinitionId) ?? bets[SlotDefDefault];
  }

  /// <summary>
  /// Reads the numbers in threes: level, lowest bet, highest bet. Only the bets are multiplied by
  /// the unit; a unit of 1 keeps them as written. In the default list the second row comes from
  /// numbers 3 to 5, so 2, 50, 100 becomes level 2 with 50 * ECO and 100 * ECO.
  /// </summary>
  private static BetsConfigVo[] Rows(long unit, ReadOnlySpan<long> numbers) {
    // Whole division drops an incomplete last row without an error: 7 numbers would give 2 rows.
    var rows = new BetsConfigVo[numbers.Length / 3];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(numbers[3 * i], numbers[3 * i + 1] * unit, numbers[3 * i + 2] * unit);
    return rows;
  }

  /// <summary>
  /// Makes one row for each highest bet, all with level 1 and the same lowest bet. Thus 10_000,
  /// 100_000, 1_000_000 gives two rows, both from 10_000 * ECO, up to 100_000 * ECO and 1_000_000 *
  /// ECO. Without a highest bet the list would be empty, and the fallback to "default" would not
  /// step in, as it answers only to a missing entry.
  /// </summary>
  private static BetsConfigVo[] ForAll(long minBet, params ReadOnlySpan<long> maxBets) {
    var rows = new BetsConfigVo[maxBets.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(1, minBet * ECO, maxBets[i] * ECO);
    return rows;
  }
}
