/*
 * Adds up a stretch of spins in public counters. A spin goes through SpinStart and then SpinEnd,
 * while Risk, LevelUp and Jackpot add what happens besides. The caller passes its coins each time,
 * and every method but SpinStart hands the resulting balance to Reach for the maximum. No method
 * here sets the totals back to zero.
 */
using Morvane.Game.Data.Machines;

namespace Morvane.Game.Services.Analytics;

/// <summary>What a stretch of spins brought. The fields are named as the report names them.</summary>
public sealed class SpinStatistics {
  public List<string> slots_played = [];
  public int spins_count, spins_won, spins_lost, spins_autoplay, feature_games_count;
  public int wins_low, wins_fire, wins_big, wins_mega;
  public int streak_losing, streak_wining, streak_losing_longest, streak_winning_longest;
  public string last_spin = "";
  public float last_spin_multiplier, highest_multiplier_reached;
  /// <summary>
  /// coins_min starts at the largest long so that the first Math.Min takes the first balance;
  /// before any spin it still holds that value.
  /// </summary>
  public long coins_starting, coins_min = long.MaxValue, coins_max, coins_earned, coins_bet, level_up_reward;

  public int risks_possible, risks_taken, risk_level_achieved = 1;
  public long risk_coins_earned, risk_coins_lost;

  public int jackpot_grand_won, jackpot_major_won, jackpot_minor_won, jackpot_price_won, jackpot_free_spins_won, jackpot_free_spins;
  public long jackpot_coins_earned;

  /// <summary>
  /// The coins are those before the bet is taken: 1000 coins and a bet of 50 make 950 for
  /// coins_min.
  /// </summary>
  internal void SpinStart(string machine, long coins, long bet, bool autoplay) {
    // An empty slots_played marks the first spin, so this has to come before the machine is added.
    if (slots_played.Count == 0) coins_starting = coins;
    if (!slots_played.Contains(machine)) slots_played.Add(machine);
    coins_min = Math.Min(coins_min, coins - bet);
    coins_bet += bet;
    if (autoplay) spins_autoplay++;
  }

  /// <summary>
  /// The coins don't contain the win yet: 950 coins and a win of 200 reach 1150.
  /// </summary>
  internal void SpinEnd(long coins, long win, float multiplier, bool featureGame) {
    spins_count++;
    coins_earned += win;
    Reach(coins + win);
    if (featureGame) feature_games_count++;
    Grade(multiplier);
    // Any win counts as won, even one below the bet. The streak is raised before it is compared,
    // so a third win in a row gives a longest streak of at least 3.
    if (win > 0) {
      spins_won++;
      risks_possible++;
      streak_losing = 0;
      streak_winning_longest = Math.Max(streak_winning_longest, ++streak_wining);
    } else {
      spins_lost++;
      streak_wining = 0;
      streak_losing_longest = Math.Max(streak_losing_longest, ++streak_losing);
    }
  }

  /// <summary>
  /// The win includes the stake: a stake of 100 that returns 200 earns 100. A win of 0 loses the
  /// whole stake and leaves the level as it was.
  /// </summary>
  internal void Risk(long coins, long stake, long win, int level) {
    risks_taken++;
    Reach(coins + win);
    if (win == 0) {
      risk_coins_lost += stake;
      return;
    }
    risk_coins_earned += win - stake;
    risk_level_achieved = Math.Max(risk_level_achieved, level);
  }

  internal void LevelUp(long coins, long reward) {
    level_up_reward += reward;
    Reach(coins + reward);
  }

  /// <summary>
  /// An id that matches no case still adds its coins and free spins, but raises no counter of
  /// jackpots.
  /// </summary>
  internal void Jackpot(long coins, string jackpotId, long win, int freeSpins) {
    Reach(coins + win);
    jackpot_free_spins += freeSpins;
    jackpot_coins_earned += win;
    switch (jackpotId) {
      case JackpotIds.Grand: jackpot_grand_won++; break;
      case JackpotIds.Major: jackpot_major_won++; break;
      case JackpotIds.Minor: jackpot_minor_won++; break;
      case "price": jackpot_price_won++; break;
      case "free_games": jackpot_free_spins_won++; break;
    }
  }

  private void Reach(long coins) => coins_max = Math.Max(coins_max, coins);

  private void Grade(float multiplier) {
    Economy economy = AllDefinitions.Economy;
    last_spin_multiplier = multiplier;
    highest_multiplier_reached = Math.Max(highest_multiplier_reached, multiplier);
    // The first limit that is met decides, so the limits must fall from mega to fire. With 30, 20
    // and 10, a multiplier of 25 counts as big only.
    if (multiplier >= economy.MegaWinMultiplierMinAnalytics) (last_spin, wins_mega) = ("mega", wins_mega + 1);
    else if (multiplier >= economy.BigWinMultiplierMinAnalytics) (last_spin, wins_big) = ("big", wins_big + 1);
    else if (multiplier >= economy.FIRE_WIN_MULTIPLIER_MIN) (last_spin, wins_fire) = ("fire", wins_fire + 1);
    else if (multiplier > 0) (last_spin, wins_low) = ("win", wins_low + 1);
    else last_spin = "lose";
  }
}
