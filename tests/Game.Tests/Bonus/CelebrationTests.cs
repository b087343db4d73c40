using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Outside.Config;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester;

namespace Morvane.Tests.Game.Bonus;

/// <summary>A great win and the advertisements around it.</summary>
public sealed class CelebrationTests : IDisposable {
  private readonly StartedGame _game;
  private readonly WinPopupView _popup;
  private readonly long _coins, _win;

  public CelebrationTests() {
    _game = new StartedGame().ToMachine();
    TutorialTools.Graduate();
    // The spin is not to bring a level and its reward.
    StartedGame.Profile.PlayerLevel = 50;
    _game.Run(181);
    _game.Next(20);
    _game.RunUntil(() => StartedGame.Popup is WinPopupView { Buttons.Active: true }, 30);
    (_popup, _coins, _win) = ((WinPopupView)StartedGame.Popup!, StartedGame.Profile.SoftCurrency, MasterEngine.Ins.TotalWin);
    Quiet.IsOn = false;
  }

  public void Dispose() => _game.Dispose();

  [Fact]
  public void A_video_doubles_the_win_even_if_the_back_key_comes_just_before_it() {
    _popup.DoubleButton.Press();
    _popup.NavigationBackClicked();
    _game.RunUntil(() => StartedGame.Popup is null, 10);
    AssertPaid(2 * _win);
  }

  [Fact]
  public void Its_rain_of_coins_does_not_wait_for_the_next_win() {
    Assert.NotEmpty(_popup.Panel.Rain.Children);
    _popup.CollectButton.Press();
    _game.Run(.1);
    Assert.Empty(_popup.Panel.Rain.Children);
  }

  [Fact]
  public void A_video_that_is_closed_early_leaves_the_plain_win() {
    _popup.DoubleButton.Press();
    _game.Run(2);
    ScreenHolder.Instance.NavigationBackClicked();
    _game.Run(1);
    Assert.True(_popup.CollectButton.Interactable);
    _popup.CollectButton.Press();
    AssertPaid(_win);
  }

  [Fact]
  public void The_machine_goes_on_after_the_interstitial_that_follows_a_plain_win() {
    ServerModel.Instance.CurrentServerConfig.ShowInterstitialLimit = 0;
    _popup.CollectButton.Press();
    _game.Run(1);
    Assert.IsType<HouseAdvertisementView>(StartedGame.Popup);
    _game.RunUntil(() => StartedGame.Popup is null, 10);
    AssertPaid(_win);
  }

  [Theory]
  [InlineData(false, 2)]
  [InlineData(true, 9)]
  public void Autoplay_leaves_time_to_double_even_the_greatest_and_goes_on(bool isHurried, double patience) {
    _game.Spin(0);
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, 40);
    MasterEngine.Ins.StartAutoSpin();
    LevelEngineBoss.Instance.TestZadelNasobok = false;
    _game.RunUntil(() => StartedGame.Popup is HugeWinPopupView, 20);
    _game.Run(1);
    if (isHurried) ScreenHolder.Instance.NavigationBackClicked();
    _game.RunUntil(() => StartedGame.Popup is HugeWinPopupView { Buttons.Active: true }, 20);
    _game.Run(5);
    Assert.True(StartedGame.Popup is HugeWinPopupView { DoubleButton.Object.Active: true });
    _game.RunUntil(() => StartedGame.Popup is null, patience);
  }

  private void AssertPaid(long coins) {
    _game.Spin(0);
    Assert.Equal(_coins + coins, StartedGame.Profile.SoftCurrency);
    Assert.Empty(_game.Reports);
  }
}
