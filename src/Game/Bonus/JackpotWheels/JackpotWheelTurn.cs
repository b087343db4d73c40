using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Bonus.JackpotWheels;

/// <summary>One turn of a jackpot wheel, decided long before it is seen: its fields, the one that was drawn, and what that pays.</summary>
public sealed record JackpotWheelTurn(int Type, List<JackpotWheelDefinition> Fields, JackpotWheelDefinition Drawn, Due Prize) {
  /// <summary>The jackpots at its draw. An earlier wheel of the same spin may have let the counters run on since.</summary>
  public Dictionary<string, double>? Jackpots { get; private init; }

  /// <summary>Draws a field. A jackpot on it is won now; the caller owes the prize.</summary>
  /// <param name="isFirst">A player's first wheel of each kind is sure to be pleasant, and never brings its own jackpot.</param>
  /// <param name="fieldId">A tester's choice, in place of the lot.</param>
  public static JackpotWheelTurn Draw(int type, bool isFirst, string slotId, long bet, bool isSimulated = false, int? fieldId = null) {
    var fields = FieldsOf(type, isFirst);
    var drawn = fields.Find(field => field._Id == fieldId)
      ?? Randomizer.RandomWithProbability(
        [.. fields.Select(field => new ProbabilityItem<JackpotWheelDefinition>(field._Probability, field))]).Value;
    long coins = drawn._JackpotId is not { } jackpot ? CoinsOf(drawn, bet)
      : (long)(isSimulated
        ? JackpotManazer.GetSimulatedJackpot(jackpot, slotId, bet)
        : JackpotManazer.Instance.GetJackpot(jackpot, slotId, bet));
    var jackpots = isSimulated ? null : JackpotManazer.Instance.GetValues();
    if (!isSimulated) {
      // Also without a jackpot: else the counters would tell, by standing still, what the wheel will bring.
      JackpotManazer.Instance.Pause();
      if (drawn._JackpotId is { } won) JackpotManazer.Instance.JackpotWin(won, withNotification: false);
    }
    return new(type, fields, drawn, new() { Coins = coins }) { Jackpots = jackpots };
  }

  /// <summary>What a field of coins shows, and pays.</summary>
  public static long CoinsOf(JackpotWheelDefinition field, long bet) => WinAmount.Coins(bet, field._BaseCreditsMultiplicator);

  private static List<JackpotWheelDefinition> FieldsOf(int type, bool isFirst) {
    JackpotSlot table = AllDefinitions.JackpotSlot;
    return type switch {
      JackpotManazer.TYPE_MINOR => isFirst ? table.GetJackpotMinorDefinitionListTutorial() : table.GetJackpotMinorDefinitionList(),
      JackpotManazer.TYPE_MAJOR => isFirst ? table.GetJackpotMajorDefinitionListTutorial() : table.GetJackpotMajorDefinitionList(),
      _ => isFirst ? table.GetJackpotGrantDefinitionListTutorial() : table.GetJackpotGrantDefinitionList(),
    };
  }
}
