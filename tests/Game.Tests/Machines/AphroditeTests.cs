/*
 * Checks the aphrodite machine in two ways. Simulated gives bare rules for thousands of quick
 * spins, where plans and grids are compared directly; one long test plays the real machine through
 * its popups and compares what is shown with what is paid. The constructor's running game serves
 * both, as it also collects the reports that the damage test counts.
 */
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Machines;

public sealed class AphroditeTests : IDisposable {
  private const int Wild = 8;

  private readonly StartedGame _game;

  public AphroditeTests() => _game = new StartedGame().ToMenu();

  private static MasterEngine Engine => MasterEngine.Ins;
  private static long Coins => StartedGame.Profile.SoftCurrency;

  /// <summary>
  /// The expected reels are the first ones, counted from 0: a bet of 5,000,000 opens reels 0, 1 and
  /// 2. With 777 none is open, so GetPrototype has to return null throughout, for a grid without a
  /// drop would fail in the loop.
  /// </summary>
  [Theory]
  [InlineData(1_000_000, 1)]
  [InlineData(5_000_000, 3)]
  [InlineData(10_000_000, 4)]
  [InlineData(777, 0)]
  public void Wreaths_land_on_the_reels_that_the_bet_opens_and_never_with_a_win(long bet, int reels) {
    var rules = Simulated(bet);
    HashSet<int> seen = [];
    // Enough spins that each open reel is practically certain to be hit, which the comparison of
    // the whole set needs.
    for (int spin = 0; spin < 2000; spin++) {
      if (rules.GetPrototype() is not { } grid) continue;
      var drop = ((AphroditePlan)rules.Decide(grid)!).Drop!;
      Assert.Equal((drop.SymbolType, 0), (grid.SymbolTypes[drop.DesiredIndexSymbolTypes], rules.WinOf(grid)));
      seen.Add(drop.CylinderIndex);
    }
    Assert.Equal(Enumerable.Range(0, reels), seen.Order());
    Assert.Equal((true, false), (rules.GetStartPrototype(-1) is null, rules.GetStartPrototype(0)!.IsWin));
  }

  [Fact]
  public void A_bar_beyond_its_end_pays_and_the_wilds_on_the_reels_are_those_that_the_jackpot_pays() {
    var rules = Simulated(1_000_000);
    for (int i = 0; i < 300; i++) {
      rules.CollectWithNextSpin();
      rules.Progress(1)!.CurrentCount = 4;
      // The remainder puts 0, 1 or 2 too many on the full bar. The excess is dropped: bar 7
      // returns to 0, while bar 1 keeps its 4.
      rules.Progress(7)!.CurrentCount += i % 3;
      var plan = (AphroditePlan)rules.Decide(rules.GetPrototype()!)!;
      // A cell counts once if any free spin showed a wild there, because wilds stay on the reels.
      // This number chooses the jackpot row and must equal the last entry of WildCounts.
      int wilds = Enumerable.Range(0, 12).Count(cell => plan.Spins.Any(grid => grid.SymbolTypes[cell] == Wild));
      var step = rules.JackpotInfos.Single(row => row.RequiredWildCount == wilds);
      // The bar pays 80 times the bet of 1,000,000. The jackpot is its row's share of the plan's
      // value, with the fraction cut off by the cast.
      Assert.Equal((80_000_000, (long)(step.JackpotPercentage * plan.JackpotValue)), (plan.BarPrize!.Coins, plan.Jackpot!.Coins));
      Assert.Equal((wilds, plan.SpinsCount), (plan.WildCounts.Last(), plan.Spins.Count));
      Assert.Equal((4, 0), (rules.Progress(1)!.CurrentCount, rules.Progress(7)!.CurrentCount));
      Assert.DoesNotContain(rules.DataSave.ItemsCollected, item => item.Completed);
    }
  }

