using Morvane.Game.App.Device;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Bonus;

/// <summary>A gambled win is worth what the last card made of it, however the gamble ends.</summary>
public sealed class GambleTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  private static DoubleWinCardsPopup Popup => (DoubleWinCardsPopup)ScreenHolder.Instance._openedPopups[^1].Screen!;

  private static long WinAndGamble(StartedGame game) {
    game.Next(5);
    game.RunUntil(() => Machine.ListaBot.RiskButton.Object.Active, 30);
    long win = Machine.CurrentWin;
    Machine.ListaBot.RiskButton.RiskButton.Press();
    game.RunUntil(() => ScreenHolder.Instance._openedPopups.Count > 0 && Popup.RedButton.Interactable);
    return win;
  }

  [Fact]
  public void The_cards_are_fair_and_a_right_guess_is_paid_doubled_and_once() {
    using var game = new StartedGame(_data.Path).ToMachine();
    var cards = Enumerable.Range(0, 4000).CountBy(i => DoubleWinCardsPopup.Draw(red: i % 2 == 0)).ToDictionary();
    Assert.All(cards.Values, count => Assert.InRange(count, 850, 1150));
    Assert.Equal((4, 2), (cards.Count, cards.Keys.Count(CardItemScript.IsRed)));

    LevelEngineBoss.Instance.RISK_ALWAYS_WIN = true;
    long win = WinAndGamble(game), coins = StartedGame.Profile.SoftCurrency;
    Popup.RedButton.Press();
    Popup.BlackButton.Press();   // while the card turns nothing else counts
    game.Run(2);
    Popup.NavigationBackClicked();
    Popup.CollectButton.Press();
    game.RunUntil(() => ScreenHolder.Instance._openedPopups.Count == 0);
    game.Run(2);
    Assert.Equal(coins + 2 * win, StartedGame.Profile.SoftCurrency);
    Assert.Empty(game.Reports);
  }

  [Theory, InlineData(5), InlineData(2)]
  public void It_ends_by_itself_on_the_top_rung_or_with_the_first_wrong_guess(int rightGuesses) {
    using var game = new StartedGame(_data.Path).ToMachine();
    long win = WinAndGamble(game), coins = StartedGame.Profile.SoftCurrency;
    var popup = Popup;
    LevelEngineBoss.Instance.RISK_ALWAYS_WIN = true;
    for (int guess = 0; guess < rightGuesses; guess++) {
      Assert.Equal(guess, popup.WinItemList.FindIndex(rung => rung.PreviewHighlight.Active));
      popup.BlackButton.Press();
      game.RunUntil(() => popup.BlackButton.Interactable || popup._DoPlnaAnimacia.Active, 3);
    }
    bool isTop = rightGuesses == GambleLadder.Rungs;
    if (!isTop) GuessWrong(game, popup);
    Assert.Equal((isTop, isTop ? "TAKE" : "EXIT"), (popup._DoPlnaAnimacia.Active, popup.CollectButtonText.Text));
    Assert.Equal(isTop ? 5 : 0, popup.WinItemList.Count(rung => rung.Tick.Active));
    if (isTop) {
      game.Run(3);
      Assert.Equal(popup.WinItemList[^1].CoinsText.Text, popup.TopText.Text!.Text);
    }
    game.RunUntil(() => !popup.IsOpened, isTop ? 8 : 2);
    Assert.Equal(isTop ? "COLLECT" : "SPIN", Machine.ListaBot.SpinButtonScript._bigText.Text);
    game.Run(2);
    Assert.Equal(coins + (isTop ? GambleLadder.Of(win)[^1] : 0), StartedGame.Profile.SoftCurrency);
    Assert.Equal(1, GameModel.Instance.GameState.DoubleUpCounter);
    Assert.Empty(game.Reports);
  }

  private static void GuessWrong(StartedGame game, DoubleWinCardsPopup popup) {
    LevelEngineBoss.Instance.RISK_ALWAYS_WIN = false;
    Randomizer.Seed(1);
    bool comesRed = CardItemScript.IsRed(DoubleWinCardsPopup.Draw(red: true));
    Randomizer.Seed(1);
    (comesRed ? popup.BlackButton : popup.RedButton).Press();
    game.Run(1);
  }

  [Fact]
  public void Closing_the_game_while_a_card_turns_changes_nothing_of_what_was_drawn() {
    for (int i = 0; i < 4; i++) {
      long coins, expected;
      using (var game = new StartedGame(_data.Path).ToMachine()) {
        long win = WinAndGamble(game);
        coins = StartedGame.Profile.SoftCurrency;
        Popup.RedButton.Press();
        expected = Machine.CurrentWin;
        Assert.True(expected == 0 || expected == 2 * win);
      }
      using (new StartedGame(_data.Path).ToMenu()) Assert.Equal(coins + expected, StartedGame.Profile.SoftCurrency);
    }
  }
}
