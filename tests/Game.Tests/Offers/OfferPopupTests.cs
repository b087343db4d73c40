/*
 * Buys offers from their popups in a running game and checks the goods, the numbers on screen, the
 * log and what is left after a restart. Order, an extension in Sales, forces the offer and opens
 * the store's window; Pay or a press on the window's BuyButton then starts the purchase. The
 * answer and the goods need game time, so Run or RunUntil has to follow before the results are
 * read. StartAgain ends the run and opens another on the same data folder, which shows what was
 * saved and what is delivered late.
 */
using Morvane.Game.App.Device;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Products;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Offers;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Shop.Store;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Wheels;
using Morvane.Tests.Game.Shop;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Tests.Game.Offers;

public sealed class OfferPopupTests : IDisposable {
  private readonly DataFolder _data = new();
  /// <summary>
  /// Not readonly, because StartAgain puts the next run here; Dispose then ends whichever run is
  /// the last.
  /// </summary>
  private StartedGame _game;

  public OfferPopupTests() => _game = new StartedGame(_data.Path);

  /// <summary>
  /// The game goes first, since it works in the folder that is disposed of after it.
  /// </summary>
  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  private static UserProfileVo Player => StartedGame.Profile;

  /// <summary>
  /// The product is compared as a beginning, so "OFFER_BUILDING_" fits whichever building was sold.
  /// Coins are the exact gain, and 0 means that the coins must not change, except for the building,
  /// whose income is measured in the test.
  /// </summary>
  [Theory]
  [InlineData(SPECIAL_OFFER, "OFFER_SPECIAL_1", 20_000_000)]
  [InlineData(SPECIAL_OFFER_BIG, "OFFER_SPECIAL_BIG_2", 120_000_000)]
  [InlineData(OFFER_BOOKS, "OFFER_SPECIAL_1", 20_000_000)]
  [InlineData(OFFER_BOOKS_V2, "OFFER_SPECIAL_1", 20_000_000)]
  [InlineData(OFFER_DEVIL, "OFFER_DEVIL_1", 3_330_000_000)]
  [InlineData(OFFER_DEVIL_GOLD, "OFFER_DEVIL_GOLD_1", 250_000_000)]
  [InlineData(OFFER_SOCIAL, "OFFER_SOCIAL_1", 300_000_000)]
  [InlineData(MYSTERY_OFFER, "OFFER_ANGEL_BOX_1", 375_000_000)]
  [InlineData(BEST_DEAL_HUGE, "OFFER_SPECIAL_DEAL1", Sales.TopOfSmallestDeal)]
  [InlineData(CHOOSE_3, "OFFER_3OPTIONS_POPULAR", 625_000_000)]
  [InlineData(OFFER_EXTRA_CURRENCY, "OFFER_EXTRACURRENCY_1", 0)]
  [InlineData(OFFER_BUILDING, "OFFER_BUILDING_", 0)]
  [InlineData(JOKER_FRIEND, "OFFER_JOCKER_FRIEND_1", 0)]
  public void Bought_once_it_gives_its_goods_once_and_is_over(string offer, string product, long coins) {
    _game.ToMenu();
    // Both multipliers are fixed so that the gains can be foretold: with 20 the devil pays
    // 3,330,000,000, the upper number in his popup, and with 1.5 the mystery box pays 375,000,000.
    GameStateVO lots = GameModel.Instance.GameState;
    (lots.SpecialOfferDevilCurrentRandomBonusMultiplier, lots.SpecialOfferAngelBoxCurrentRandomBonusMultiplier) = (20, 1.5f);
    var (coinsBefore, gemsBefore) = (Player.SoftCurrency, Player.ExtraCurrency1);
    _game.Order(offer);
    _game.Pay();
    // The goods may bring popups one after another, so each second the one that is open is
    // pressed. Fourteen seconds must be enough for the last to be gone.
    for (int second = 0; second < 14; second++) {
      _game.Run(1);
      if (StartedGame.Popup is { } popup) AutomaticTest.PressOn(popup.Object);
    }

    // A new building pays its first income at once.
    if (offer == OFFER_BUILDING) coins = Player.SoftCurrency - coinsBefore;
    Assert.Null(StartedGame.Popup);
    Assert.False(SpecialOfferManager.Instance.IsRunning(offer));
    // The top bar has its own number, which must have caught up with the purchase before the
    // restart; the profile is compared after it.
    Assert.Equal(coinsBefore + coins, ListaTopScript.Instace.m_VirtualCurrency);
    // Buying the box must replace its multiplier of 1.5, and buying another offer must leave it
    // alone.
    Assert.Equal(offer == MYSTERY_OFFER, lots.SpecialOfferAngelBoxCurrentRandomBonusMultiplier != 1.5f);
    // The whole list is compared, so a second "buy" for the same payment would fail here.
    Assert.Equal(["show", "click", "buy"], _data.Logged("calls.log", "offer_conversion", "type"));
    Assert.Empty(_game.Reports);

    // From here on the values come from a new run on the saved data. A purchase that was delivered
    // again at the start would show as a second product or as more coins.
    StartAgain();
    Assert.StartsWith(product, Assert.Single(Player.ProductsOwnedList).GameProductId);
    Assert.Equal(coinsBefore + coins, Player.SoftCurrency);
    Assert.Equal(gemsBefore + (offer == OFFER_EXTRA_CURRENCY ? PurchaseHelper.GetGemsValue() : 0), Player.ExtraCurrency1);
    Assert.Equal(offer == OFFER_BUILDING ? 1 : 0, Sales.PaidBuildings);
    Assert.Equal(offer == JOKER_FRIEND, JokerFriendScript.IsJokerFriendActiveZone());
  }