  [Fact]
  public void Twice_in_a_visit_at_the_highest_bet_what_is_shown_is_paid_once() {
    (StartedGame.Profile.SoftCurrency, StartedGame.Profile.PlayerLevel) = (100_000_000_000_000, 900);
    _game.ToMachine(SlotsFactory.SlotDefAphroditeHuge);
    var (bars, feature) = ((AphroditeCollecting)Engine.collecting!, (AphroditeFeatureGame)Engine.featureGame!);
    // The second round uses another choice and shows that nothing from the first, such as wilds or
    // an open window, is left over.
    for (int round = 0; round < 2; round++) {
      Engine.ChooseBet(feature.Rules.MaxBet);
      // Read before the spin, as the payment at the end is measured against the jackpot of this
      // moment.
      long jackpot = (long)JackpotManazer.Instance.GetJackpot(JackpotManazer.JackpotAphrodite, SlotsFactory.SlotDefAphroditeHuge, Engine.Bet);
      AutomaticTest.Collect();
      Engine.SpinButtonClick();
      Assert.Equal(80 * Engine.SpinBet, Claim(bars.jackpotPopup));
      _game.RunUntil(() => feature.StartWindow.IsOpenned);
      feature.StartWindow.StartPopupButton.Press();
      _game.RunUntil(() => feature.AphroditePickOneWindow.Object.Active);
      var choices = feature.AphroditePickOneWindow.Choices;
      // The first press reveals the number of spins in the plan, whichever choice is taken, and
      // the others follow within a second. A second press on the same choice starts the free
      // spins.
      choices[round].SelectButton.Press();
      Assert.Equal($"{Engine.Plan!.Spins.Count} FREE SPINS", choices[round].DisplaySpinsText.Text);
      _game.Run(1);
      Assert.Equal(3, choices.DistinctBy(choice => choice.DisplaySpinsText.Text).Count());
      choices[round].SelectButton.Press();
      _game.RunUntil(() => Engine.WaitsForPress);
      Engine.StartAutoSpin();
      _game.RunUntil(() => feature.AphroditeJackpotPopup.IsOpenned, 120);
      Engine.StopAutoSpin();
      // Counts the wilds still standing on the reels while the popup is open, so the share is
      // derived from what the player sees. They must be gone after the next spin.
      int wilds = Engine.Cylinders.Sum(reel => reel.StaticItems.Count(item => item.Object.Active));
      double share = feature.Rules.JackpotInfos.Single(row => row.RequiredWildCount == wilds).JackpotPercentage;
      Assert.Equal((long)(share * jackpot), Claim(feature.AphroditeJackpotPopup));
      _game.Spin(0);
      Assert.DoesNotContain(Engine.Cylinders.SelectMany(reel => reel.StaticItems), item => item.Object.Active);
    }
    Assert.Empty(_game.Reports);
  }

  [Theory]
  [InlineData("chances")]
  [InlineData("bars")]
  [InlineData("ladder")]
  public void Damaged_data_is_reported_once_and_stops_no_spin(string damage) {
    // Each case spoils another part of the data after the rules are made. Play must survive 3000
    // spins, and the single report shows that the damage is not reported again with every spin.
    var rules = Simulated(10_000_000);
    if (damage == "chances") rules.DataInfo.SymbolDropChance[0].Chance = .5f;
    else if (damage == "bars") rules.DataInfo.SymbolDropChance.Clear();
    else rules.Data.FeatureGameData = new FeatureGameData();
    for (int spin = 0; spin < 3000; spin++) rules.Play(10_000_000);
    Assert.Single(_game.Reports);
  }

  public void Dispose() => _game.Dispose();

  /// <summary>
  /// The rules get a player of their own, so these spins do not touch the profile of the running
  /// game. The bet has to be set before the rules are used, since it decides which reels are open.
  /// </summary>
  private static AphroditeRules Simulated(long bet) {
    var player = new UserProfileVo { PlayerLevel = 60, SoftCurrency = 1_000_000_000 };
    var rules = (AphroditeRules)MachineRules.Of(SlotsFactory.GetDefinition(SlotsFactory.SlotDefAphrodite)!, player);
    rules.Bet = bet;
    return rules;
  }

  /// <summary>Presses five times, and tells the amount that was shown and paid.</summary>
  private long Claim(AphroditeJackpotPopup popup) {
    _game.RunUntil(() => popup.IsOpenned, 20);
    _game.Run(1.5);
    // Taken just before the presses, so the difference is the popup's payment alone. Five presses
    // that paid more than once would exceed the shown amount.
    long before = Coins;
    for (int press = 0; press < 5; press++) popup.claimButton.Press();
    long shown = popup.jackpotTextHelper._currentNumber;
    Assert.Equal(before + shown, Coins);
    _game.RunUntil(() => !popup.IsOpenned);
    return shown;
  }
}
