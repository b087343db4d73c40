/*
 * Tests the promises a machine makes to its modules, mostly about money: what is owed, when it is
 * paid and by which bet. The constructor opens a ToyMachine and gives the player 100 bets, and
 * Gain measures the balance against that start. Since a normal spin costs one bet, a win of n bets
 * shows up as a gain of n - 1. OwedWin is read while the win is pending, Gain once it has been
 * collected.
 */
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

/// <summary>What a machine's modules can rely on.</summary>
public sealed class ModuleTests : IDisposable {
  private readonly StartedGame _game;
  private readonly ToyMachine _toy;
  private readonly long _coins, _bet;

  public ModuleTests() {
    _game = new StartedGame().ToMenu();
    StartedGame.Profile.PlayerLevel = 101;   // so far from the next one that no reward comes in between
    _toy = ToyMachine.Open(_game);
    (_coins, _bet) = (StartedGame.Profile.SoftCurrency = Machine.Bet * 100, Machine.Bet);
  }

  private static MasterEngine Machine => MasterEngine.Ins;
  private long Gain => StartedGame.Profile.SoftCurrency - _coins;

  public void Dispose() => _game.Dispose();

  /// <summary>
  /// The bet is raised fourfold in mid-spin, yet the sums stay in the old one. While the choice is
  /// open, 1 + 6 + 1 = 8 bets are owed; the choice triples the 6, so 1 + 18 + 1 = 20 are won, and
  /// less the stake that is a gain of 19.
  /// </summary>
  [Fact]
  public void A_feature_is_paid_by_the_bet_that_was_taken_whatever_is_chosen_meanwhile() {
    _toy.OfferChoice();
    _game.Next(1);
    Assert.False(Machine.ListaBot.BetPlusButton.BlusBetBonusButton.Interactable || Machine.ListaBot.InfoButton.Interactable);
    Machine.Bet *= 4;
    _game.RunUntil(() => ToyMachine.WaitsForChoice);
    Assert.True(Machine.IsBusy());
    Assert.Equal((1 + 6 + 1) * _bet, StartedGame.Profile.OwedWin);
    ToyMachine.Choose(1);
    _game.Spin(0);
    Assert.Equal((3 * 6 + 1) * _bet, Gain);
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void The_tester_can_complete_a_meter_and_who_leaves_takes_its_prize_along() {
    AutomaticTest.Collect();
    _game.Next(0);
    // Opens the same machine again, which counts as leaving it. The spin itself won nothing, so
    // the gain is the jackpot less one bet.
    LevelScreenView.OpenSlot(Machine.SlotsDefinition._SlotId);
    _game.Run(1);
    Assert.Equal(ToyMachine.Jackpot - _bet, Gain);
    Assert.Empty(StartedGame.Profile.Dues);
  }

  [Fact]
  public void What_a_module_fails_to_show_is_reported_and_paid() {
    // Holds back the step that shows wins. The 40 bets are owed all the same and get paid, with
    // one report about it.
    Machine.CanProccessWinState = false;
    _game.Next(40);
    Assert.Equal(40 * _bet, StartedGame.Profile.OwedWin);
    _game.Spin(0);
    Assert.Equal(39 * _bet, Gain);
    Assert.Contains("never shown", Assert.Single(_game.Reports));
  }

  [Fact]
  public void A_win_that_is_raised_by_hand_is_paid_once_whenever_that_happens() {
    _game.Next(4);
    Machine.CurrentWin += 1;
    Assert.Equal(4 * _bet + 1, StartedGame.Profile.OwedWin);
    // Raises the win once more while it is being collected, the last moment possible: 4 bets + 1 +
    // 10, less the stake, makes 3 bets + 11.
    Machine.OnCollect.AddOnce(() => Machine.CurrentWin += 10);
    _game.Spin(0);
    Assert.Equal(3 * _bet + 11, Gain);
  }

  [Fact]
  public void A_plan_can_take_the_place_of_the_lines() {
    // The grid still holds a win of 4 bets, but this plan doesn't pay lines, so only the stake is
    // gone.
    _toy.Next = new SpinPlan { PaysLines = false };
    _game.Next(4);
    _game.Spin(0);
    Assert.Equal(-_bet, Gain);
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_feature_that_goes_on_from_an_earlier_visit_shows_its_bet_and_locks_it() {
    Machine.Attach(new SceneObject("Resumed", Machine.Object).Add<Resumed>());
    _game.Next(2);
    _game.RunUntil(() => Machine.WaitsForPress);
    // The win is 2 x 7,000, by the bet of the feature and not by the machine's own. A gain of 0
    // shows that the spin was free and that the win isn't paid yet.
    Assert.Equal(("7,000", 14_000, 0), (Machine.ListaBot.BetText.Text, Machine.CurrentWin, Gain));
    Assert.False(Machine.ListaBot.BetMinusButton.Interactable || Machine.IsCountingWin);
  }

  [Fact]
  public void Sticky_symbols_stay_while_the_reel_runs_and_a_hidden_picture_stays_hidden() {
    var reel = Machine.Cylinders[0];
    int type = reel.CylinderItems[2].Type;
    // This hides the cell's own picture. Setting IsRolling, which changes the cell's look, must
    // not bring it back.
    reel.CylinderItems[2].DisplayObjects.Add(new() { Module = ModuleType.FeatureGame, DefaultImageEnabled = false });
    reel.Stick(type);
    reel.CylinderItems[2].IsRolling = true;
    Assert.False(reel.CylinderItems[2].Image.Get<Morvane.Engine.UI.Image>()!.Enabled);
    _game.Spin(1);
    // The static item 1 stands over the cell with index 2. After Unstick that cell has the type
    // from before the spin, whatever rolled in beneath.
    Assert.True(reel.StaticItems[1].Object.Active);
    reel.Unstick();
    Assert.Equal((type, false), (reel.CylinderItems[2].Type, reel.StaticItems[1].Object.Active));
  }

  private sealed class Resumed : FeatureGame {
    protected override void OnInit() {
      engine.Bet = 7000;
      StartFeatureSpins();
    }

    /// <summary>
    /// Lets the spin go on at once; IsCountingWin has to be false again by the time the machine
    /// waits for a press.
    /// </summary>
    protected override void OnEnter() => CanContinue = engine.IsCountingWin = true;
  }
}
