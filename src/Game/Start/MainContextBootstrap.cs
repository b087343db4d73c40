using System.Collections;
using Morvane.Engine;
using Morvane.Game.App.Device;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Wheel;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Objects;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Offers;
using Morvane.Game.Outside;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Attribution;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Products;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Tester;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;
using Morvane.Game.Wheels.Popups;

namespace Morvane.Game.Start;

/// <summary>Starts the game: what everything rests on, the player's profile, the parts of the game in their order, the main menu.</summary>
public sealed partial class MainContextBootstrap : Component {
  /// <summary>Seconds under the loading bar; more than all services together may take.</summary>
  private const double LongestLogin = 60;

  private Routine? _start;

  public SceneObject CanvasMain;

  /// <summary>Lives for the whole run, so it can host the routines of objects that have no place in the scene.</summary>
  public static MainContextBootstrap Instance { get; private set; }

  /// <summary>The main menu has been opened.</summary>
  public static bool IsBootstrapInicialized { get; private set; }

  protected override void OnCreate() => Instance = this;

  protected override void OnFirstFrame() {
    if (Faults.Guard("start", InitLoading)) _start = StartRoutine(Start());
  }

  protected override void OnFrame() {
    if (_start is not { IsDone: false } && !IsBootstrapInicialized)
      Application.Problem ??= $"The game can't start; the logs in {Application.DataFolder} tell why.";
    TryToSetFirstSessionTime();
    UserModel.Instance.Update();
    AdsService.Instance.Update();
  }

  protected override void OnDestroy() => NotificationWrapper.DeInitialize();

  private void InitLoading() {
    Object.Add<GameModel>();
    Object.Add<CallBackManager>();
    Object.Add<InternetChecker>().Source = OutsideServices.GetTime();
    Object.Add<AllwaysOnlineControler>();
    Add<ScreenHolder>(CanvasMain);
    ScreenHolder.Instance.PreloaderContailer = Layouts.Create("Prefabs/PreloaderContainer", CanvasMain);
    Layouts.Create("Notices", CanvasMain);
    AnalyticsWrapper.InitializeAnalytics();
    UserModel.SignalProfileReplaced.Add(InitUserProfileComplete);
    ScreenHolder.Instance.AddCustomScreenItem<LoadGameIntroScript>();
  }

  private IEnumerator Start() {
    ScreenHolder.Instance.ShowScreen<LoadGameIntroScript>();
    var intro = (LoadGameIntroScript)ScreenHolder.Instance._currentScreenItem!.Screen!;
    yield return intro.Play();
    yield return Wait.While(() => InternetChecker.Instance.FirstCheckingInProgress);
    InitLoadingComplete();
    for (double waited = 0; !_isProfileInitialized; waited = intro.IsOpened ? waited + Clock.UnscaledDelta : 0) {
      if (waited > LongestLogin) throw new TimeoutException("the login doesn't end");
      yield return null;
    }
    ScreenHolder.Instance.IsHeld = true;
    Action[] parts = [.. InitScripts, .. InitGame];
    for (int i = 0; i < parts.Length; i++) {
      // A part that fails is missing; the game starts all the same.
      Faults.Guard("start", parts[i]);
      intro.IntroLoading.Progress = (i + 1f) / parts.Length;
      yield return null;
    }
    yield return intro.IntroLoading.Open(intro.Object);
    ScreenHolder.Instance.IsHeld = false;
    ScreenHolder.Instance.StartRoutine(ScreenHolder.Instance.PrepareAtRest(typeof(LevelUpPopupView), typeof(ShopPopupView)));
    // What was bought and not delivered comes when the player can see it.
    PaidGoods.DeliverAll();
    PurchaseHelper.DeliverMissed();
    yield return PurchaseScript.Instance.RepeatableInit();
  }

  /// <summary>The parts of the game, each of which may rely on those before it.</summary>
  private IEnumerable<Action> InitScripts => [
    NotificationWrapper.Initialize,
    () => Add<ObjectPoolGO>(CanvasMain),
    () => Add<PurchaseScript>(CanvasMain),
    () => _ = new WinPrototypes(),
    () => Add<LiveOpsController>(Object),
    () => Layouts.Create("Prefabs/OponentsHelper", Object),
    () => Object.Add<LoopHelper>(),
    () => _ = new AttributionService(GameSettings.Current.Attribution, GameSettings.Current.AdvertisingId),
    AdsService.Instance.Init,
    () => PurchaseHelper.SIGNAL_PURCHASE_SUCCESS.Add(AdsService.Instance.ProductPurchased),
    () => Add<EffectHelper>(ScreenHolder.Instance.Object),
    () => Add<TutorialController>(CanvasMain).Object.SiblingIndex = ScreenHolder.Instance.Object.SiblingIndex + 1,
    () => ScreenHolder.Instance.AddCustomScreenItem<LevelScreenView>(initPreloader: true),
    () => ScreenHolder.Instance.AddCustomScreenItem<MainMenuScreenView>(),
    TesterTools.Install,
    () => ScreenHolder.Instance.AddCustomScreenItem<CityBuilderScreenView>(initPreloader: true, createNow: false),
  ];

  private IEnumerable<Action> InitGame => [
    CountSession,
    BuildingFactory.InitPlayersCity,
    InitSocial,
    InitNotifications,
    UserModel.Instance.CheckLocalProfileDeleted,
    () => PaidGoods.SetCourier(ProductCategoryIds.CATEGORY_OFFER_BUILDING, PaidBuilding.Deliver),
    () => PaidGoods.SetCourier(ProductCategoryIds.CATEGORY_OFFER_JOCKER_FRIEND, JokerFriendScript.Deliver),
    () => PaidGoods.SetCourier(ProductCategoryIds.CATEGORY_RESPIN, WheelPopupView.Deliver<LuckyWheelPopUpView>),
    () => PaidGoods.SetCourier(ProductCategoryIds.CATEGORY_OFFER_DEAL_OF_FUN, WheelPopupView.Deliver<DealOfFunPopUpView>),
    () => NotificationWrapper.SignalPlanAnew.Add(LuckyWheelButtonScript.CreateNewNotification),
    () => UserModel.SignalProfileReplaced.Add(AfterLaterLogin),
    GameActionListenerManager.Init,
    () => {
      // What is shown next comes up beneath the loading picture, which goes when all is painted.
      DeleteScreens();
      ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
      IsBootstrapInicialized = true;
    },
    () => Object.Add<ApplicationFocus>(),
    () => Object.Add<PlayedElsewhere>(),
  ];

  private void InitSocial() => Layouts.Create("SocialManager", Object);

  private void InitNotifications() => Layouts.Create("LoadGame/NotificationManager", Object);

  /// <summary>When the city and the tournaments have taken the new profile.</summary>
  private static void AfterLaterLogin() {
    ProfileHelper.LetMachineChooseBet();
    NotificationWrapper.PlanAnew();
    PaidGoods.DeliverAll();
    PurchaseHelper.DeliverMissed();
  }

  private static void DeleteScreens() {
    ScreenHolder.Instance.DestroyScreen<LoadGameLoginScript>();
    ScreenHolder.Instance.Release<LoadGameIntroScript>();
  }

  private static void CountSession() {
    var state = GameModel.Instance.GameState;
    if (state.SessionCounter < 1) AnalyticsWrapper.TrackFirstRunEvent();
    state.SessionCounter++;
    ProfileHelper.LetMachineChooseBet();
  }

  private static T Add<T>(SceneObject parent) where T : Component, new() =>
    new SceneObject(typeof(T).Name, parent) { FillsParent = true }.Add<T>();
}
