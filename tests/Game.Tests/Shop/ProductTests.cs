using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Tests.Game.Shop;

public sealed class ProductTests : IDisposable {
  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  [Theory]
  [InlineData(0, 1)]
  [InlineData(9, 12)]
  [InlineData(31, 30)]
  public void Offers_follow_what_the_player_is_used_to_buy(int playerTier, int offeredTier) {
    _player.Profile.PlayerPurchaseTier = playerTier;
    Assert.Equal(offeredTier, PurchaseHelper.GetActualSpecialOfferProducts(CATEGORY_OFFER_SPECIAL)[0].PurchaseTier);
  }

  [Fact]
  public void An_offer_crosses_out_what_the_shop_takes_for_the_same_coins() {
    var shop = PurchaseHelper.GetActualShopProductList().ToDictionary(pack => pack.PurchaseProductId);
    GameProductVo[] offers = [.. AllDefinitions.InAppPurchases.GetAllGameProducts().Where(offer => shop.ContainsKey(offer.SaleProductId))];
    Assert.Equal(8, offers.Length);
    for (int level = 1; level <= 500; level++) {
      _player.Profile.PlayerLevel = level;
      Assert.All(offers, offer => Assert.Equal(Coins(shop[offer.SaleProductId]), Coins(offer)));
    }

    static long Coins(GameProductVo product) => PurchaseHelper.GetCreditsValueByGameProductId(product, getOnlyBaseIntervalValue: false);
  }

  [Theory]
  [InlineData("OFFER_SPECIAL_DEAL2", 200, 200)]
  [InlineData("OFFER_SPECIAL_DEAL7", 8000, 8800)]
  public void The_best_deal_is_worth_what_the_player_once_had_and_the_greatest_a_tenth_more(string id, int most, int worth) {
    long unit = LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(1, AllDefinitions.Economy.GeBestDealCreditsLimitIntervals());
    _player.Profile.CreditBestDealMaxAchieved = most * unit + 1;
    GameProductVo deal = Assert.Single(PurchaseHelper.GetActualOfferBestDealProducts());
    Assert.Equal((id, worth * unit + 1),
      (deal.GameProductId, PurchaseHelper.GetCreditsValueByGameProductId(deal, getOnlyBaseIntervalValue: false)));
    _player.Profile.CreditBestDealMaxAchieved = 100 * unit;
    Assert.Empty(PurchaseHelper.GetActualOfferBestDealProducts());
  }

  [Fact]
  public void Who_is_shown_five_offers_and_buys_none_is_offered_cheaper_ones() {
    UserProfileVo profile = _player.Profile;
    profile.ImpressionsToDecreasePurchaseTier = 5;
    profile.PlayerPurchaseTier = 5;
    int[] tiers = [.. Enumerable.Range(0, 12).Select(_ => {
      ProfileHelper.AddImpressionBuySomething();
      return profile.PlayerPurchaseTier;
    })];
    Assert.Equal([5, 5, 5, 5, 3, 3, 3, 3, 3, 2, 2, 2], tiers);

    profile.ProductsOwnedList.Add(new BoughtGameProductVO { ImpressionBuySomethingNumber = 12 });
    for (int i = 0; i < 4; i++) ProfileHelper.AddImpressionBuySomething();
    Assert.Equal(2, profile.PlayerPurchaseTier);
    ProfileHelper.AddImpressionBuySomething();
    Assert.Equal(1, profile.PlayerPurchaseTier);
  }
}
