using System.Numerics;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Hud.TopBar;

/// <summary>The one bar at the top, which the lobby and every machine show in turn: coins, gems, level, piggy bank, and the ways out.</summary>
public sealed partial class ListaTopScript : CoinBalance {
  private const float GemsCountSeconds = .4f;

  private static ListaTopScript? _instance;
  private Vector2 _purseBesideBack;

  public Button MenuButton, BackButton, PigyButton;

  /// <summary>Both open the shop: a button of its own, and the coins themselves.</summary>
  public Button BuyCreditsButton, BuyCredits2Button;

  /// <summary>A gift waits in the shop.</summary>
  public SceneObject _Gift;

  /// <summary>Coin and balance; at home, where there is no way back, they take the place of the back button.</summary>
  public SceneObject Purse;

  /// <summary>The gems: shows what the present bet earns of them.</summary>
  public Button CityButton;
  public TextHelper _ExtraCurrencyText;
  public ExtraCurrencyInfoPanel extraCurInfoPanel;

  public Image _BG;
  public Picture _TexBGPurple, _TexBGGold, _TexBGRed;

  /// <summary>Made when it is first needed; whoever shows it moves it to himself.</summary>
  public static ListaTopScript Instace => _instance == null ? Layouts.Create("Prefabs/ListaTop", CanvasScalerCustom.Instance.Object).Get<ListaTopScript>()! : _instance;

  public void SetSkin(TopBarSkin skin) {
    _BG.Object.Active = skin != TopBarSkin.Non;
    _BG.Picture = skin switch { TopBarSkin.Golden => _TexBGGold, TopBarSkin.Red => _TexBGRed, _ => _TexBGPurple };
  }

  /// <summary>Moves the bar to the slot screen, above the machine.</summary>
  public void SetupOrderForLevelScreen(SceneObject levelScreenTransform) => MoveTo(levelScreenTransform, isHome: false);

  public void SetupOrderForMainMenu(SceneObject menu) {
    MoveTo(menu, isHome: true);
    SetSkin(TopBarSkin.Purple);
  }

  /// <summary>While a spin runs, nothing here can be pressed.</summary>
  public void SetButtonsInteractable(bool interactable) {
    BackButton.Interactable = MenuButton.Interactable = CityButton.Interactable = interactable;
    BuyCreditsButton.Interactable = BuyCredits2Button.Interactable = PigyButton.Interactable = interactable;
  }

  /// <summary>Back to the lobby; while a spin runs, a press on it hurries the spin.</summary>
  public void BackButtonClick() {
    ButtonClick.Report(this);
    var engine = StopAutoplay();
    if (engine != null && !BackButton.Interactable) engine.SpinButtonClick();
    else ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
  }

  private void MoveTo(SceneObject screen, bool isHome) {
    Object.SetParent(screen, keepPlace: false);
    Object.MoveToLast();
    BackButton.Object.Active = !isHome;
    Purse.At = isHome ? BackButton.Object.At : _purseBesideBack;
    extraCurInfoPanel.ResetToDefaultState();
  }

  protected override void OnCreate() {
    _instance = this;
    _purseBesideBack = Purse.At;
    base.OnCreate();
    MenuButton.Click.Add(MenuButtonClick);
    BackButton.Click.Add(BackButtonClick);
    BuyCreditsButton.Click.Add(BuyCreditsButtonClick);
    BuyCredits2Button.Click.Add(BuyCreditsButtonClick);
    PigyButton.Click.Add(PigyButtonClick);
    CityButton.Click.Add(extraCurInfoPanel.ShowHide);
    _ExtraCurrencyText.SetNumber(Gems);
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Add(GemsChanged);
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Add(RefreshLevelUp);
    RefreshLevelUp();
  }

  protected override void OnFrame() {
    base.OnFrame();
    _Gift.Active = DailyShopBonusScript.IsFreeGiftReady();
  }

  protected override void OnDestroy() {
    base.OnDestroy();
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Remove(GemsChanged);
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Remove(RefreshLevelUp);
  }

  private static long Gems => (long)ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, false);

  private void GemsChanged(int currencyId, double changeValue, double actualCurrency) {
    if (currencyId == CurrencyID.EXTRA_CURRENCY_1) _ExtraCurrencyText.SetNumberWithAnimation((long)actualCurrency, GemsCountSeconds);
  }

  private void MenuButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
  }

  private void BuyCreditsButtonClick() {
    ButtonClick.Report(this);
    StopAutoplay();
    ScreenHolder.Instance.ShowScreen<ShopPopupView>();
  }

  private void PigyButtonClick() {
    ButtonClick.Report(this);
    StopAutoplay();
    ScreenHolder.Instance.ShowScreen(PiggyBankHelper.IsPiggyBankFull() ? typeof(PigyFullPopupView) : typeof(PigyEmptyPopupView));
  }

  /// <summary>Returns the open machine; one that equals null when there is none.</summary>
  private static MasterEngine? StopAutoplay() {
    var engine = LevelScreenView.Instance.CurrentLevelEngine;
    if (engine != null) engine.StopAutoSpin();
    return engine;
  }
}
