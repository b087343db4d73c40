/*
 * Plays whole spins in a started game and compares reels, coins, gems and statistics with what the
 * outcome calls for. The tests set the coins and the wanted result first, then start a spin,
 * autoplay or the automatic test, and let game time run until the machine reports the end or comes
 * to rest. Each test opens a game of its own, and Machine is looked up anew at each use, as a
 * machine may be closed and opened again on the way.
 */
using Morvane.Engine.Input;
using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

/// <summary>Whole spins through the real machine.</summary>
public sealed class SpinTests {
  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  [Theory]
  [InlineData(SlotsFactory.SlotDefMultiplay)]
  [InlineData(SlotsFactory.SlotDefSizzling)]
  [InlineData(SlotsFactory.SlotDefJokerPlus2New)]
  public void However_it_is_hurried_a_spin_shows_its_result_and_pays_it_once(string machine) {
    using var game = new StartedGame().ToKnownMachine(machine);
    // A fixed seed, so that the presses fall alike in each run of the test.
    var random = new Random(1);
    var wins = new List<WinLineVo>();
    List<int> shown = [];
    bool ended = false;
    // Filled when the last reel stops and emptied by the stops before it, so it holds what the
    // player sees at landing.
    Machine.OnCylinderStop.Add(isLast => shown = isLast ? Shown() : []);
    Machine.OnSpinEnd.Add(() => ended = true);
    for (int spin = 0; spin < 25; spin++) {
      long coins = StartedGame.Profile.SoftCurrency = Machine.Bet * 10;
      double gems = StartedGame.Profile.ExtraCurrency1;
      ended = false;
      Machine.SpinButtonClick();
      // Counts the win from the drawn prototype apart from the payment, to give the sum expected
      // at the end.
      Machine.Rules.CountWin(Machine.LastPrototype!, wins);
      Assert.Equal(coins - Machine.Bet, StartedGame.Profile.SoftCurrency);
      while (!ended) Press();
      Assert.True(StartedGame.Profile.ExtraCurrency1 > gems, "every bet earns gems");
      Assert.Equal(Machine.LastPrototype!.SymbolTypes, shown);
      // From 10 bets one is taken at the click and the win is added; a win paid twice or lost by
      // hurrying would show here.
      Assert.Equal(coins - Machine.Bet + WinAmount.Coins(Machine.Bet, wins), StartedGame.Profile.SoftCurrency);
    }
    Assert.Empty(game.Reports);

    void Press() {
      // An open popup is closed first; otherwise about one look in twelve presses the button, at
      // steps of 0.05 seconds.
      if (ScreenHolder.Instance._openedPopups.Count > 0) ScreenHolder.Instance.CloseLastPopup(forceClose: true);
      else if (random.Next(12) == 0) Machine.SpinButtonClick();
      game.Run(.05);
    }
  }

  [Theory]
  [InlineData(0)]
  [InlineData(4999)]
  public void Autoplay_goes_on_until_the_coins_run_out(long left) {
    using var game = new StartedGame().ToMachine();
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, 0);
    long spins = Machine.SlotStatsInfo.Spins;
    // Enough for three lost spins and a rest that must be smaller than a bet, or a fourth spin
    // would follow.
    StartedGame.Profile.SoftCurrency = Machine.Bet * 3 + left;
    Machine.StartAutoSpin();
    game.RunUntil(() => !Machine.IsAutoSpin, 60);
    Assert.Equal(spins + 3, Machine.SlotStatsInfo.Spins);
    Assert.Equal(left, StartedGame.Profile.SoftCurrency);
  }

  [Fact]
  public void Autoplay_begins_the_free_spins_of_a_player_who_has_pressed_something_and_left() {
    using var game = new StartedGame().ToKnownMachine(SlotsFactory.SlotDefBooks);
    LevelEngineBoss.Instance.ZadelFeatureHru();
    Machine.StartAutoSpin();
    game.RunUntil(() => Machine.IsSpinning);
    game.RunUntil(() => !Machine.IsSpinning);
    game.Run(.5);
    // The player presses once, away from the button, and does nothing more; autoplay then has to
    // begin the free spins alone.
    foreach (var kind in new[] { InputKind.Press, InputKind.Release }) Pointer.Enqueue(new(kind, new(2, 2)));
    game.RunUntil(() => Machine is { IsFeatureSpin: true, IsSpinning: true }, 30);
  }

  [Fact]
  public void The_automatic_test_plays_so_many_paid_spins_at_one_bet_also_on_a_machine_that_closes() {
    using var game = new StartedGame().ToMachine(SlotsFactory.SlotDefBooks);
    StartedGame.Profile.SoftCurrency = 100_000_000;
    long bet = Machine.Bet;
    // Half a second after the first spin the main menu takes the place of the machine, so the test
    // has to open it again, which the 2 openings below confirm.
    Machine.OnSpinEnd.AddOnce(() => CallBackManager.Instance.AddCallBack(.5, () => ScreenHolder.Instance.ShowScreen<MainMenuScreenView>()));
    game.Spin(200);
    Assert.Equal((200, 200 * bet, 2), (Machine.SlotStatsInfo.Spins, StartedGame.Profile.SoftCurrencySpent, Machine.SlotStatsInfo.OpenGame));
    Assert.True(Machine.IsAtRest && !LevelEngineBoss.Instance.IS_AUTO_TEST_MODE);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void A_tester_sets_bet_and_pace_and_his_log_ends_the_test() {
    using var game = new StartedGame().ToMachine();
    var tester = LevelEngineBoss.Instance;
    (tester.IS_AUTO_TEST_MODE, tester.IS_LOG_ENABLED, tester._testTotalSpins) = (true, true, 2);
    (tester._testPercStavka, tester._timeScaleMultiplier, tester.WinPrototype) = (0, 2, Machine.SlotData.LosePrototypes[0]);
    // Both are read before the start: the spins lose, so the log has to show the coins falling by
    // the least bet.
    long coins = StartedGame.Profile.SoftCurrency, bet = ProfileHelper.BetInfo.MinBet;
    Machine.StartAutoSpin();
    game.RunUntil(() => !Machine.IsAutoSpin, patience: 5);
    Assert.Equal($"2 2 {coins - 2 * bet} {bet} 0 {coins - 3 * bet} 1", tester.Logs[^1]);
    Assert.False(tester.IS_AUTO_TEST_MODE || tester.IS_LOG_ENABLED);
  }

  /// <summary>
  /// Goes reel by reel, the order in which the symbols of the prototype are compared with it.
  /// </summary>
  private static List<int> Shown() => [.. Machine.Cylinders.SelectMany(reel => reel.Shown.Select(item => item.Type))];
}