  [Theory]
  [InlineData(OFFER_BUILDING)]
  [InlineData(JOKER_FRIEND)]
  [InlineData(MYSTERY_OFFER)]
  public void Paid_for_in_a_run_that_ends_before_the_answer_it_comes_at_the_next_start(string offer) {
    _game.Order(offer);
    long coins = Player.SoftCurrency;
    // The answer is put off by 100 and the run ends right after the press, without another Run, so
    // the purchase has to be finished by the next run.
    HouseStore.Delay = 100;
    Shopper.Window.BuyButton.Press();
    StartAgain();

    Assert.Equal(offer == OFFER_BUILDING ? 1 : 0, Sales.PaidBuildings);
    Assert.Equal(offer == JOKER_FRIEND, JokerFriendScript.IsJokerFriendActiveZone());
    // More coins alone don't prove the box, since a new building pays an income too. The reward
    // popup must be open as well, and for the other two offers the pair must not hold.
    Assert.Equal(offer == MYSTERY_OFFER, Player.SoftCurrency > coins && StartedGame.Popup is PurchaseRewardPopupView);
    Assert.Empty(Player.PaidGoods);
  }

  // The offer comes once in a run, but again after each login, and the next player may have what the last one was offered.
  [Fact]
  public void A_building_that_stands_is_not_sold_again() {
    // Order forces the offer, so both sales fit into one run. The second must bring the building
    // that the first did not: one castle and one airport, not two of a kind.
    for (int sale = 0; sale < 2; sale++) {
      _game.Order(OFFER_BUILDING);
      _game.Pay();
      _game.Run(10);
    }
    Assert.Equal((1, 1), (CityHelper.GetCount(OfferTable.Castle), CityHelper.GetCount(OfferTable.Airport)));
  }

