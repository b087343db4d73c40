using Morvane.Game.App.Profile;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>How players who bet a share of their coins choose among the bets that are open to them.</summary>
static class Bets {
  /// <summary>The nearest open bet, of two equally near ones the higher.</summary>
  public static long NearestTo(long target, int playerLevel, long credit) {
    var open = ProfileHelper.GetAcutalBetListWithoutSuperBet(playerLevel, "default");
    open.AddRange(ProfileHelper.GetSuperBets(playerLevel, credit, "default"));
    long nearest = open[0];
    foreach (long bet in open)
      if (Math.Abs(target - bet) <= Math.Abs(target - nearest)) nearest = bet;
    return nearest;
  }
}
