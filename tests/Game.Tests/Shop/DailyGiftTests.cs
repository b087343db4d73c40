using Morvane.Engine.Input;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Shop.Coins;

namespace Morvane.Tests.Game.Shop;

public sealed class DailyGiftTests {
  [Fact]
  public void It_comes_once_every_20_hours_however_often_it_is_pressed() {
    using var game = new StartedGame().ToMenu();
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
    DailyShopBonusScript gift = ((ShopPopupView)ScreenHolder.Instance.GetScreenById<ShopPopupView>()!.Screen!).DailyShopBonusButton;
    long before = ProfileHelper.GetSoftCurrency(), worth = DailyShopBonusScript.GetDailyBonusShopIncomeValue();

    game.Run(1.5);
    var at = Pointer.ToPixel(gift.CollectGiftButton.TouchMiddle);
    for (int click = 0; click < 2; click++) {
      Pointer.Enqueue(new(InputKind.Press, at));
      Pointer.Enqueue(new(InputKind.Release, at));
      game.Run(.2);
    }
    Assert.Null(ScreenHolder.Instance.GetScreenById<HouseAdvertisementView>());
    Assert.Equal(before + worth, ProfileHelper.GetSoftCurrency());

    TimeManager.Instance.UpdateTimerIfRunning(DailyShopBonusScript.DAILY_SHOP_BONUS_TIMER_ID, 71_990);
    game.Run(5);
    Assert.False(gift.CollectContainer.Active);
    game.Run(10);
    Assert.True(gift.CollectContainer.Active);
    gift.CollectGiftButton.Press();
    Assert.Equal(before + 2 * worth, ProfileHelper.GetSoftCurrency());
    Assert.Equal(2, StartedGame.Profile.ShopBonusCollected);
  }
}
