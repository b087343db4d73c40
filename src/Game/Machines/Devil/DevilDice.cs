using Morvane.Game.App.Profile.Machines;

namespace Morvane.Game.Machines.Devil;

/// <summary>Who throws what. The player wins his first duels, then the devil wins one, and from then on neither gets far ahead.</summary>
public static class DevilDice {
  private const int Lowest = 3, AboveHighest = 19, LowestScripted = 8, LowestCatchingUp = 10;

  /// <summary>Draws both totals into the record, and counts the result there.</summary>
  public static Duel Throw(DevilFeatureGameVo record) {
    var table = AllDefinitions.DevilSlot;
    bool isScripted = record.PlayerTotalWins < table.DEVIL_ONBOARDING_WINS || record.DevilTotalWins == 0;
    Duel duel = isScripted ? Decided(playerWins: record.PlayerTotalWins < table.DEVIL_ONBOARDING_WINS, LowestScripted)
      : Math.Abs(record.BalanceWinNumber) >= table.DEVIL_BALANCE_WINS_NUMBER ? Decided(record.BalanceWinNumber > 0, LowestCatchingUp)
      : new(GetDiceRandom(Lowest, AboveHighest), GetDiceRandom(Lowest, AboveHighest));
    if (duel.IsWon) record.PlayerTotalWins++;
    if (duel.IsLost) record.DevilTotalWins++;
    if (!isScripted) record.BalanceWinNumber += Math.Sign(duel.DevilNumber - duel.PlayerNumber);
    (record.MiniGamePlayerNumber, record.MiniGameDevilNumber) = duel;
    return duel;
  }

  public static bool CanShow(Duel duel) => duel is (>= Lowest and < AboveHighest, >= Lowest and < AboveHighest);

  public static int GetDiceRandom(int startInclusive, int endExlusive) {
    int[] totals = [.. Enumerable.Range(startInclusive, endExlusive - startInclusive)];
    double sum = totals.Sum(GetPropability);
    return Randomizer.RandomWithProbability([.. totals.Select(total => new ProbabilityItem<int>(GetPropability(total) / sum, total))]).Value;
  }

  /// <summary>The weight of a total: a bell over the middle, much as with real dice.</summary>
  public static double GetPropability(int x) => MathF.Pow(.95f, (10.5f - x) * (10.5f - x));

  private static Duel Decided(bool playerWins, int atLeast) {
    int high = GetDiceRandom(atLeast, AboveHighest), low = GetDiceRandom(Lowest, high);
    return playerWins ? new(high, low) : new(low, high);
  }
}
