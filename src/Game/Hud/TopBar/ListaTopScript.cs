using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Hud.TopBar;

/// <summary>The one bar at the top, which the lobby and every machine show in turn: coins, gems, level, piggy bank, and the ways out.</summary>
public sealed partial class ListaTopScript : CoinBalance {
  private const float GemsCountSeconds = .4f;

  private static ListaTopScript? _instance;
  private Button[] _buyButtons = [];
  private int _shownCurrency = CurrencyID.EXTRA_CURRENCY_1;

  public Button MenuButton, BackButton, PigyButton;

  /// <summary>The back key never hurries a spin.</summary>
  public bool DisableSpinOnBackButtonClick;

  /// <summary>All open the shop: the button beside an offer, the wide one while there is none, the coin, and the balance.</summary>
  public Button BuyCreditsButton, BuyCreditsButtonBig, BuyCredits2Button, BuyCredits2ButtonBig;

  /// <summary>The button of the offer that runs. Its looks and its press are the offers' own.</summary>
  public Button specialOfferComponent;

  /// <summary>A gift waits in the shop.</summary>
  public SceneObject _Gift, _GiftBig;

  /// <summary>The gems: shows what the present bet earns of them.</summary>
  public Button CityButton;
  public TextHelper _ExtraCurrencyText;
  public Image _ExtraCurrencyIcon;
  public Picture _ExtraCurrency1Sprite, _ExtraCurrency2Sprite;
  public ExtraCurrencyInfoPanel extraCurInfoPanel;

  /// <summary>Made when it is first needed; whoever shows it moves it to himself.</summary>
  public static ListaTopScript Instace =>
    _instance == null ? Layouts.Create("Prefabs/ListaTop", CanvasScalerCustom.Instance.Object).Get<ListaTopScript>()! : _instance;

  /// <summary>The one of the two buttons to the shop that is seen now.</summary>
  public Button ShownBuyButton => BuyCreditsButton.Object.Active ? BuyCreditsButton : BuyCreditsButtonBig;

  /// <summary>While a spin runs, nothing here can be pressed.</summary>
  public void SetButtonsInteractable(bool interactable) {
    BackButton.Interactable = MenuButton.Interactable = CityButton.Interactable = interactable;
    PigyButton.Interactable = specialOfferComponent.Interactable = interactable;
    foreach (Button buy in _buyButtons) buy.Interactable = interactable;
  }

  /// <summary>Shows the currency that a machine earns beside coins, and follows its bet.</summary>
  public void ShowExtraCurrency(string slotId) {
    extraCurInfoPanel.ExtraCurrencyEnable();
    ShowCurrency(SlotsFactory.GetDefinition(slotId)!._CurrencyId);
  }

  public void HideExtraCurrency() {
    extraCurInfoPanel.ExtraCurrencyDisable();
    ShowCurrency(CurrencyID.EXTRA_CURRENCY_1);
  }

  /// <summary>Back to the lobby; while a spin runs, a press on it hurries the spin.</summary>
  public void BackButtonClick() {
    AnalyticsWrapper.TrackSpinEnd("button_back");
    ButtonClick.Report(this);
    var engine = StopAutoplay();
    if (engine != null && !BackButton.Interactable && !DisableSpinOnBackButtonClick) engine.SpinButtonClick();
    else {
      ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
      AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_BACKBUTTON);
    }
  }

  /// <summary>Returns the open machine; one that equals null when there is none.</summary>
  public static MasterEngine? StopAutoplay() {
    var engine = LevelScreenView.Instance.CurrentLevelEngine;
    if (engine != null) engine.StopAutoSpin();
    return engine;
  }

  protected override void OnCreate() {
    _instance = this;
    base.OnCreate();
    _buyButtons = [BuyCreditsButton, BuyCreditsButtonBig, BuyCredits2Button, BuyCredits2ButtonBig];
    foreach (Button buy in _buyButtons) buy.Click.Add(BuyCreditsButtonClick);
    MenuButton.Click.Add(MenuButtonClick);
    BackButton.Click.Add(BackButtonClick);
    BackButton.Refused.Add(BackButtonClick);
    PigyButton.Click.Add(PigyButtonClick);
    CityButton.Click.Add(extraCurInfoPanel.ShowHide);
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Add(GemsChanged);
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Add(RefreshLevelUp);
    UserModel.SignalProfileReplaced.Add(ShowPlayer);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(PopupClosed);
    ShowPlayer();
  }

  protected override void OnFrame() {
    base.OnFrame();
    _Gift.Active = _GiftBig.Active = DailyShopBonusScript.IsFreeGiftReady();
  }

  protected override void OnDestroy() {
    base.OnDestroy();
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Remove(GemsChanged);
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Remove(RefreshLevelUp);
    UserModel.SignalProfileReplaced.Remove(ShowPlayer);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Remove(PopupClosed);
  }

  private void ShowPlayer() {
    ShowCurrency(_shownCurrency);
    RefreshLevelUp();
  }

  private void ShowCurrency(int currencyId) {
    _shownCurrency = currencyId;
    _ExtraCurrencyText.SetNumber((long)ProfileHelper.GetCurrencyById(currencyId, spent: false));
    if (currencyId == CurrencyID.EXTRA_CURRENCY_1) _ExtraCurrencyIcon.Picture = _ExtraCurrency1Sprite;
    if (currencyId == CurrencyID.EXTRA_CURRENCY_2) _ExtraCurrencyIcon.Picture = _ExtraCurrency2Sprite;
  }

  private void GemsChanged(int currencyId, double changeValue, double actualCurrency) {
    if (currencyId == _shownCurrency) _ExtraCurrencyText.SetNumberWithAnimation((long)actualCurrency, GemsCountSeconds);
  }

  private void MenuButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
  }

  private void BuyCreditsButtonClick() {
    StopAutoplay();
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
  }

  private void PigyButtonClick() {
    StopAutoplay();
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen(PiggyBankHelper.IsPiggyBankFull() ? typeof(PigyFullPopupView) : typeof(PigyEmptyPopupView));
  }
}
