/*
 * Lists, for each machine, the wins in bets and how many outcomes out of a total fall on each.
 * Every method hands Tables the total, one row of multipliers and several named rows of counts.
 * Counts belong to multipliers by position, so adding or removing a win means changing every row
 * of that machine at the same place. A count of 0 keeps the column but gives that win no outcomes.
 * An entry of -1 is no payout: SlotIntroduction treats a wish below 0 as one for the feature.
 */
namespace Morvane.Game.Slots.Outcome;

// The tables themselves: what can be won on each machine, and how many of all outcomes win it.
public sealed partial class WinExpectationVo {
  /// <summary>
  /// The normal counts add up to 20405, so about 20.4% of outcomes win. Both rows agree up to 10
  /// bets; the loose one thins out from 12 and has nothing above 100.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsSizzling() => Tables(100000,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 16, 20, 24, 28, 32, 40, 44, 48, 50, 52, 56, 60, 80, 100, 140, 160, 180, 200, 1000],
    (WIN_EXPECTATION_BRAIN_NORMAL, [4000, 4000, 3000, 2500, 2200, 1200, 400, 300, 250, 250, 250, 250, 300, 200, 200, 200, 150, 150, 120, 100,
      70, 70, 50, 50, 50, 30, 20, 20, 20, 5]),
    (WIN_EXPECTATION_BRAIN_LOOSE,
      [4000, 4000, 3000, 2500, 2200, 1200, 400, 300, 250, 250, 100, 20, 60, 60, 10, 10, 10, 6, 6, 6, 6, 6, 6, 6, 6, 0, 0, 0, 0, 0]));

  /// <summary>
  /// The -1 column falls from 1350 to 100 in the loose row, from about 1 in 74 outcomes to 1 in
  /// 1000. Wins of 200 and 500 are left out there.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsBooks() => Tables(100000,
    [0.5f, 1, 1.5f, 2, 2.5f, 3, 4, 10, 15, 20, 40, 50, 75, 100, 200, 500, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL, [4000, 4000, 4000, 4000, 4000, 1000, 750, 500, 150, 100, 100, 100, 100, 20, 10, 10, 1350]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [4000, 4000, 4000, 4000, 4000, 1000, 750, 500, 150, 100, 50, 40, 40, 10, 0, 0, 100]));

  /// <summary>
  /// The rows differ only from 50 bets up: 100 becomes 30 for 50 and 100, 10 becomes 0 for 250 and
  /// 750, and the last column falls to 100.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsBooks6() => Tables(100000,
    [0.25f, 0.5f, 0.75f, 1, 1.25f, 1.5f, 2, 2.5f, 3, 4, 5, 5.75f, 7.5f, 10, 12, 15, 17.5f, 20, 25, 37.5f, 50, 100, 250, 750, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [3000, 3500, 2500, 2500, 2200, 4000, 3000, 1500, 600, 400, 400, 250, 200, 100, 100, 100, 100, 100, 100, 100, 100, 100, 10, 10, 1350]),
    (WIN_EXPECTATION_BRAIN_LOOSE,
      [3000, 3500, 2500, 2500, 2200, 4000, 3000, 1500, 600, 400, 400, 250, 200, 100, 100, 100, 100, 100, 100, 100, 30, 30, 0, 0, 100]));

  /// <summary>
  /// The loose row isn't lower everywhere: a win of 10 has 500 outcomes against 300. From 12 up it
  /// is cut hard, and it ends at 80 bets.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsSizzling6() => Tables(100000,
    [0.25f, 0.5f, 0.75f, 1, 1.25f, 1.5f, 2, 2.5f, 3, 4, 5, 5.75f, 7.5f, 10, 12, 12.5f, 15, 17.5f, 20, 25, 30, 37.5f, 40, 50, 60, 80, 150,
      300, 1500],
    (WIN_EXPECTATION_BRAIN_NORMAL, [1000, 1000, 1000, 2500, 2200, 3000, 3000, 2000, 2000, 2000, 2000, 500, 500, 300, 300, 300, 300, 200, 500,
      300, 300, 250, 200, 50, 50, 50, 50, 20, 8]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [
      1000, 1000, 1000, 2500, 2200, 3000, 3000, 2000, 2000, 2000, 2000, 500, 500, 500, 100, 20, 20, 20, 100, 20, 20, 20, 8, 8, 6, 6, 0, 0, 0,
    ]));

  /// <summary>
  /// There is no -1 column; SlotIntroduction answers a feature wish on Multiplay81 with a win of
  /// 60, which is listed here. The loose row cuts a win of 20 from 500 outcomes to 20.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsMultiplay81() => Tables(100000,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25, 30, 35, 40, 60, 80, 100, 150, 250, 500],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [5500, 3500, 3500, 2200, 1400, 1200, 400, 400, 300, 300, 300, 500, 500, 300, 200, 100, 100, 100, 100, 50, 30, 20]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [5500, 3500, 3500, 2200, 1400, 1200, 400, 400, 300, 200, 200, 20, 10, 10, 10, 20, 8, 8, 8, 0, 0, 0]));

  /// <summary>
  /// Loose pays slightly more often, 23800 outcomes against 23150 without the -1 column, but in
  /// smaller wins: each one up to 2 bets has 4000 instead of 2500.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsTigers() => Tables(100000,
    [0.5f, 1, 1.5f, 2, 3, 4, 5, 6, 9, 10, 12, 15, 20, 40, 60, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL, [2500, 2500, 2500, 2500, 2500, 2500, 1500, 1500, 1500, 800, 800, 800, 500, 500, 250, 800]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [4000, 4000, 4000, 4000, 3000, 2000, 1000, 1000, 300, 200, 100, 50, 50, 50, 50, 100]));

  /// <summary>
  /// This machine has neither a normal nor a loose row, so its rows must be asked for by the
  /// jackpot and feature names. Major and grand hold equal counts under separate names; a change to
  /// one doesn't reach the other.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsSizzlingJackpot() => Tables(100000,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25, 30, 40, 50, 60, 100, 200],
    (WIN_EXPECTATION_BRAIN_JACKPOT_MINOR, [3500, 3500, 3000, 3000, 400, 200, 200, 200, 200, 220, 300, 300, 200, 160, 80, 80, 30, 20, 10]),
    (WIN_EXPECTATION_BRAIN_JACKPOT_MAJOR, [3500, 3500, 3000, 3000, 400, 200, 200, 200, 200, 220, 300, 280, 180, 140, 80, 70, 30, 10, 0]),
    (WIN_EXPECTATION_BRAIN_JACKPOT_GRAND, [3500, 3500, 3000, 3000, 400, 200, 200, 200, 200, 220, 300, 280, 180, 140, 80, 70, 30, 10, 0]),
    (WIN_EXPECTATION_BRAIN_FEATURE_GAME, [4000, 4000, 4000, 4000, 580, 300, 300, 400, 300, 350, 300, 800, 300, 200, 100, 40, 30, 20, 0]));

  /// <summary>
  /// Both rows are the same up to 10 bets. At 15 the loose one falls from 350 outcomes to 20, and
  /// it ends at 100 bets.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsSocial() => Tables(100000,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25, 30, 35, 40, 60, 80, 100, 150, 250, 500],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [5500, 3500, 3500, 2000, 1400, 1100, 400, 400, 400, 400, 350, 450, 250, 250, 200, 200, 200, 100, 100, 50, 30, 20]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [5500, 3500, 3500, 2000, 1400, 1100, 400, 400, 400, 400, 20, 20, 20, 20, 20, 8, 8, 10, 10, 0, 0, 0]));

  /// <summary>
  /// The total is 10000 here, so a count of 300 is 3%, the same share as 3000 in a table of 100000.
  /// Both rows hold equal counts.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsAngel() => Tables(10000,
    [1, 2, 3, 4, 5, 6, 8, 10, 12, 15, 16, 20, 24, 25, 40, 50, 60, 125],
    (WIN_EXPECTATION_BRAIN_NORMAL, [300, 200, 225, 225, 60, 40, 50, 35, 25, 10, 20, 10, 12, 18, 3, 6, 3, 3]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [300, 200, 225, 225, 60, 40, 50, 35, 25, 10, 20, 10, 12, 18, 3, 6, 3, 3]));

  /// <summary>
  /// The -1 column stays at 2000, 1 in 50, in both rows; only wins from 18 bets up become rarer in
  /// the loose one.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsDevil() => Tables(100000,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 15, 18, 20, 25, 27, 30, 40, 54, 81, 108, 135, 270, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [4000, 4000, 3000, 3000, 1090, 800, 400, 400, 400, 500, 400, 400, 400, 400, 240, 150, 100, 100, 100, 50, 40, 20, 10, 2000]),
    (WIN_EXPECTATION_BRAIN_LOOSE,
      [4000, 4000, 3000, 3000, 1090, 800, 400, 400, 400, 500, 400, 400, 200, 200, 100, 50, 50, 10, 10, 5, 5, 0, 0, 2000]));

  /// <summary>
  /// The loose row moves outcomes down: wins of 3 and 4 rise to 4000 each, while 54 and 66 get
  /// none.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsJokerPlus2() => Tables(100000,
    [1, 2, 3, 4, 6, 9, 12, 18, 20, 27, 30, 54, 66],
    (WIN_EXPECTATION_BRAIN_NORMAL, [5500, 4500, 3500, 3000, 1500, 1500, 1500, 800, 800, 250, 250, 250, 250]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [5500, 4500, 4000, 4000, 1000, 700, 700, 150, 150, 20, 20, 0, 0]));

  /// <summary>
  /// Here the loose row keeps every win possible, even 66 bets with 10 outcomes.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsGoldRoyal() => Tables(100000,
    [1, 2, 3, 4, 6, 9, 12, 18, 20, 27, 30, 54, 66],
    (WIN_EXPECTATION_BRAIN_NORMAL, [3000, 3000, 3000, 3000, 2000, 2000, 2000, 500, 500, 300, 300, 300, 300]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [4000, 4000, 4000, 4000, 1000, 1000, 500, 50, 50, 50, 20, 10, 10]));

  /// <summary>
  /// No win is below 2 bets. The rows part at 16, and the -1 column drops from 2000 to 300.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsChipRunner() => Tables(100000,
    [2, 4, 8, 12, 16, 20, 24, 32, 40, 60, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL, [5500, 3500, 3500, 300, 400, 300, 300, 300, 300, 300, 2000]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [5500, 3500, 3500, 300, 200, 100, 20, 20, 20, 20, 300]));

  /// <summary>
  /// The loose row favours wins up to 4 bets, 3000 against 2000 each, then falls from 1000 to 100
  /// at 8.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsRezaRuzez() => Tables(100000,
    [0.5f, 1, 1.5f, 2, 3, 4, 5, 6, 8, 9, 10, 12, 15, 20, 25, 30, 40, 50, 60, 80, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [2000, 2000, 2000, 2000, 2000, 2000, 2000, 2000, 1000, 1000, 1000, 500, 500, 500, 200, 200, 100, 100, 100, 100, 1000]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [3000, 3000, 3000, 3000, 3000, 3000, 2000, 1000, 100, 100, 100, 100, 100, 100, 40, 30, 30, 10, 10, 10, 100]));

  /// <summary>
  /// The loose row has a third of the normal count for -1, 375 against 1125, yet more outcomes for
  /// 1 and 15 bets.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsJewellery() => Tables(100000,
    [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 27, 30, 40, 54, 60, 135, 162, 324, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [3000, 3000, 3000, 3000, 2000, 2000, 1200, 1200, 1000, 400, 150, 150, 200, 100, 100, 50, 40, 40, 40, 40, 1125]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [4000, 3000, 3000, 3000, 600, 600, 300, 300, 300, 300, 200, 50, 50, 50, 20, 20, 5, 8, 0, 0, 375]));

  /// <summary>
  /// Nine of the wins give back less than the bet. With 1500 outcomes each they make 13500 of the
  /// 22700 paying outcomes in the normal row.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsLucky() => Tables(100000,
    [0.1f, 0.2f, 0.3f, 0.4f, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1, 1.5f, 2, 4, 6, 8, 10, 12, 16, 20, 30, 40, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 800, 800, 800, 800, 600, 600, 600, 400, 400, 400, 2200]),
    (WIN_EXPECTATION_BRAIN_LOOSE,
      [1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 1500, 800, 800, 800, 800, 600, 600, 300, 70, 70, 70, 200]));

  /// <summary>
  /// The feature row puts 20000 outcomes, 1 in 5, on a win of 2 bets. It has 0 for -1, as the loose
  /// row does, so neither leads to another feature.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsDeepSea() => Tables(100000,
    [0.5f, 1, 1.5f, 2, 2.5f, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25, 30, 40, 50, 60, 100, 150, 200, -1],
    (WIN_EXPECTATION_BRAIN_NORMAL,
      [3000, 3000, 3000, 3000, 3000, 3000, 1000, 1000, 500, 500, 500, 500, 500, 300, 300, 200, 100, 100, 100, 100, 100, 50, 50, 700]),
    (WIN_EXPECTATION_BRAIN_LOOSE,
      [3000, 3000, 3000, 3000, 3000, 3000, 1000, 1000, 500, 500, 500, 100, 100, 100, 100, 100, 100, 20, 20, 15, 5, 0, 0, 0]),
    (WIN_EXPECTATION_BRAIN_FEATURE_GAME,
      [2000, 3500, 1500, 20000, 2000, 2100, 2000, 400, 400, 300, 300, 200, 150, 150, 150, 100, 80, 40, 20, 10, 10, 10, 10, 0]));

  /// <summary>
  /// Normal and loose hold equal counts, so choosing between them changes nothing until one is
  /// edited.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsAphrodite() => Tables(100000,
    [0.5f, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 15, 18, 20, 25, 30, 35, 40, 48, 60],
    (WIN_EXPECTATION_BRAIN_NORMAL, [4000, 4000, 3000, 3000, 2000, 900, 700, 300, 300, 300, 600, 500, 350, 120, 60, 35, 25, 20, 20, 18, 15]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [4000, 4000, 3000, 3000, 2000, 900, 700, 300, 300, 300, 600, 500, 350, 120, 60, 35, 25, 20, 20, 18, 15]));

  /// <summary>
  /// Many close steps up to 33 bets take the place of rare great wins. Up to 2.5 bets the loose row
  /// has 24000 outcomes against 16000; from 25 on it has 20 for each win against 120.
  /// </summary>
  public static List<WinExpectationVo> CreateWinExpectationsVampire() => Tables(100000,
    [0.5f, 0.75f, 1, 1.25f, 1.5f, 1.75f, 2, 2.5f, 2.75f, 3, 3.5f, 4, 4.5f, 5, 5.5f, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20,
      21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33],
    (WIN_EXPECTATION_BRAIN_NORMAL, [2000, 2000, 2000, 2000, 2000, 2000, 2000, 2000, 1200, 1200, 1200, 1200, 1000, 1000, 1000, 250, 250, 250,
      250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 250, 120, 120, 120, 120, 120, 120, 120, 120, 120]),
    (WIN_EXPECTATION_BRAIN_LOOSE, [3000, 3000, 3000, 3000, 3000, 3000, 3000, 3000, 700, 700, 700, 700, 700, 700, 700, 60, 60, 60, 60, 60, 60,
      60, 60, 60, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 20, 20, 20, 20, 20, 20, 20, 20, 20]));
}
