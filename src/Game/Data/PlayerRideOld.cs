namespace Morvane.Game.Data;

/// <summary>When rich players lose more often, and at which levels a new player surely wins.</summary>
public class PlayerRideOld : Table<PlayerRideOld> {
  /// <summary>Players whose coins pay the level's highest bet so many times lose more often …</summary>
  public readonly int LOOSE_BRAIN_ON_MULTIPLIER = 50;
  /// <summary>… until the coins pay it fewer times than this.</summary>
  public readonly int LOOSE_BRAIN_OFF_MULTIPLIER = 5;
  public readonly int LOOSE_BRAIN_OFF_SPINS_AFTER_PURCHASE = 200;
  public readonly int LOOSE_BRAIN_OFF_UNTIL_LEVEL = 30;

  /// <summary>Levels with a win of 15 bets.</summary>
  public readonly int[] BIGWIN_LEVELS = [3, 5];
  /// <summary>Levels with a win of 30 bets.</summary>
  public readonly int[] MEGAWIN_LEVELS = [7, 12, 17, 25, 32, 45, 52, 70, 100, 150];
  /// <summary>Levels on which the machine's feature starts.</summary>
  public readonly int[] FEATURE_GAME_LEVELS = [];
}
