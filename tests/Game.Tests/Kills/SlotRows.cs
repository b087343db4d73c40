/*
 * Kill rows for what machines have in common: wins, losses, reward free spins, the gamble, meters,
 * debts and features with a choice. The ordinary cases run on a real machine; meters, debts and
 * choices use the toy machine, whose next result can be set. Row classes for single machines
 * borrow the spin count from here as their cause.
 */
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;
using Morvane.Tests.Game.Slots;

namespace Morvane.Tests.Game.Kills;

/// <summary>What all machines share.</summary>
public sealed class SlotRows : IKillRows {
  private static MasterEngine Machine => MasterEngine.Ins;
  private static DoubleWinCardsPopup Gamble => (DoubleWinCardsPopup)ScreenHolder.Instance.GetScreenById<DoubleWinCardsPopup>()!.Screen!;

  /// <summary>
  /// The gamble's card and the two rows about a choice have no cause, so coins alone tell before
  /// from after there, and the decision has to change them.
  /// </summary>
  public IEnumerable<Kill> Rows => [
    new("a line win", game => game.ToMachine(), game => game.Next(40)) { Cause = Spins },
    new("a loss", game => game.ToMachine(), game => game.Next(0)) { Cause = Spins },
    new("a reward free spin", WithFreeSpin, game => game.Next(5)) { Cause = profile => profile.SlotsStats.Sum(stats => stats.FreeSpinsData.Count) },
    new("a card of the gamble", ToGamble, _ => Gamble.RedButton.Press()),
    new("a meter that fills", game => ToyMachine.Open(game), game => game.Next(0)) { Cause = ToyMachine.Meter },
    new("a full meter's jackpot", game => ToyMachine.Open(game).CollectWithNextSpin(), game => game.Next(2)) { Cause = ToyMachine.Meter },
    new("a debt", game => ToyMachine.Open(game).Next = Debt(), game => game.Next(0)) { Cause = Spins },
    new("a feature before its choice", game => ToyMachine.Open(game).OfferChoice(), game => game.Next(1)) { Until = () => ToyMachine.WaitsForChoice },
    new("the choice", ToChoice, _ => ToyMachine.Choose(1)),
  ];

  /// <summary>
  /// Sums over all machines: 10 spins on one and 5 on another give 15, and one more spin anywhere
  /// gives 16.
  /// </summary>
  public static object Spins(UserProfileVo profile) => profile.SlotsStats.Sum(stats => stats.Spins);

  /// <summary>
  /// A plan with a negative prize: the spin takes 70,000 coins instead of bringing any.
  /// </summary>
  private static SpinPlan Debt() {
    var plan = new SpinPlan();
    plan.AddPrize(-70_000);
    return plan;
  }

  /// <summary>
  /// The free spin is stored in the menu, so that the machine finds it when it opens.
  /// </summary>
  private static void WithFreeSpin(StartedGame game) {
    game.ToMenu();
    ProfileHelper.FreeSpinsSet(SlotsFactory.SlotDefMultiplay, spinsToSet: 1, bet: 1000, totalWin: 0);
    game.ToMachine();
  }

  /// <summary>
  /// There must be a win to stake, so a winning spin comes first and the gamble opens only when the
  /// machine waits for a press. The risk is set to win before the button is pressed.
  /// </summary>
  private static void ToGamble(StartedGame game) {
    game.ToMachine().Next(2);
    game.RunUntil(() => Machine.WaitsForPress);
    LevelEngineBoss.Instance.RISK_ALWAYS_WIN = true;
    Machine.ListaBot.RiskButton.RiskButton.Press();
    game.Run(3);
  }

  /// <summary>
  /// Here the spin is part of the preparation and the choice is the decision. In the row before it,
  /// that spin is the decision.
  /// </summary>
  private static void ToChoice(StartedGame game) {
    ToyMachine.Open(game).OfferChoice();
    game.Next(1);
    game.RunUntil(() => ToyMachine.WaitsForChoice);
  }
}
