/*
 * Checks the order and lifetime of popups that ScreenHolder manages while a machine is open. The
 * constructor starts the game in a machine, the tests open or queue popups and let the clock run,
 * and StartedGame.Popup tells which one is in front.
 */
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Engine;

namespace Morvane.Tests.Game.Lobby;

public sealed class PopupOrderTests : IDisposable {
  private readonly StartedGame _game;

  public PopupOrderTests() => _game = new StartedGame().ToMachine();

  public void Dispose() => _game.Dispose();

  private static ScreenHolder Screens => ScreenHolder.Instance;
  private static MasterEngine Machine => MasterEngine.Ins;

  [Fact]
  public void What_comes_by_itself_waits_for_popups_spins_and_what_was_asked_for_before() {
    Screens.ShowScreen<OptionsPopupView>();
    // Cancelled before any time passes, so the shop must not turn up in the queue below.
    Screens.ShowWhenFree(delay: 0, () => Screens.ShowScreen<ShopPopupView>()).Cancel();
    // Queued first but with the longer delay: the order of asking decides, so credits still come
    // before the piggy popup.
    Screens.ShowWhenFree(1, () => Screens.ShowScreen<CreditsPopupView>());
    Screens.ShowWhenFree(delay: 0, () => Screens.ShowScreen<PigyEmptyPopupView>());
    _game.Run(3);
    Assert.IsType<OptionsPopupView>(StartedGame.Popup).Close();

    // A spin starts right after the options close, so the queue has to wait for its end as well.
    _game.Next(0);
    _game.RunUntil(() => StartedGame.Popup != null);
    Assert.False(Machine.IsSpinning);
    Assert.IsType<CreditsPopupView>(Assert.Single(Screens._openedPopups).Screen).Close();
    _game.Run(.5);
    Assert.IsType<PigyEmptyPopupView>(StartedGame.Popup);
  }

  [Fact]
  public void A_popups_timer_waits_beneath_another_popup_and_closes_only_its_own() {
    OpenBigWinInAutoplay();
    Screens.ShowScreen<OptionsPopupView>();
    // Longer than the 14 seconds allowed below, so a timer that ran on beneath the options would
    // already have closed the big win.
    _game.Run(20);
    Assert.Equal(2, Screens._openedPopups.Count);
    Assert.IsType<OptionsPopupView>(StartedGame.Popup).Close();
    _game.RunUntil(() => StartedGame.Popup == null, 14);
  }

  [Fact]
  public void A_popup_closed_from_outside_leaves_no_timer_behind() {
    OpenBigWinInAutoplay();
    // Leaving the machine closes the big win before its time. Had its timer survived, it would
    // strike the options during the next 20 seconds.
    Screens.GoTo<MainMenuScreenView>();
    Screens.ShowScreen<OptionsPopupView>();
    _game.Run(20);
    Assert.IsType<OptionsPopupView>(StartedGame.Popup);
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void The_popup_that_holds_the_game_stays_on_top_of_everything() {
    Screens.ShowScreen<AllwaysOnlinePopupView>();
    Screens.ShowScreen<OptionsPopupView>();
    Assert.True(Assert.IsType<AllwaysOnlinePopupView>(StartedGame.Popup).IsOpened);
    // Closing all spares this popup, and the machine screen beneath counts as not opened while it
    // is there.
    Screens.CloseAllPopups();
    Assert.IsType<AllwaysOnlinePopupView>(Assert.Single(Screens._openedPopups).Screen);
    Assert.False(LevelScreenView.Instance.IsOpened);
  }

  [Fact]
  public void A_prize_is_paid_once_when_its_popup_is_closed_from_outside() {
    ProfileHelper.AddExperience(ProfileHelper.GetExperienceNeedForNextLevel(1));
    // Fixed before the loop, so the second showing must add nothing. The bar is compared too,
    // because it could lag behind the profile.
    long expected = ProfileHelper.GetSoftCurrency() + StartedGame.Profile.OwedLevelUpReward;
    for (int showing = 0; showing < 2; showing++) {
      Screens.ShowScreen<LevelUpPopupView>();
      Screens.CloseAllPopups();
      _game.Run(5);
      Assert.Equal((expected, expected), (ProfileHelper.GetSoftCurrency(), ListaTopScript.Instace.m_VirtualCurrency));
    }
  }

  /// <summary>
  /// A win of 15 brings the big win popup, and autoplay makes it one that closes by itself after a
  /// while.
  /// </summary>
  private void OpenBigWinInAutoplay() {
    _game.Next(15);
    Machine.StartAutoSpin();
    _game.RunUntil(() => StartedGame.Popup != null, 20);
    Assert.IsType<BigWinPopupView>(StartedGame.Popup);
  }
}
