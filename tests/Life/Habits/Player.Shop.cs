/*
 * Does the errands that need no machine: gifts, coins for money, chests and a look at the offers.
 * Each one starts from the main menu through GoHome. OpenShop may give null, and whatever opens
 * above the shop is cleared by BackTo before its buttons are pressed.
 */
using Morvane.Engine.UI;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Services.Ads;
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Coins;

namespace Morvane.Life.Habits;

// Gifts, chests, offers, and coins for money.
public sealed partial class Player {
  private static readonly TimeSpan VideoPause = TimeSpan.FromMinutes(2.1);

  private void TakeGifts() {
    if (OpenShop() is not { } shop) return;
    // The second press is for the video that stands in the gift's place.
    for (int press = 0; press < 2 && BackTo(shop); press++) {
      var gift = shop.DailyShopBonusButton;
      _hand.Press(gift.CollectContainer.Active ? gift.CollectButton : gift.CollectButtonWidget.ActiveButton, patience: 1);
      _pc.Wait(1);
    }
  }

  private void BuyCoins(long enough) {
    // A shop that doesn't open uses up a try as well, so the loop ends after 20 rounds even when
    // the coins never reach the sum.
    for (int purchases = 0; _books.Coins < enough && purchases < 20; purchases++) {
      if (OpenShop() is not { } shop || !BackTo(shop)) continue;
      _hand.Press(shop.CurrencyPack5ShopItem.Button);
      _hand.Press(shop.BuyButton);
    }
    GoHome();
  }

  private ShopPopupView? OpenShop() {
    GoHome();
    var shop = Open<ShopPopupView>(ListaTopScript.Instace.ShownBuyButton);
    _pc.Wait(1);
    return shop;
  }

  private void OpenChests() {
    for (int chest = 0; chest < 3; chest++) {
      GoHome();
      // The button opens no chests when something else came up; then the rest of the round is
      // given up, not tried again.
      if (Open<ChestAdRewardPopup>(MainMenuScreenView.Instance.OpenChestRewardPopupButton.ActiveButton) is not { } chests) return;
      if (chests.Object.GetInChildren<RewardedButtonWidget>() is { } next) _hand.Press(next.ActiveButton);
      GoHome();
      _pc.Later(VideoPause);
    }
  }

  private void LookAtOffers() {
    var bar = ListaTopScript.Instace;
    foreach (Button button in (Button[])[bar.specialOfferComponent, bar.PigyButton, bar.MenuButton]) {
      GoHome();
      _hand.Press(button, patience: .2);
    }
  }
}
