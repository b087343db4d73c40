using Morvane.Engine.Input;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.LiveEvents.Items;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Machines.Devil;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Pages;
using static Morvane.Tests.Game.Fixtures.StartedGame;

namespace Morvane.Tests.Game.Machines;

public sealed class DevilTests : IDisposable {
  private readonly DataFolder _data = new();

  public static DevilFeatureGameVo Record => DevilLiveOps.devilData;
  public static DevilPlayView View => (DevilPlayView)Popup!;

  public static StartedGame Open(StartedGame game) => game.ToKnownMachine(SlotsFactory.SlotDefDevil);

  internal static void ToDuel(StartedGame game, string result) {
    DevilFeatureGame.RigDuel(result);
    game.RunUntil(() => Popup is DevilPlayView);
    game.Run(1);
  }

  [Fact]
  public void The_hoard_and_the_bankruptcy_follow_the_bets() {
    using var game = new StartedGame(_data.Path).ToMenu();
    Assert.Equal([10, 12, 15, 18, 20, 22, 25, 28, 30],
      Enumerable.Range(1, 9).Select(lives => DevilHoard.GetCoinstoJackpotFromBet(1000, lives)));
    foreach (var (bets, paid, lives, least, most) in new[] { (200_000, 0, 5, 19_200, 44_800), (1_000_000, 0, 1, 100_000, 100_000),
      (1_000_000, 900_000, 9, 1000, 1000) }) {
      var record = new DevilFeatureGameVo { TotalBetCoins = bets, TotalBankrotCoins = paid, HPCurrent = lives };
      long[] drawn = [.. Enumerable.Range(0, 2000).Select(_ => DevilHoard.GetBankrotCreditsFromBet(record, bet: 1000, minBet: 100))];
      Assert.Equal((least, most, 0), (drawn.Min(), drawn.Max(), drawn.Sum(coins => coins % 100)));
    }
    foreach (var (start, end, from, to) in new[] { (1, 3, 3, 3), (4, 7, 5, 7), (10, 12, 10, 10) })
      Assert.Equal((from, to), (DevilHoard.GetIntervalIntersectionMin(start, end, 5, 9),
        DevilHoard.GetIntervalIntersectionMax(start, end, 5, 9)));
  }

