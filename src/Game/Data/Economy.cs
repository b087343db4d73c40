namespace Morvane.Game.Data;

/// <summary>What the game takes and gives: bets, rewards, prices, by the player's level or the status of the city.</summary>
public partial class Economy : Table<Economy> {
  /// <summary>The player sees, and the profile holds, so many times the coins and gems that the tables name.</summary>
  public static long ECO_MULTIPLIER = 100;

  private static long ECO => ECO_MULTIPLIER;

  /// <summary>The share of the coins that the first machine of a run starts to bet.</summary>
  public readonly float BET_PERCENT_ON_START = 0.025f;
  /// <summary>While a bet takes no more of the coins than this, a higher one is suggested.</summary>
  public readonly float BET_RECOMEDATION = 0.05f;

  /// <summary>A bet above the level's highest opens to players who could pay the bet below it so many times.</summary>
  public readonly float SUPERBET_UNLOCK_CREDIT_MULTIPLIER = 10;
  public readonly float SUPERBET_UNLOCK_PLAYER_LEVEL = 20;

  /// <summary>A level that took fewer spins is not celebrated.</summary>
  public readonly int LEVEL_UP_QUIET_MIN_SPINS = 6;
  public readonly int MAX_PLAYER_LEVEL_DEFINED = 1000;
  public readonly long EXP_OFFSET = 0;
  public readonly float EXP_BASE = 500;
  public readonly long LEVEL_POINT = 100;
  public long EXP_POINT => 20_000_000 * ECO;

  public readonly long GEMS_OFFSET = 0;
  public readonly double GEMS_BASE = 4.7;
  public readonly long GEMS_LEVEL_POINT = 1000;
  public readonly long GEMS_MIN = 10;
  public long GEMS_POINT => 1_000 * ECO;

  /// <summary>The least income that a gem buys in the city.</summary>
  public readonly long MINIMUM_COURSE = 10;

  /// <summary>Wins are graded by how many bets they pay.</summary>
  public readonly int FIRE_WIN_MULTIPLIER_MIN = 5;
  public readonly int BigWinMultiplierMinAnalytics = 10;
  public readonly int MegaWinMultiplierMinAnalytics = 20;

  public long GetTimeForLuckyWheelSeconds() => 72_000;

  public long GetShopDailyBonusSeconds() => 72_000;

  public float GetTimeForJokerFriendFree() => 259_200;
}
