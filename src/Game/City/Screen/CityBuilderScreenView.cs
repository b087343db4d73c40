using Morvane.Game.City.Market;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Status;
using Morvane.Game.City.Streets;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.City.Screen;

/// <summary>The city's screen: the scene, and around it the purse, the shop, free gems and the way back.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/CityBuilderScreen")]
public sealed class CityBuilderScreenView : ScreenView {
  public const string FREE_GEMS_TIMER_ID = "GEMS_FREE_CITY";

  private bool m_friedsView, m_inicialized;

  public CityBuilderGameLogic CityBuilderGameLogic;
  public RewardedButtonWidget FreeGemsButtonWidget;
  public AdButtonEnabler AdButtonEnabler;
  public NotificationButton ShopButton;
  public Button BackButton, SlotsButton, GoHomeFromLeaderboard;
  public CurrencyPanelAnimator CurrencyPanelAnimator;
  public BackSlotsButtonInfo BackButtonInfo;

  /// <summary>The controls of the own city, and those of one that is visited.</summary>
  public SceneObject NormalContainer, FriendsContainer;

  /// <summary>Null until the city is opened for the first time.</summary>
  public static CityBuilderScreenView Instance { get; private set; }

  private static int FreeGems =>
    (int)IntervalHelper.GetBaseValue(ProfileHelper.GetPlayerLevel(), AllDefinitions.Economy.ExtraCurrencyAdRewards);

  /// <summary>Loads the city without showing it, for a popup of it that is looked at alone. Tells one of its buildings.</summary>
  public static BuildingVO LoadForSample() {
    ScreenHolder.Instance.Prepare(typeof(CityBuilderScreenView));
    Instance.Init();
    return BuildingFactory.GetBuildingVo()[0];
  }

  public override void Init() {
    base.Init();
    if (!m_inicialized) ShowFriendsView(show: false, null);
    else CityBuilderGameLogic.RefreshRecomendations();   // he may have earned gems
    ShopButton.SetNotifications(BuildingFactory.GetStorage().NewPointerShiftDefinition.Count);
    FreeGemsButtonWidget.SetAmount(FreeGems);
  }

  public override void FadeIn() {
    base.FadeIn();
    CityBuilderGameLogic.CityBuilderScene.Greet();
  }

  /// <summary>Nothing stays on trial, and nobody else's city stays bound, while the player is away.</summary>
  public override void FadeOut() {
    base.FadeOut();
    BackButtonInfo.Hide();   // the back key leads away without a press
    CityBuilderGameLogic.DropPreview();
    if (m_friedsView) ShowFriendsView(show: false, null);
  }

  /// <summary>First puts away the card of a chosen building, or one on trial.</summary>
  public override void NavigationBackClicked() {
    if (CityBuilderGameLogic.IsPreviewMode()) CityBuilderGameLogic.CancelPreview();
    else if (CityBuilderGameLogic.CityBuilderScene.IsSelected()) CityBuilderGameLogic.CityBuilderScene.UnSelectCurrentBuilding();
    else ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
  }

  public void GoToMainMenu() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_BACKBUTTON);
  }

  public void CityTimeInfluence() => CityHelper.CreateCityNotification();

  /// <summary>Shows somebody else's city, to be looked at only, or the own one.</summary>
  public void ShowFriendsView(bool show, CityBuilderStorageVO? storageVo) {
    CityBuilderGameLogic.DropPreview();
    CityBuilderGameLogic.ClearView();
    CityBuilderGameLogic.ViewMode(show ? CityBuilderScene.ViewModeType.VIEW : CityBuilderScene.ViewModeType.NORMAL);
    CityBuilderGameLogic.Load(show ? storageVo! : UserModel.Instance.UserProfileVo.CityBuilderState);
    if (show != m_friedsView) CityBuilderGameLogic.CityBuilderScene.SetDefaultView();
    m_friedsView = show;
    m_inicialized = true;
    FriendsContainer.Active = show;
    NormalContainer.Active = !show;
  }

  public void OnFreeGemsButtonClick() => AdsService.Instance.ShowRewardedOrSayNone(OnAdReward);

  public void OnAdReward() {
    int amount = FreeGems;
    ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, amount);
    CityBuilderGameLogic.RefreshRecomendations();
    TimeManager.Instance.CreateTimer(FREE_GEMS_TIMER_ID, ServerModel.Instance.CurrentServerConfig.AdGemsCityTimer);
    ScreenHolder.Instance.ShowScreen<PurchaseExtraCurrencyRewardPopupView>(view => view.SetParams(amount));
  }

  protected override void OnCreate() {
    base.OnCreate();
    Instance = this;
    ShopButton.Button.Click.Add(ShopButtonClick);
    GoHomeFromLeaderboard.Click.Add(GoHomeClick);
    SlotsButton.Click.Add(GoToMainMenu);
    BackButton.Click.Add(GoToMainMenu);
    CityBuilderGameLogic.SIGNAL_TIME_INFLUENCE.Add(CityTimeInfluence);
    FreeGemsButtonWidget.Init(FREE_GEMS_TIMER_ID, showAmount: true, FreeGems);
    FreeGemsButtonWidget.OnButtonClicked += OnFreeGemsButtonClick;
    BuildingFactory.CityReplaced.Add(TakeNewCity);
  }

  protected override void OnEnable() {
    base.OnEnable();
    AdButtonEnabler.Enable(AdsService.Instance.IsRewardedVideoInterstitialReady());
    Notices.Instance.IsBarFull = true;
  }

  protected override void OnDisable() {
    base.OnDisable();
    Notices.Instance.IsBarFull = false;
  }

  protected override void OnFrame() => NormalContainer.Active = !CityBuilderGameLogic.IsPreviewMode() && !m_friedsView;

  private void TakeNewCity() {
    // First, so that a preview of the old city isn't taken out of the new one.
    CityBuilderGameLogic.ClearView();
    ShowFriendsView(show: false, null);
    CityStatusProgressSingleton.Instance._CityStatusProgress.ShowAtOnce(ProfileHelper.GetCityStatus());
  }

  private void ShopButtonClick() {
    ButtonClick.Report(this);
    AnalyticsWrapper.TrackBuildingsOpenButton();
    ScreenHolder.Instance.ShowScreen<CityShopPopUpView>(view => view.SetParams(null));
  }

  private void GoHomeClick() {
    ButtonClick.Report(this);
    ShowFriendsView(show: false, null);
  }
}
