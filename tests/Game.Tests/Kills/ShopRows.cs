/*
 * Kill rows for the shop: purchases, a purchase merged from another copy of the profile, the daily
 * gift and a level's reward. A purchase is prepared up to the store's window, and the press on its
 * buy button is the decision. Its cause pairs the number of owned products with what that product
 * brings besides coins.
 */
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Products;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.Kills;

public sealed class ShopRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    Purchase("a pack of coins", GameProductIds.SHOP_ITEM_1),
    Purchase("the piggy bank", GameProductIds.PIGGY_BANK_BREAK1, profile => profile.CreditsInPiggyBank),
    Purchase("gems", GameProductIds.OFFER_EXTRACURRENCY_1, profile => profile.ExtraCurrency1),
    Purchase("a spin of the lucky wheel", GameProductIds.LUCKY_WHEEL_RESPIN_1, profile => profile.PaidGoods.Count),
    Purchase("a spin of the golden wheel", GameProductIds.OFFER_DEAL_OF_FUN_1, profile => profile.PaidGoods.Count),
    new("a purchase that another PC's copy brings", game => game.ToStore(), _ => UserModel.Instance.MergeLesser(BoughtElsewhere())) {
      // The merge adds one owned product, and its coins must arrive with it.
      Cause = profile => profile.ProductsOwnedList.Count,
    },
    new("the daily gift", ToShop, _ => ShopPopupView.Instance.DailyShopBonusButton.CollectButtonClick()) { Cause = profile => profile.ShopBonusCollected },
    new("a level's reward", ToLastSpinOfLevel, game => game.Next(0)) { Cause = profile => profile.PlayerLevel },
  ];

  /// <summary>
  /// The piggy is filled for every product, though only its own row looks at it. Without goods the
  /// second half of the cause is null in both starts, and the owned products alone tell them apart.
  /// </summary>
  private static Kill Purchase(string name, string product, Func<UserProfileVo, object>? goods = null) => new(name, game => {
    game.ToStore();
    StartedGame.Profile.CreditsInPiggyBank = 3 * PiggyBankHelper.GetCreditsInPiggy();
    PurchaseScript.Instance.BuyProductById(product, callback: null);
  }, _ => Shopper.Window.BuyButton.Press()) { Cause = profile => (profile.ProductsOwnedList.Count, goods?.Invoke(profile)) };

  /// <summary>The player's copy as another PC would have it, where he has bought something.</summary>
  private static CloudDatabase.UserData BoughtElsewhere() {
    // Writing and reading the JSON gives a separate profile, so the purchase added below doesn't
    // touch the one in play.
    var profile = RecordJson.Read<UserProfileVo>(RecordJson.Write(StartedGame.Profile));
    profile.ProductsOwnedList.Add(new() { GameProductId = GameProductIds.SHOP_ITEM_1, Token = "elsewhere" });
    return new(profile.Version, RecordJson.Write(profile), payer: true);
  }

  private static void ToShop(StartedGame game) {
    game.ToMenu();
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
  }

  private static void ToLastSpinOfLevel(StartedGame game) {
    game.ToMachine();
    // One point short of the next level: with a need of 1,000 it is set to 999, and the next
    // spin's experience raises the level. It is set at the machine, just before that spin.
    StartedGame.Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(StartedGame.Profile.PlayerLevel) - 1;
  }
}
