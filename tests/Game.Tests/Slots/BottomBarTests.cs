using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Outcome.Tools;
using Morvane.Tests.Game.App;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.Slots;

public sealed class BottomBarTests : IDisposable {
  private const string Books = SlotsFactory.SlotDefBooks;

  private readonly DataFolder _data = new();
  private readonly StartedGame _game;

  public BottomBarTests() {
    _game = new StartedGame(_data.Path).ToMenu();
    StartedGame.Profile.PlayerLevel = 101;   // so far from the next one that no reward comes in between
  }

  private static MasterEngine Machine => MasterEngine.Ins;
  private static ListaBotScript Bar => Machine.ListaBot;

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  [Fact]
  public void Reward_spins_cost_nothing_pay_by_their_own_bet_and_are_summed_up_after_the_feature_of_the_last_one() {
    ProfileHelper.FreeSpinsSet(Books, spinsToSet: 2, bet: 7000, totalWin: 0);
    StartedGame.Profile.SoftCurrency = 0;
    _game.ToMachine(Books);
    Assert.Equal(("2", "7,000", true), (Bar._freeSpinsLeftValue.Text, Bar.BetText.Text, Bar._freeSpinsHolder.Active));
    Assert.False(Bar.BetMinusButton.Interactable || Bar.BetPlusButton.BlusBetBonusButton.Interactable);

    _game.Next(2);
    _game.RunUntil(() => Machine.WaitsForPress);
    Assert.Equal((true, false), (Bar.RiskButton.Object.Active, Bar._freeSpinsHolder.Active));
    _game.Spin(0);
    Assert.Equal((14_000, 7000, true),
      (StartedGame.Profile.SoftCurrency, StartedGame.Profile.ExperienceCurrentLevel, Bar._freeSpinsHolder.Active));

    List<(long, long)> told = [];
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Add(popup => {
      if (popup.GetPathId()!.Contains("FreeSpinsReward")) told.Add((ProfileHelper.FreeSpinsGetTotalWin(Books), StartedGame.Profile.OwedWin));
    });
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.Spin(0);
    Assert.Equal([(StartedGame.Profile.SoftCurrency, 0)], told);
    Assert.Equal((0, false, $"{Machine.Bet:N0}"), (ProfileHelper.FreeSpinsGetTotalWin(Books), Bar._freeSpinsHolder.Active, Bar.BetText.Text));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_win_that_the_bar_has_paid_is_not_collected_again() {
    _game.ToMachine();
    long expected = StartedGame.Profile.SoftCurrency + 3 * Machine.Bet;
    _game.Next(4);
    _game.RunUntil(() => Machine.WaitsForPress);
    Bar.ShowWinAnimation();
    Assert.Equal((expected, false), (StartedGame.Profile.SoftCurrency, Bar.RiskButton.Object.Active));
    _game.Spin(0);
    Assert.Equal((expected, ""), (StartedGame.Profile.SoftCurrency, Bar.WinText.Text!.Text));
  }

  [Fact]
  public void The_reels_can_take_presses_as_the_spin_button_does() {
    _game.ToMachine();
    Bar.EnableSpinScreenColliders(true);
    Assert.True(Morvane.Engine.Input.HitTest.Reaches(Bar.SpinButtonScreenColliders[0]));
    Bar.SpinButtonScreenColliders[0].CLICK.Dispatch();
    Assert.True(Machine.IsBusy());
  }
}
