using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>Its second page tells of the three jackpots: from which bet on each is in play, and what it pays.</summary>
public sealed class PayTableSizzlingJackpot : PayTable {
  /// <summary>The minor first.</summary>
  public List<JackpotCounterComponent> Counters = [];
  public List<Label> NeededBets = [];

  public override void Init(SlotsDefinition machine) {
    base.Init(machine);
    var bets = new JackpotBets(machine._SlotId);
    for (int type = 0; type < Counters.Count; type++) {
      Counters[type].SetJackpotId(JackpotBets.IdOf(type), machine._SlotId, bets.ShownAt(type, Bet(machine)));
      NeededBets[type].Text = $"FROM BET {StringHelper.FormatCurrency(bets[type], prefix: false)}";
    }
  }
}
