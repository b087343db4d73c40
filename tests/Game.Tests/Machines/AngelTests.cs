/*
 * Checks the angel machine, where wins collect lines for symbols, full sets pay and fill a mystic
 * box, and the box pays its jackpot. The tests open the machine through Open, plant a state in
 * Record or Rules and a fixed win in WinPrototype, and then spin. Rules and Record read the
 * running game, so they work only after Open.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using static Morvane.Tests.Game.Fixtures.StartedGame;

namespace Morvane.Tests.Game.Machines;

public sealed class AngelTests {
  public static AngelRules Rules => (AngelRules)MasterEngine.Ins.Rules;
  public static AngelCollectingVo Record => Profile.AngelCollectings.OfMachine(SlotsFactory.SlotDefAngelNew);

  public static StartedGame Open(StartedGame game) => game.ToKnownMachine(SlotsFactory.SlotDefAngelNew);

  /// <summary>The next spin brings feathers the lowest line and trumpets the highest, the last that each of them lacks.</summary>
  internal static void PrepareTwoSymbols() {
    Rules.GetAngelLineBySymbolType(1).CollectedLines = [0, 1, 3, 4];
    Rules.GetAngelLineBySymbolType(2).CollectedLines = [0, 2, 3, 4];
    LevelEngineBoss.Instance.WinPrototype = new() { IsWin = true, BetWinMultiplier = 3, SymbolTypes = [1, 3, 2, 1, 4, 2, 1, 5, 2] };
  }

  [Fact]
  public void Two_symbols_of_one_spin_both_pay_at_its_bet() {
    using var game = Open(new());
    long coins = Profile.SoftCurrency, bet = MasterEngine.Ins.Bet;
    // Symbol 2 is already in the box, so the spin may add only symbol 1: the result is [2, 1]
    // without a duplicate.
    Record.AngelJackpotCollectedSymbols = [2];
    PrepareTwoSymbols();
    MasterEngine.Ins.SpinButtonClick();
    // Raised while the reels turn. The payments must still follow the bet of the spin: 5 + 10 for
    // the sets less 1 for the spin, with the win of 3 added after the next step.
    MasterEngine.Ins.Bet = 10 * bet;
    game.RunUntil(() => MasterEngine.Ins.WaitsForPress, 60);
    Assert.Equal(coins + (5 + 10 - 1) * bet, Profile.SoftCurrency);
    game.Spin(0);
    Assert.Equal((coins + (5 + 10 + 3 - 1) * bet, bet * 8 / 100), (Profile.SoftCurrency, Record.AngelJackpot));
    Assert.Equal([2, 1], Record.AngelJackpotCollectedSymbols);
    Assert.All(Record.AngelCollectedLines, entry => Assert.Empty(entry.CollectedLines));
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void A_press_hurries_the_lines_and_the_table_shows_what_is_stored() {
    using var game = Open(new());
    LevelEngineBoss.Instance.WinPrototype = new() { IsWin = true, BetWinMultiplier = 3, SymbolTypes = [1, 3, 2, 1, 4, 2, 1, 5, 2] };
    double unhurried = Lines(press: false), hurried = Lines(press: true);
    Assert.InRange(unhurried, 6.8, 7.3);
    Assert.InRange(hurried, 2.2, 2.7);
    Assert.Equal(1, Clock.Scale);
    var ribbons = ((AngelCollecting)MasterEngine.Ins.collecting!).AngelLineAnimator;
    Assert.Equal((false, true), (ribbons._LineRenderer.Object.Active, ribbons._BasicLineRenderer.Object.Active));
    game.ToMachine().Run(1);
    game.ToMachine(SlotsFactory.SlotDefAngelNew).Run(1);
    var table = ((AngelCollecting)MasterEngine.Ins.collecting!).AngelLineCounterComponent.ItemList;
    Assert.Equal(["00100", "01000", "00000"], table.Take(3).Select(item => string.Concat(item.LineList.Select(line => line.Opacity))));
    Assert.Equal([2], Rules.GetAngelLineBySymbolType(1).CollectedLines);

    double Lines(bool press) {
      MasterEngine.Ins.SpinButtonClick();
      game.RunUntil(() => MasterEngine.Ins.IsShowingWin);
      // Taken from the unscaled clock, since a press may speed up the game's own clock and the
      // gain would not show there. Clock.Scale must be back at 1 afterwards.
      double start = Clock.UnscaledNow;
      if (press) MasterEngine.Ins.SpinButtonClick();
      game.RunUntil(() => MasterEngine.Ins.WaitsForPress);
      double seconds = Clock.UnscaledNow - start;
      game.Spin(0);
      return seconds;
    }
  }

  /// <summary>
  /// The sum is rounded to whole bets: 123.6 becomes 124, and the half in 2.5 goes down to 2.
  /// </summary>
  [Theory]
  [InlineData(2.5, 2)]
  [InlineData(123.6, 124)]
  public void The_box_pays_whole_lowest_bets_once_and_only_by_its_button(double holds, long pays) {
    using var game = Open(new());
    long coins = Profile.SoftCurrency, bet = MasterEngine.Ins.Bet;
    AutomaticTest.Collect();
    // The coming spin adds its own share to the jackpot, so that share is taken off first and the
    // box holds the intended amount when it opens.
    Record.AngelJackpot = (long)(holds * bet) - AngelRules.GetCoinsToJackpotFromBet(bet);
    MasterEngine.Ins.SpinButtonClick();
    game.RunUntil(() => Popup is AngelMysticBoxView, 60);
    var box = (AngelMysticBoxView)Popup!;
    // Going back must not close the box, or the button used next would be gone.
    ScreenHolder.Instance.NavigationBackClicked();
    box.OpenBoxButton.Press();
    game.RunUntil(() => box.CollectButton.Object.ActiveInTree, 6);
    Assert.Equal(pays * bet, box._TextHelper._currentNumber);
    // Five presses in a row may pay only once, which the exact balance below proves.
    for (int press = 0; press < 5; press++) box.CollectButton.Click.Dispatch();
    game.Spin(0);
    Assert.Equal((coins + (pays + 5 + 5 - 1) * bet, 0, 0),
      (Profile.SoftCurrency, Record.AngelJackpot, Record.AngelJackpotCollectedSymbols.Count));
    Assert.Empty(game.Reports);
  }
}
