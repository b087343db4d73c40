using Morvane.Engine.Input;
using Morvane.Game.App.Currencies;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Offers;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;
using Morvane.Tests.Game.Shop;
using Morvane.Tests.Game.Wheels;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Tests.Game.Offers;

public sealed class OfferEngineTests : IDisposable {
  private readonly StartedGame _game;

  public OfferEngineTests() {
    _game = new StartedGame().ToMachine();
    Quiet.IsOn = false;
  }

  public void Dispose() => _game.Dispose();

  private static SpecialOfferManager Offers => SpecialOfferManager.Instance;
  private static GameActionListenerManager Router => GameActionListenerManager.Instance;

  private static int Impressions(string id) => StartedGame.Profile.SpecialOffers.Single(record => record.SpecialOfferId == id).Impresions;

  [Theory]
  [InlineData(false)]
  [InlineData(true)]
  public void The_recommendation_follows_the_offer_of_the_start_unless_all_popups_were_closed(bool closeAll) {
    ServerModel.Instance.CurrentServerConfig.CrossPromoEnabled = true;
    ServerModel.Instance.CurrentServerConfig.CrossPromoItems = [new() { PackageName = "another.game", Reward = 1, UrlCustomLink = "https://example.org" }];
    Router.ActionStartApplicationVirtual();
    _game.Run(1.1);
    Assert.IsType<SpecialOfferView>(StartedGame.Popup);
    if (closeAll) ScreenHolder.Instance.CloseAllPopups();
    else StartedGame.Popup.Close();
    _game.Run(1);
    Assert.Null(StartedGame.Popup);
    _game.Run(.2);
    Assert.Equal(!closeAll, StartedGame.Popup is CrossPromoPopupView);
  }

  [Fact]
  public void An_offer_that_the_tutorial_drops_costs_nothing_and_one_that_runs_counts_once() {
    Router.ActionStartApplication();
    TutorialController.IsRunning = true;
    Router.ActionShopClose();
    TutorialController.IsRunning = false;
    _game.Run(2);
    Assert.Equal((null, 0), (StartedGame.Popup, Impressions(SPECIAL_OFFER)));

    for (int showing = 0; showing < 2; showing++) {
      Router.ActionStartApplication();
      _game.Run(2);
      Assert.IsType<SpecialOfferView>(StartedGame.Popup).Close();
    }
    Assert.Equal(1, Impressions(SPECIAL_OFFER));
  }

  [Fact]
  public void No_offer_comes_over_a_feature() {
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefBooks);
    _game.Run(2);
    bool isOver = false;
    MasterEngine.Ins.OnFeatureEnd.Add(() => isOver = true);
    LevelEngineBoss.Instance.ZadelFeatureHru();
    Router.ActionStartApplication();
    SpecialOfferManager.Instance.SIGNAL_NEW_TIME_OFFER.Add(() => Assert.True(isOver));
    _game.Spin(0);
    Assert.Equal(1, Impressions(SPECIAL_OFFER));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_best_deal_that_was_refused_three_times_is_forgotten() {
    TutorialTools.Graduate();
    StartedGame.Profile.CreditBestDealMaxAchieved = Sales.TopOfSmallestDeal;
    for (int showing = 0; showing < 3; showing++) {
      Router.ActionNoCredits();
      Assert.IsType<BestDealView>(StartedGame.Popup).CloseButton.Press();
    }
    Assert.Equal((0, 0), (StartedGame.Profile.CreditBestDealMaxAchieved, Impressions(BEST_DEAL)));
  }

  [Fact]
  public void A_live_event_is_announced_once_and_only_to_a_player_with_nothing_to_collect() {
    LiveOpsController.Instance.EventStartPopupID = typeof(CreditsPopupView);
    Assert.False(Offers.CreateOfferIfPossible(0, LIVE_OPS));
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 100);
    ProfileHelper.AddSoftCurrency(CityHelper.GetCityInfo().DailySoftCurrencyIncomeTotal, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false,
      animationTime: 0);
    Assert.True(Offers.CreateOfferIfPossible(0, LIVE_OPS));
    Assert.IsType<CreditsPopupView>(StartedGame.Popup);