  [Fact]
  public void A_mystery_box_that_is_closed_while_the_store_works_pays_once_and_says_how_much() {
    _game.Order(MYSTERY_OFFER);
    long before = Player.SoftCurrency;
    HouseStore.Delay = 2;
    Shopper.Window.BuyButton.Press();
    // Closed while the answer is still two seconds away, so the reward can't rely on the offer's
    // popup being there.
    ScreenHolder.Instance.CloseAllPopups();
    _game.RunUntil(() => StartedGame.Popup is PurchaseRewardPopupView);
    // Taken when the reward popup appears, with the coins already paid. Neither waiting three
    // seconds nor pressing the popup may add to them.
    long coins = Player.SoftCurrency;
    Assert.True(coins > before);
    _game.Run(3);
    AutomaticTest.PressOn(StartedGame.Popup!.Object);
    _game.Run(5);
    Assert.Equal((null, coins, coins), (StartedGame.Popup, Player.SoftCurrency, ListaTopScript.Instace.m_VirtualCurrency));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_paid_building_is_put_up_once_though_the_player_has_left_the_city_again() {
    _game.Order(OFFER_BUILDING);
    double gems = Player.ExtraCurrency1;
    _game.Pay();
    // Waits just until the city is open and leaves it at once. The 0 below proves that the player
    // was gone before the building stood; without it the test could pass by being too late.
    _game.RunUntil(() => CityBuilderScreenView.Instance != null && CityBuilderScreenView.Instance.IsOpened);
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    Assert.Equal(0, Sales.PaidBuildings);
    _game.Run(5);
    // The gems are as before, so putting up the building cost none, and no paid goods are left
    // waiting.
    Assert.Equal((1, gems, 0), (Sales.PaidBuildings, Player.ExtraCurrency1, Player.PaidGoods.Count));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void The_third_of_three_choices_sells_the_best_pack() {
    // Order would press the button of the popular pack, so the popup is opened by hand here. The
    // log has the starter pack for the showing, then the best pack for the click and the purchase.
    _game.ToStore();
    SpecialOfferManager.Instance.Force(CHOOSE_3);
    ((Choose3View)StartedGame.Popup!).BuyBestOfferButton2.Press();
    _game.Pay();
    Assert.Equal(["OFFER_3OPTIONS_STARTER", "OFFER_3OPTIONS_BEST", "OFFER_3OPTIONS_BEST"],
      _data.Logged("calls.log", "offer_conversion", "game_product_id"));
  }

  [Fact]
  public void The_devil_gives_his_lot_away_neither_in_his_popup_nor_in_the_store() {
    _game.ToStore();
    // Select is lazy: the three rounds run when Assert.Single goes through the result. Lots of
    // 1.1, 1.3 and 20 must all give the same three texts, which Distinct then reduces to one.
    var told = new[] { 1.1f, 1.3f, 20 }.Select(lot => {
      GameModel.Instance.GameState.SpecialOfferDevilCurrentRandomBonusMultiplier = lot;
      SpecialOfferManager.Instance.Force(OFFER_DEVIL);
      var devil = (SpecialOfferDevilView)StartedGame.Popup!;
      devil.BuyButton.Press();
      ScreenHolder.Instance.CloseAllPopups();
      return (devil._CoinInfoMinText.Text, devil._CoinInfoMaxText.Text, Shopper.Window.ProductText.Text);
    });
    Assert.Equal(("167,000,000", "3,330,000,000", "THE DEVIL'S DEAL"), Assert.Single(told.Distinct()));
  }

  [Fact]
  public void Free_spins_for_coming_back_are_played_on_the_machine_that_was_picked() {
    _game.ToMenu();
    // The hours count from the end of the run before, so the 47 below are 47 after the second
    // start, not after the first. A gap of 26 hours is too short, one of 47 is enough.
    StartAgain(hoursLater: 26);
    Assert.False(UpdateMediator.Instance.AreFreeSpinsDue(isFirstCheck: true));
    StartAgain(hoursLater: 47);
    Assert.True(UpdateMediator.Instance.AreFreeSpinsDue(isFirstCheck: true));
    // At level 21 the same absence is answered the other way round: no at the first check, yes at
    // a later one.
    Player.PlayerLevel = 21;
    Assert.False(UpdateMediator.Instance.AreFreeSpinsDue(isFirstCheck: true));
    Assert.True(UpdateMediator.Instance.AreFreeSpinsDue(isFirstCheck: false));
    ScreenHolder.Instance.ShowScreen<SpecialOfferFreeSpins>();
    ((SpecialOfferFreeSpins)StartedGame.Popup!).CloseButton.Press();
    Assert.Null(StartedGame.Popup);
    // Closing the popup has picked no machine, so it is opened again to press the second one. The
    // expected bet is worked out from the slot that the engine then has open.
    ScreenHolder.Instance.ShowScreen<SpecialOfferFreeSpins>();
    ((SpecialOfferFreeSpins)StartedGame.Popup!).ThreeSlotsButton2.Press();
    _game.Run(2);
    FreeSpinsVo spins = MasterEngine.Ins.SlotStatsInfo.FreeSpinsData;
    Assert.Equal((20, InAppPurchases.FreeSpinsActualBet(MasterEngine.Ins.SlotsDefinition._SlotId)), (spins.Count, spins.Bet));
  }

  private void StartAgain(int hoursLater = 0) {
    // The time is read from the run that is ending, so the clock goes on from there and never
    // back. The three seconds at the end give the new run time to deliver what was still owed.
    DateTime now = Clock.Utc;
    _game.Dispose();
    _game = new StartedGame(_data.Path, date: now.AddHours(hoursLater)).ToStore();
    _game.Run(3);
  }
}
