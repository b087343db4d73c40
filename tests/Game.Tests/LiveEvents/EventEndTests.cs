/*
 * Ends a live event at different moments of its machine's play and checks the coins, the wipe of
 * the devil's record and the way back to the menu. Each test opens the devil's or the angel's
 * machine on a data folder of its own, and End jumps the clock past the event. Most then play the
 * machine out and finish in Leave, which compares the balance with a sum worked out before the
 * spins.
 */
using Morvane.Engine.Input;
using Morvane.Game.App.Device;
using Morvane.Game.LiveEvents;
using Morvane.Game.LiveEvents.Popups;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Tests.Game.Machines;
using static Morvane.Tests.Game.Fixtures.StartedGame;

namespace Morvane.Tests.Game.LiveEvents;

/// <summary>The event ends while its machine is busy: all that the spin brings is paid, and only then is the player led out.</summary>
public sealed class EventEndTests : IDisposable {
  private readonly DataFolder _data = new();

  [Theory]
  [InlineData("spin")]
  [InlineData("duel")]
  [InlineData("dice")]
  [InlineData("payout")]
  public void The_devil_pays_his_hoard(string moment) {
    using var game = DevilTests.Open(new(_data.Path, date: RotationTests.DevilBegins.AddHours(1)));
    AutomaticTest.Collect();
    // Worked out before autoplay takes its bet: with 1,000 coins, a bet of 100 and a hoard of
    // 5,000, the end must show 5,900.
    long coins = Profile.SoftCurrency - MasterEngine.Ins.Bet + DevilTests.Record.Jackpot;
    MasterEngine.Ins.StartAutoSpin();
    EndIf("spin");
    game.RunUntil(() => Popup is DevilPlayView);
    EndIf("duel");
    DevilTests.View.PlayButton.Press();
    EndIf("dice");
    DevilTests.View.CloseButton.Press();
    DevilTests.View.OkButton.Press();
    game.Run(8);
    EndIf("payout");
    game.Run(20);
    Leave(game, coins);

    // Called at each stage, but ends the event only at the one that the test's data names.
    void EndIf(string now) {
      if (now == moment) End(game);
    }
  }

  [Fact]
  public void Autoplay_stops_and_a_lost_duel_is_paid_before_the_devil_is_wiped() {
    using var game = DevilTests.Open(new(_data.Path, date: RotationTests.DevilBegins.AddHours(1)));
    // One bet for the spin that leads to the duel and one for the spin that autoplay still makes.
    // A third would show that autoplay had not stopped.
    long coins = Profile.SoftCurrency - 2 * MasterEngine.Ins.Bet;
    DevilTests.Record.HPCurrent = 3;
    DevilTests.ToDuel(game, "lost");
    End(game);
    DevilTests.View.PlayButton.Press();
    DevilTests.View.CloseButton.Press();
    DevilTests.View.OkButton.Press();
    MasterEngine.Ins.StartAutoSpin();
    game.RunUntil(() => Popup is LiveOpsEndPopup);
    // 9 lives and an empty hoard are the wiped state; the 3 lives set above make the change
    // visible.
    Assert.Equal((9, 0), (DevilTests.Record.HPCurrent, DevilTests.Record.Jackpot));
    Leave(game, coins);
  }

  [Fact]
  public void A_game_that_ends_before_the_last_spin_wipes_the_devil_at_its_next_start_but_not_his_duel() {
    using (var game = DevilTests.Open(new(_data.Path, date: RotationTests.DevilBegins.AddHours(1)))) {
      DevilTests.Record.HPCurrent = 3;
      DevilTests.ToDuel(game, "lost");
      End(game);
      game.Run(2);
    }
    // The first run began at hour 1 and skipped 72, so hour 74 lies after the point where it
    // closed.
    using var again = new StartedGame(_data.Path, date: RotationTests.DevilBegins.AddHours(74)).ToMenu();
    // The duel was never thrown, so its mark must outlive the wipe of lives and hoard.
    Assert.Equal((9, 0, true), (DevilTests.Record.HPCurrent, DevilTests.Record.Jackpot, DevilTests.Record.BankrotMiniGame));
  }

  [Theory]
  [InlineData(.5)]
  [InlineData(8)]
  [InlineData(28)]
  [InlineData(40)]
  public void The_angel_pays_lines_mini_jackpot_and_box(double seconds) {
    using var game = AngelTests.Open(new(_data.Path));
    // Wins of 100, 5 and 5 bets less the one bet staked make a gain of 109 bets. The press after
    // the box isn't in the sum, so it mustn't cost anything.
    long coins = Profile.SoftCurrency + (100 + 5 + 5 - 1) * MasterEngine.Ins.Bet;
    AutomaticTest.Collect();
    MasterEngine.Ins.SpinButtonClick();
    game.Run(seconds);
    End(game);
    game.RunUntil(() => Popup is AngelMysticBoxView, 60);
    ((AngelMysticBoxView)Popup!).CollectButton.Click.Dispatch();
    game.RunUntil(() => MasterEngine.Ins.WaitsForPress);
    MasterEngine.Ins.SpinButtonClick();
    game.RunUntil(() => Popup is LiveOpsEndPopup);
    Leave(game, coins);
  }

  [Fact]
  public void Progress_that_starts_again_counts_a_round() {
    using var game = DevilTests.Open(new(_data.Path, date: RotationTests.DevilBegins.AddHours(1)));
    // Lives that go up from 1 to 6 mean a new round. The short run lets the controller see each
    // value before the next replaces it.
    foreach (int lives in new[] { 5, 1, 6 }) {
      DevilTests.Record.HPCurrent = lives;
      game.Run(.1);
    }
    // One round done, plus 3 of 9 lives taken in the second: about 1.3333.
    Assert.Equal(1 + 3 / 9f, LiveOpsController.Instance.GetTotalProgress(), precision: 4);
  }

  public void Dispose() => _data.Dispose();

  /// <summary>
  /// Skips 72 hours and waits for the state to name another machine, which proves that the event
  /// has changed. The old name has to be read before the skip.
  /// </summary>
  private static void End(StartedGame game) {
    string before = GameModel.Instance.GameState.LiveOps.SlotID;
    Clock.Skip(72 * 3600);
    game.RunUntil(() => GameModel.Instance.GameState.LiveOps.SlotID != before, patience: 1);
  }

  /// <summary>
  /// Expects exactly these coins, the open menu and a pointer that isn't blocked. Going back once
  /// more must bring the question about leaving the game, which shows that no other popup is in the
  /// way.
  /// </summary>
  private static void Leave(StartedGame game, long coins) {
    if (Popup is LiveOpsEndPopup) ScreenHolder.Instance.NavigationBackClicked();
    game.Run(2);
    Assert.Equal((coins, true, false), (Profile.SoftCurrency, MainMenuScreenView.Instance.IsOpened, Pointer.IsBlocked));
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.IsType<ExitGamePopupView>(Popup);
    Assert.Empty(game.Reports);
  }
}
