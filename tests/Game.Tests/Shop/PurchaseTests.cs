using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Store;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Shop.Store;

namespace Morvane.Tests.Game.Shop;

public sealed class PurchaseTests : IDisposable {
  private const long Pack1 = 2_500_000, Pack2 = 20_000_000;

  private readonly DataFolder _data = new();
  private readonly List<string> _answers = [];
  private StartedGame _game;

  public PurchaseTests() => _game = Start();

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  private static long Coins => ProfileHelper.GetSoftCurrency();

  private static StoreWindowView Window => Shopper.Window;

  private void Order(string product) => PurchaseScript.Instance.BuyProductById(product, (id, isBought) => _answers.Add($"{id} {isBought}"));

  private StartedGame Start() {
    StartedGame game = new StartedGame(_data.Path).ToStore();
    game.Run(.2);
    return game;
  }

  private void StartAgain() {
    _game.Dispose();
    _game = Start();
  }

  [Fact]
  public void Quick_presses_buy_once() {
    long before = Coins;
    Order("SHOP_ITEM_1");
    Order("SHOP_ITEM_2");
    Window.BuyButton.Press();
    _game.Pay();
    Assert.Equal(before + Pack1, Coins);
    Assert.Equal(["SHOP_ITEM_2 False", "SHOP_ITEM_1 True"], _answers);

    Order("SHOP_ITEM_2");
    Window.BuyButton.Press();
    Assert.Equal(before + Pack1 + Pack2, Coins);
  }

  [Fact]
  public void Packs_that_only_another_profile_had_are_given_at_once_and_shown_together() {
    long before = Coins;
    for (int pack = 1; pack <= 12; pack++)
      StartedGame.Profile.MissedPurchases.Add(new() { GameProductId = "SHOP_ITEM_1", Token = $"{pack}", Coins = pack });
    PurchaseHelper.DeliverMissed();
    Assert.Equal(before + 78, Coins);
    _game.RunUntil(() => StartedGame.Popup is not null);
    _game.Run(3);
    Assert.Equal("$78", Assert.IsType<PurchaseRewardPopupView>(StartedGame.Popup).RewardCreditsText.Text!.Text);
    ScreenHolder.Instance.NavigationBackClicked();
    _game.Run(5);
    Assert.Null(StartedGame.Popup);
  }

  [Fact]
  public void Our_store_restores_nothing_and_says_so() {
    PurchaseScript.Instance.RestorePurchases();
    Assert.Contains("RestorePurchases FAIL.Not supported", Assert.Single(_game.Reports));
  }

  [Fact]
  public void Only_a_family_with_too_few_products_is_reported() {
    Assert.Equal(["OFFER_BALLANCE_1", "OFFER_BALLANCE_2"],
      PurchaseHelper.GetActualOfferBallanceProductList().Select(ware => ware.GameProductId));
    Assert.Empty(PurchaseHelper.GetActualSpecialOfferProducts("a family of none"));
    Assert.Contains("the offer needs at least 1 product", Assert.Single(_game.Reports));
  }

  [Fact]
  public void What_is_refused_or_fails_costs_and_gives_nothing() {
    long before = Coins;
    Order("SHOP_ITEM_1");
    ScreenHolder.Instance.NavigationBackClicked();
    HouseStore.Fails = true;
    Order("SHOP_ITEM_2");
    Window.BuyButton.Press();
    Assert.Equal(before, Coins);
    Assert.Equal(["SHOP_ITEM_1 False", "SHOP_ITEM_2 False"], _answers);
    Assert.Equal(["SHOP_ITEM_1", "SHOP_ITEM_2"], _data.Logged("events.log", "purchase_failed", "purchase_product_id"));
    StartAgain();
    Assert.Equal(before, Coins);
  }

  [Fact]
  public void An_order_that_cannot_start_is_answered_too() {
    PurchaseScript.Instance.ProductFactory.GetPurchaseProductById("SHOP_ITEM_1")!.StoreProduct = null;
    Order("NOTHING");
    Order("SHOP_ITEM_1");
    Assert.Equal(["NOTHING False", "SHOP_ITEM_1 False"], _answers);
    Assert.Collection(_game.Reports, report => Assert.Contains("is not defined", report), report => Assert.Contains("is unknown", report));
  }