    Assert.Null(LiveOpsController.Instance.EventStartPopupID);
    LiveOpsController.Instance.EventStartPopupID = typeof(CreditsPopupView);
    Assert.False(Offers.CreateOfferIfPossible(0, LIVE_OPS));
  }

  [Theory, InlineData(LIVE_OPS), InlineData(NEW_MACHINES)]
  public void What_the_lobby_tells_does_not_follow_the_player_to_a_machine_and_waits_for_his_return(string news) {
    TutorialTools.Graduate();
    StartedGame.Profile.PlayerLevel = 12;
    StartedGame.Profile.SoftCurrency = 1_000_000_000;
    if (news == LIVE_OPS) LiveOpsController.Instance.EventStartPopupID = typeof(CreditsPopupView);
    else LevelNews.Keep(firstLevel: 2);
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 100);
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    _game.Run(.5);
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefMultiplay);
    _game.Run(5);
    Assert.Null(StartedGame.Popup);
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    _game.Run(5);
    Assert.Equal(news == LIVE_OPS ? typeof(CreditsPopupView) : typeof(LevelUpUnlockSlotView), StartedGame.Popup?.GetType());
  }

  [Fact]
  public void The_first_group_that_holds_counts_also_with_conditions_that_no_offer_has_yet() {
    Condition[] timer = [new ConditionTimer("some", isTimerRunning: true)];
    Condition[] window =
      [new ConditionBasic(int.MaxValue, 1, sessionTimeSaveZone: 5, sessionTimeGroupId: 7, timeSaveZone: 0, timeGroupId: 0, 1)];
    Assert.Same(window, Offers.GetFirstAllowConditions([timer, window], "x"));
    Randomizer.SanceInTimeSetExpired("x7");
    Assert.Empty(Offers.GetFirstAllowConditions([timer, window], "x"));
    TimeManager.Instance.CreateTimer("some", 100);
    _game.Run(6);
    Assert.Same(timer, Offers.GetFirstAllowConditions([timer, window], "x"));
    Assert.Same(window, Offers.GetFirstAllowConditions([window, timer], "x"));
  }

  [Theory]
  [InlineData("SHOP_ITEM_1", true, false, true)]
  [InlineData("SHOP_ITEM_1", true, true, false)]
  [InlineData("SHOP_ITEM_2", true, false, false)]
  [InlineData("SHOP_ITEM_2", false, false, true)]
  public void A_pack_of_an_earlier_session_counts_only_where_the_filter_lets_it(string named, bool inclusive, bool onlySession, bool counts) {
    StartedGame.Profile.ProductsOwnedList.Add(new() { GameProductId = "SHOP_ITEM_1", Session = StartedGame.Profile.SessionCounter - 1 });
    Condition[] bought = [
      new ConditionProduct(bought: 1, onlySession, ConditionProduct.ConditionType.PREREQUISITE, new FilterConditionProduct(named, inclusive)),
    ];
    Assert.Equal(counts, Offers.GetFirstAllowConditions([bought], "x") == bought);
  }

  [Theory]
  [InlineData(ConditionPlayer.Compare.GREAT, "11")]
  [InlineData(ConditionPlayer.Compare.GREAT_EQ, "10 11")]
  [InlineData(ConditionPlayer.Compare.EQUALS, "10")]
  [InlineData(ConditionPlayer.Compare.LESS_EQ, "9 10")]
  [InlineData(ConditionPlayer.Compare.LESS, "9")]
  public void A_condition_compares_the_players_level_with_its_own(ConditionPlayer.Compare compare, string levels) =>
    Assert.Equal(levels, string.Join(' ', Enumerable.Range(9, 3).Where(level => {
      StartedGame.Profile.PlayerLevel = level;
      return Offers.GetFirstAllowConditions([[new ConditionPlayer(10, compare)]], "x").Length > 0;
    })));

  [Theory]
  [InlineData(ConditionBuilding.ConditionType.AllBuilded, true, false, false)]
  [InlineData(ConditionBuilding.ConditionType.AnyBuildingLeftToBuild, false, true, true)]
  [InlineData(ConditionBuilding.ConditionType.AllNotBuilded, false, false, true)]
  public void A_condition_asks_which_of_its_buildings_stand(ConditionBuilding.ConditionType type, bool withAll, bool withOne, bool withNone) {
    _game.ToCity();
    bool Holds(params string[] buildings) => Offers.GetFirstAllowConditions([[new ConditionBuilding(type, buildings)]], "x").Length > 0;
    Assert.Equal((withAll, withOne, withNone),
      (Holds("BuildingBank", "BuildingSaloon"), Holds("BuildingBank", OfferTable.Castle), Holds(OfferTable.Castle, OfferTable.Airport)));
  }

  [Fact]
  public void An_offer_that_is_refused_is_not_followed_by_the_next_of_its_list() {
    Assert.True(Offers.CreateShowFirstOfferIfPossible(delay: 0, SPECIAL_OFFER, CHOOSE_3));
    Assert.IsType<SpecialOfferView>(StartedGame.Popup).CloseButton.Press();
    _game.Run(2);
    Assert.Null(StartedGame.Popup);
  }

  [Fact]
  public void The_button_glows_in_the_last_minute_and_then_gives_its_place_back() {
    Offers.CreateOfferIfPossible(0, SPECIAL_OFFER);
    StartedGame.Popup!.Close();
    var bar = ListaTopScript.Instace;
    var button = bar.Object.AllInChildren<SpecialOfferButtonComponent>().Single();
    Clock.Skip(1_800 - 62);
    _game.Run(.5);
    Assert.Equal((true, false), (button.offerButton.Object.Active, button.aletGlow.Active));
    _game.Run(2);
    Assert.True(button.aletGlow.Active);
    button.SetInteractable(false);
    Assert.False(bar.specialOfferComponent.Interactable);
    _game.Run(62);
    Assert.Equal((false, bar.BuyCreditsButtonBig), (button.offerButton.Object.Active, bar.ShownBuyButton));
  }

  [Theory]
  [InlineData(false, 5, 15, true)]
  [InlineData(true, 5, 15, false)]
  [InlineData(false, 6, 15, false)]
  [InlineData(false, 5, 16, false)]
  public void A_young_player_whose_wheel_rests_is_welcomed_six_times(bool isWheelReady, int welcomes, int level, bool comes) {
    TutorialTools.Graduate();
    if (isWheelReady) LuckyWheelButtonScript.SetReadyHourlyBonus();
    (StartedGame.Profile.WelcomeBonusCollected, StartedGame.Profile.PlayerLevel) = (welcomes, level);
    Router.ActionStartApplication();
    _game.Run(2);
    Assert.IsType(comes ? typeof(WelcomeBonusPopupView) : typeof(SpecialOfferView), StartedGame.Popup);
  }

  [Theory]
  [InlineData(DEAL_OF_FUN, "OFFER_DEAL_OF_FUN_1")]
  [InlineData(RESPIN_OFFER, "LUCKY_WHEEL_RESPIN_1")]
  public void A_wheel_that_is_offered_sells_one_spin(string offer, string product) {
    TutorialTools.Graduate();
    _game.ToStore();
    if (offer == RESPIN_OFFER) {
      _game.ToCity();
      LuckyWheelButtonScript.Instance.RespinButton.Press();
    } else {
      Assert.Contains(Enumerable.Range(0, 200), _ => Offers.CreateOfferIfPossible(0, offer));
      StartedGame.Popup!.Close();
      _game.Run(1);
      var button = ListaTopScript.Instace.Object.AllInChildren<SpecialOfferButtonComponent>().Single();
      Assert.True(button.offerType2Wheel.ActiveInTree);
      button.offerButton.Press();
    }
    long coins = StartedGame.Profile.SoftCurrency;
    _game.WaitForWheel();
    WheelPopupView wheel = Spinner.Wheel;
    wheel.SpinButton.Press();
    _game.Pay();
    _game.WaitForWin();
    _game.Run(3);
    ScreenHolder.Instance.NavigationBackClicked();
    _game.Run(3);
    Assert.Null(StartedGame.Popup);
    Assert.Equal(product, Assert.Single(StartedGame.Profile.ProductsOwnedList).GameProductId);
    Assert.True(wheel._WinCredits > 0);
    Assert.Equal((coins + wheel._WinCredits, 1), (StartedGame.Profile.SoftCurrency, Impressions(offer)));
    Assert.True(Offers.IsFirstTimeDealShop());
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_level_that_opens_no_machine_tells_of_idle_gems_once_in_a_run() {
    const int level = 900;
    (StartedGame.Profile.PlayerLevel, StartedGame.Profile.ExtraCurrency1) = (level, 1e15);
    BuildingFactory.RecountCourcesBuilding();
    Assert.True(Router.ActionLevelUpComplete(level, level));
    Assert.IsType<LevelUpTooMuchExtraCurrencyView>(StartedGame.Popup).Close();
    Assert.False(Offers.ActionLevelUpComplete(level, level));
  }

  [Fact]
  public void Machines_that_open_at_an_event_are_announced_back_in_the_lobby_each_once_unless_played_before() {
    SlotsDefinition[] machines = [.. SlotsFactory.GetDefinitions().Where(machine => machine is { _CanPromo: true, _LevelNeed: >= 36 and <= 42 })];
    ProfileHelper.ReportSpin(machines[0]._SlotId);
    _game.ToMachine(SlotsFactory.SlotDefDevil);
    StartedGame.Profile.PlayerLevel = 42;
    StartedGame.Profile.TutorialFirstSpin = true;
    Assert.False(Router.ActionLevelUpComplete(36, 41) && StartedGame.Popup is LevelUpUnlockSlotView);
    ScreenHolder.Instance.CloseAllPopups();
    Router.ActionLevelUpComplete(42, 42);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    _game.RunUntil(() => StartedGame.Popup is LevelUpUnlockSlotView, 20);
    var icons = ((LevelUpUnlockSlotView)StartedGame.Popup!)._AlignFormater.Object;
    _game.Run(1);
    Assert.Equal(machines.Length - 1, icons.Children.Count(icon => icon.ActiveInTree));
    ScreenHolder.Instance.NavigationBackClicked();
    Assert.False(LevelNews.IsWaiting);
  }

  [Theory]
  [InlineData(false, false, true)]
  [InlineData(true, false, true)]
  [InlineData(false, true, false)]
  public void In_autoplay_a_popup_that_nobody_answers_closes_by_itself(bool isPressedBefore, bool isAnswered, bool closes) {
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, 4);
    MasterEngine.Ins.StartAutoSpin();
    ScreenHolder.Instance.ShowWhenFree(0, () => ScreenHolder.Instance.ShowScreen<PigyFullPopupView>());
    _game.RunUntil(() => MasterEngine.Ins.IsShowingWin, 60);
    if (isPressedBefore) Press();
    _game.RunUntil(() => {
      Pointer.Enqueue(new(InputKind.Move, new(2, Clock.Frame % 9)));   // on its way to another program
      return StartedGame.Popup is PigyFullPopupView;
    }, 60);
    _game.Run(.4);
    if (isAnswered) Press();
    _game.Run(9);
    Assert.Equal(closes, StartedGame.Popup is not PigyFullPopupView);

    static void Press() {
      foreach (var kind in new[] { InputKind.Press, InputKind.Release }) Pointer.Enqueue(new(kind, new(2, 2)));
    }
  }

  [Fact]
  public void An_interstitial_on_the_way_to_the_lobby_comes_before_the_step_of_the_tutorial() {
    StartedGame.Profile.TutorialFirstSpin = true;
    Assert.True(TutorialManager.IsTutorialReady());
    ServerModel.Instance.CurrentServerConfig.ShowInterstitialLimit = 0;
    ListaTopScript.Instace.BackButtonClick();
    _game.Run(2);
    Assert.IsType<HouseAdvertisementView>(StartedGame.Popup);
    Assert.Null(Overlay());
    ScreenHolder.Instance.NavigationBackClicked();
    _game.RunUntil(() => Overlay() is { IsOpen: true });
    Assert.Equal((null, TutorialSteps.GoToCity), (StartedGame.Popup, TutorialController.Instance._lastPrefaId));
    Assert.Empty(_game.Reports);

    static RectView? Overlay() => TutorialController.Instance.Object.GetInChildren<RectView>();
  }
}
