using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Devil;

/// <summary>
/// Every bet feeds the devil's hoard, and three devils open a duel. Its dice are drawn when the player throws them, and all that
/// follows from them is settled in the same step: a life of the devil, his hoard with the last one, or the player's debt.
/// </summary>
[RulesOf("DevilNew")]
public sealed class DevilRules : MachineRules {
  public DevilFeatureGameVo Record => Player.DevilFeatureGames.OfMachine(Machine._SlotId);
  public override bool NeedsOfferedBet => true;

  private static DevilSlot Table => AllDefinitions.DevilSlot;
  private long MinBet => ProfileHelper.GetMinBetByPlayerLevel(Player.PlayerLevel, Machine._SlotId);

  public static bool IsFeaturePrototype(WinPrototypeVo grid) => grid.IsMarked(Markers.FeatureStart);

  /// <summary>Gives a new devil his lives and his first coins. Returns the hoard of one who was beaten and has never paid, or 0.</summary>
  public long Wake() {
    long unpaid = Record is { HPCurrent: < 1, PlayerTotalWins: > 0, Jackpot: > 0 } ? Record.Jackpot : 0;
    if (Record.HPCurrent < 1) Record.NewDevil(Table.DEVIL_SLOT_DEVIL_HP_MAX);
    if (Record.Jackpot <= 0 && unpaid == 0) Record.Jackpot = (long)(Table.DEVIL_JACKPOT_START_CREDIT_MINBET_MULTIPLICATOR * MinBet);
    return unpaid;
  }

  /// <summary>Throws the dice of the duel that is open. After a draw it is open still.</summary>
  public Duel Roll() {
    var record = Record;
    var duel = DevilDice.Throw(record) with { Lives = record.HPCurrent, Hoard = record.Jackpot };
    if (duel.IsLost) return duel with { Coins = -TakeBankruptcy() };
    if (!duel.IsWon || --record.HPCurrent > 0) return duel;
    record.NewDevil(Table.DEVIL_SLOT_DEVIL_HP_MAX);
    return duel with { Coins = duel.Hoard };
  }

  /// <summary>The throw that stands in the record, to be shown again; none when the duel is still to be thrown.</summary>
  public Duel? LastThrow() {
    var duel = new Duel(Record.MiniGamePlayerNumber, Record.MiniGameDevilNumber) { Hoard = Record.Jackpot };
    return DevilDice.CanShow(duel) ? duel with { Lives = Record.HPCurrent + (duel.IsWon ? 1 : 0) } : null;
  }

  /// <summary>For a tester: the next throw goes to this side, as it does to one that is far behind.</summary>
  public void Rig(bool playerWins) {
    Record.PlayerTotalWins = Math.Max(Record.PlayerTotalWins, Table.DEVIL_ONBOARDING_WINS);
    Record.DevilTotalWins = Math.Max(Record.DevilTotalWins, 1);
    Record.BalanceWinNumber = playerWins ? Table.DEVIL_BALANCE_WINS_NUMBER : -Table.DEVIL_BALANCE_WINS_NUMBER;
  }

  /// <summary>Draws what a lost duel costs and gives the devil his part. Returns what the player has to pay.</summary>
  public long TakeBankruptcy() {
    long drawn = DevilHoard.GetBankrotCreditsFromBet(Record, Record.BankrotBet, MinBet), taken = Math.Min(drawn, Player.SoftCurrency);
    Record.TotalBankrotCoins += drawn;
    Record.Jackpot += DevilHoard.ShareOfBankruptcy(taken);
    return taken;
  }

  public override WinPrototypeVo? GetPrototype() => MustCollect ? GetStartPrototype(Markers.FeatureStart) : null;

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    var record = Record;
    if (IsFeaturePrototype(grid)) {
      (record.BankrotMiniGame, record.BankrotBet, record.MiniGamePlayerNumber, record.MiniGameDevilNumber) = (true, Bet, 0, 0);
    } else {
      // The devil counts each bet twice.
      record.TotalBetCoins += 2 * Bet;
      record.Jackpot += 2 * DevilHoard.GetCoinstoJackpotFromBet(Bet, record.HPCurrent);
    }
    return null;
  }

  protected override bool FillMeter() {
    Record.HPCurrent = 1;
    Rig(playerWins: true);
    return true;
  }

  protected override long PlayOn() {
    long coins = Wake();
    while (Record.BankrotMiniGame) {
      Duel duel = Roll();
      Record.BankrotMiniGame = duel.IsDraw;
      coins += duel.Coins;
    }
    return coins;
  }
}