  [Theory]
  [InlineData("LUCKY_WHEEL_RESPIN_1")]
  [InlineData("OFFER_DEAL_OF_FUN_1")]
  public void Goods_that_nobody_has_taken_wait_for_their_courier_and_come_once(string id) {
    long before = Coins;
    Order(id);
    Assert.DoesNotContain("COINS", Window.ProductText.Text);
    _game.Pay();
    StartAgain();
    ScreenHolder.Instance.CloseAllPopups();

    int brought = 0;
    PaidGoods.SetCourier(PurchaseHelper.GetGameProductById(id)!.CategoryId, product =>
      brought += PaidGoods.Take(product.GameProductId) ? 1 : 100);
    PaidGoods.DeliverAll();
    PaidGoods.DeliverAll();
    _game.Run(1);
    Assert.Equal((1, before), (brought, Coins));
    StartAgain();
    Assert.Empty(StartedGame.Profile.PaidGoods);
  }

  [Fact]
  public void A_late_answer_brings_what_was_paid_for() {
    long before = Coins;
    HouseStore.Delay = 3;
    Order("SHOP_ITEM_2");
    Window.BuyButton.Press();
    ScreenHolder.Instance.NavigationBackClicked();
    Order("SHOP_ITEM_1");
    _game.Run(2);
    Assert.Equal(before, Coins);
    _game.Run(2);
    Assert.Equal(before + Pack2, Coins);
    Assert.Equal(["SHOP_ITEM_1 False", "SHOP_ITEM_2 True"], _answers);
  }

  [Fact]
  public void What_was_paid_for_and_not_delivered_comes_at_the_next_start_and_only_once() {
    long before = Coins;
    HouseStore.Delay = 100;
    Order("SHOP_ITEM_2");
    Window.BuyButton.Press();
    StartAgain();
    Assert.Equal(before + Pack2, Coins);

    // A game that was killed before it told the store hears of the same receipt again.
    string token = StartedGame.Profile.ProductsOwnedList[^1].Token;
    SimpleLocalStorage.Set("StorePurchases",
      new List<StorePurchase> { new() { ProductId = "shop_item_2", Payload = "SHOP_ITEM_2", Token = token } });
    StartAgain();
    Assert.Equal(before + Pack2, Coins);
    Assert.Empty(SimpleLocalStorage.Get<List<StorePurchase>>("StorePurchases")!);
  }

  [Fact]
  public void A_buyer_who_fails_at_the_answer_does_not_keep_the_purchase_from_being_confirmed() {
    PurchaseScript.Instance.BuyProductById("SHOP_ITEM_1", (_, _) => throw new InvalidOperationException("the buyer is gone"));
    _game.Pay();
    _game.Run(1);
    Assert.Contains(_game.Reports, report => report.Contains("the buyer is gone"));
    Assert.Empty(SimpleLocalStorage.Get<List<StorePurchase>>("StorePurchases")!);
  }

  [Theory]
  [InlineData("shop_item_1", "SHOP_ITEM_5")]
  [InlineData("shop_item_1", "NOTHING")]
  public void A_receipt_that_fits_no_product_is_kept_and_reported(string paid, string payload) {
    long before = Coins;
    SimpleLocalStorage.Set("StorePurchases", new List<StorePurchase> { new() { ProductId = paid, Payload = payload, Token = "1" } });
    StartAgain();
    Assert.Single(SimpleLocalStorage.Get<List<StorePurchase>>("StorePurchases")!);
    Assert.Equal(before, Coins);
    Assert.Contains(_game.Reports, report => report.Contains(payload));
  }

  [Fact]
  public void An_order_that_is_answered_with_a_cheaper_receipt_fails_and_the_shop_sells_on() {
    long before = Coins;
    Order("SHOP_ITEM_2");
    PurchaseScript.Instance.ProcessPurchase(new() { ProductId = "shop_item_1", Payload = "SHOP_ITEM_2", Token = "1" });
    Assert.Equal(["SHOP_ITEM_2 False"], _answers);
    ScreenHolder.Instance.CloseAllPopups();
    Order("SHOP_ITEM_1");
    _game.Pay();
    Assert.Equal(["SHOP_ITEM_2 False", "SHOP_ITEM_1 True"], _answers);
    Assert.Equal(before + Pack1, Coins);
  }

  [Theory]
  [InlineData(1, "SHOP_ITEM_3", 0, 20)]
  [InlineData(20, "SHOP_ITEM_2", 0, 14)]
  [InlineData(20, "SHOP_ITEM_2", 2, 15)]
  [InlineData(20, "OFFER_SPECIAL_DEAL1", 2, 20)]
  public void Each_purchase_moves_the_tier(int tier, string product, int recentPurchases, int after) {
    StartedGame.Profile.PlayerPurchaseTier = tier;
    for (int i = 0; i < recentPurchases; i++) StartedGame.Profile.ProductsOwnedList.Add(new());
    PurchaseHelper.ProcessValidPurchase(PurchaseHelper.GetGameProductById(product)!, null, "");
    Assert.Equal(after, StartedGame.Profile.PlayerPurchaseTier);
  }
}