  [Fact]
  public void The_first_duels_are_scripted_and_then_nobody_gets_more_than_three_ahead() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var record = new DevilFeatureGameVo();
    Assert.Equal(["player", "player", "devil"], Enumerable.Range(0, 3).Select(_ => DevilDice.Throw(record).Winner));
    Assert.Equal(0, record.BalanceWinNumber);
    var thrown = Enumerable.Range(0, 500).Select(_ => (Duel: DevilDice.Throw(record), record.BalanceWinNumber)).ToList();
    Assert.Equal((-3, 3), (thrown.Min(each => each.BalanceWinNumber), thrown.Max(each => each.BalanceWinNumber)));
    Assert.Equal(503, record.DevilTotalWins + record.PlayerTotalWins + thrown.Count(each => each.Duel.IsDraw));
  }

  [Theory, InlineData(true), InlineData(false)]
  public void A_duel_that_nobody_watches_is_thrown_to_its_end_and_counts_for_its_spin(bool playerWins) {
    using var game = Open(new(_data.Path));
    var rules = (DevilRules)MasterEngine.Ins.Rules;
    (Record.HPCurrent, Record.Jackpot, Record.TotalBetCoins) = (1, 777_000, 100 * rules.Bet);
    rules.Rig(playerWins);
    long coins = rules.Play(rules.Bet, rules.GetStartPrototype(-1));
    Assert.Equal(playerWins ? (777_000, 9) : (-Record.TotalBankrotCoins, 1), (coins, Record.HPCurrent));
    Assert.True(coins != 0 && !Record.BankrotMiniGame);
  }

  [Fact]
  public void The_testers_dice_fall_as_their_weights_say() {
    const int throws = 50_000;
    double all = Enumerable.Range(3, 16).Sum(TestUtils.GetPropability);
    Assert.Equal([.0072, .0457, .1274], ((int[])[3, 15, 10]).Select(sum => Math.Round(TestUtils.GetPropability(sum) / all, 4)));
    var counts = Enumerable.Range(0, throws).CountBy(_ => TestUtils.CreateRandom()).ToDictionary();
    Assert.Equal(Enumerable.Range(3, 16), counts.Keys.Order());
    Assert.All(counts, sum => Assert.Equal(TestUtils.GetPropability(sum.Key) / all, (double)sum.Value / throws, tolerance: .008));
  }

  [Fact]
  public void A_spin_counts_twice_and_a_lost_duel_takes_no_more_than_there_is() {
    using var game = Open(new(_data.Path));
    long bet = MasterEngine.Ins.Bet, hoard = Record.Jackpot;
    game.Next(0);
    game.Spin(0);
    Assert.Equal((16_668_317, 2 * bet, hoard + 40_000), (hoard, Record.TotalBetCoins, Record.Jackpot));

    (Record.TotalBetCoins, Profile.SoftCurrency) = (10_000 * bet, bet + 4000);
    ToDuel(game, "lost");
    game.Spin(0);
    Assert.Equal((0, hoard + 41_000, 9), (Profile.SoftCurrency, Record.Jackpot, Record.HPCurrent));
    Assert.Equal(100 * bet, Record.TotalBankrotCoins);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void The_dice_land_on_what_was_drawn_and_a_second_duel_knows_nothing_of_the_first() {
    using var game = Open(new(_data.Path));
    for (int lives = 8; lives >= 7; lives--) {
      ToDuel(game, "won");
      View.CloseButton.Click.Dispatch();
      ScreenHolder.Instance.NavigationBackClicked();
      for (int press = 0; press < 5; press++) View.PlayButton.Click.Dispatch();
      game.Run(7);
      var lying = View._DicesPlayer.ConvertAll(die => die.Die.Number);
      if (lives == 7) View.CloseButton.Click.Dispatch();   // skips the devil's throw
      game.RunUntil(() => View.OkButton.Object.Active, 25);
      Assert.Equal(lying, View._DicesPlayer.ConvertAll(die => die.Die.Number));
      Assert.Equal((Record.MiniGamePlayerNumber, Record.MiniGameDevilNumber), (View._DicesPlayer.Sum(die => die.Die.Number),
        View._DicesDevil.Sum(die => die.Die.Number)));
      game.Spin(0);
      Assert.Equal(lives, Record.HPCurrent);
    }
    Assert.Empty(game.Reports);
  }

  [Theory]
  [InlineData("won", false, 8)]
  [InlineData("won", true, 8)]
  [InlineData("lost", true, 9)]
  public void A_duel_that_the_game_ends_in_comes_back_and_counts_once(string result, bool wasThrown, int lives) {
    long bet, coins;
    (int, int) dice;
    using (var game = Open(new(_data.Path))) {
      MasterEngine.Ins.ChooseBet(bet = ProfileHelper.BetInfo.BetListAll[1]);
      ToDuel(game, result);
      if (wasThrown) View.PlayButton.Press();
      game.Run(1);
      (coins, dice) = (Profile.SoftCurrency + Profile.Dues.Sum(due => due.Coins), (Record.MiniGamePlayerNumber, Record.MiniGameDevilNumber));
      GameModel.Instance.GameState.CurrentSelectedBet = 0;
    }
    using var again = Open(new(_data.Path));
    Assert.IsType<DevilPlayView>(Popup);
    again.Spin(0);
    again.Run(5);
    if (wasThrown) Assert.Equal(dice, (Record.MiniGamePlayerNumber, Record.MiniGameDevilNumber));
    Assert.Equal((lives, coins, bet, false, false), (Record.HPCurrent, Profile.SoftCurrency, MasterEngine.Ins.Bet, Record.BankrotMiniGame,
      Pointer.IsBlocked));
    Assert.Empty(again.Reports);
  }

  [Fact]
  public void A_draw_can_only_be_thrown_again() {
    using var game = new StartedGame(_data.Path).ToMenu();
    (Record.BankrotMiniGame, Record.BankrotBet, Record.MiniGamePlayerNumber, Record.MiniGameDevilNumber) = (true, 666_666, 10, 10);
    Open(game);
    View.PlayButton.Press();
    View.CloseButton.Press();
    Assert.Equal((9, "10", "10"), (Record.HPCurrent, View.PlayerScoreText.Get<Label>()!.Text, View.DevilScoreText.Get<Label>()!.Text));
    View.AgainButton.Press();
    Assert.Equal(8, Record.HPCurrent);
  }

  [Theory]
  [InlineData(0, 0)]
  [InlineData(9, 5000)]
  public void A_devil_without_lives_pays_only_if_he_was_beaten(int wins, long paid) {
    using var game = new StartedGame(_data.Path).ToMenu();
    (Record.HPCurrent, Record.PlayerTotalWins, Record.Jackpot) = (0, wins, 5000);
    Open(game).Run(20);
    Assert.Equal((9, 1_000_000_000 + paid, false), (Record.HPCurrent, Profile.SoftCurrency, Pointer.IsBlocked));
  }

  [Fact]
  public void His_terms_never_cover_his_end() {
    using var game = new StartedGame(_data.Path).ToMenu();
    (Record.HPCurrent, Record.PlayerTotalWins, Record.Jackpot) = (0, 9, 5000);
    game.ToMachine(SlotsFactory.SlotDefDevil).Run(20);
    Assert.True(ScreenHolder.Instance._currentScreenItem!.IsScreen<MainMenuScreenView>() && ScreenHolder.Instance.IsFree);
  }

  [Fact]
  public void The_last_life_ends_autoplay_and_leaving_in_the_payout_loses_nothing() {
    using var game = Open(new(_data.Path));
    AutomaticTest.Collect();
    long coins = Profile.SoftCurrency - MasterEngine.Ins.Bet + Record.Jackpot;
    MasterEngine.Ins.StartAutoSpin();
    game.Run(.1);
    Assert.False(((DevilFeatureGame)MasterEngine.Ins.featureGame!).DevilButton.Interactable);   // his terms would lie under the duel
    game.RunUntil(() => Popup is DevilPlayView);
    View.PlayButton.Press();
    View.CloseButton.Press();
    View.OkButton.Press();
    game.Run(4);
    Assert.True(Pointer.IsBlocked && !MasterEngine.Ins.IsAutoSpin);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    game.Run(15);
    Assert.Equal((coins, false), (Profile.SoftCurrency, Pointer.IsBlocked));
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.IsType<ExitGamePopupView>(Popup);
    Assert.Empty(game.Reports);
  }

  public void Dispose() => _data.Dispose();
}
