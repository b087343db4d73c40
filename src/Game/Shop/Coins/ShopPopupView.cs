using System.Globalization;
using Morvane.Game.Data.Products;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Shop.Coins;

/// <summary>Five packs of coins, one of them chosen; a button that buys it; and the gift of the day.</summary>
[ScreenViewPath("ShopPopup"), KeepsPictures]
public sealed class ShopPopupView : ScreenView {
  private ShopItemScript m_lastSelectedItem = null!;

  public SceneObject Panel;
  public Button CloseButton, BuyButton;
  public ShopItemScript CurrencyPack1ShopItem, CurrencyPack2ShopItem, CurrencyPack3ShopItem, CurrencyPack4ShopItem, CurrencyPack5ShopItem;
  public ShopPopupTableTitleScrip TableTitle;
  public DailyShopBonusScript DailyShopBonusButton;
  public Label LevelText;

  /// <summary>The chosen pack, large, beside the button that buys it.</summary>
  public Image ChosenPack;
  public Label ChosenText;

  /// <summary>Tells a player who has bought nothing that a purchase ends the advertisements.</summary>
  public SceneObject RemoveAdsInfo;

  public static ShopPopupView Instance { get; private set; }

  private ShopItemScript[] ShopItemList => field ??=
    [CurrencyPack1ShopItem, CurrencyPack2ShopItem, CurrencyPack3ShopItem, CurrencyPack4ShopItem, CurrencyPack5ShopItem];

  public override void Init() {
    base.Init();
    ProfileHelper.AddImpressionBuySomething();
    LevelText.Text = ProfileHelper.GetPlayerLevel().ToString(CultureInfo.InvariantCulture);
    List<GameProductVo> products = PurchaseHelper.GetActualShopProductList();
    foreach (var (index, item) in ShopItemList.Index()) {
      if (index < products.Count) InitShopItem(products[index].GameProductId, item, index);
      else item.Object.Active = false;
    }
    SelectItem(m_lastSelectedItem);
    Track("show", CurrencyPack1ShopItem.GameProductId);
    PrepareForAnimations();
    RefrehsInapInfo(null);
  }

  /// <summary>For the tutorial: takes the gift, and lets the packs open, which have waited for that.</summary>
  public void InvokeCollectDailyBonusButton() {
    DailyShopBonusButton.CollectButton.Press();
    AnimateOnOpen();
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, "shop_open").OnComplete(Arrived);

  public override void FadeOut() {
    base.FadeOut();
    Tweens.Kill(Panel);
    Tweens.Kill(this);
    PrepareForAnimations();
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
  }

  protected override void OnCreate() {
    Instance = this;
    PurchaseHelper.SIGNAL_PURCHASE_SUCCESS.Add(RefrehsInapInfo);
    CloseButton.Click.Add(OnCloseButtonClick);
    BuyButton.Click.Add(OnBuySelected);
    foreach (ShopItemScript item in ShopItemList) item.SignalButtonClick.Add(CurrencyPackButtonClick);
    SelectItem(CurrencyPack4ShopItem);
    // Its total is the last to stand.
    CurrencyPack4ShopItem.TotalText.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(CountEnded);
  }

  protected override void OnDestroy() => PurchaseHelper.SIGNAL_PURCHASE_SUCCESS.Remove(RefrehsInapInfo);

  private static void InitShopItem(string gameProductId, ShopItemScript item, int index) {
    item.Object.Active = true;
    item.InitProduct(gameProductId, index);
  }

  private void RefrehsInapInfo(BoughtGameProductVO? bought) =>
    RemoveAdsInfo.Active = UserModel.Instance.UserProfileVo.ProductsOwnedList.Count == 0;

  private void Arrived() {
    UserProfileVo player = UserModel.Instance.UserProfileVo;
    bool isNewToGifts = player.PlayerLevel <= AllDefinitions.Onboarding.ONBOARDING_COLLECT || player.ShopBonusCollected == 0;
    // A quick hand has opened the store's window by now, and that would cover the lesson.
    bool isTaught = isNewToGifts && ScreenHolder.Instance.FrontView == this && DailyShopBonusScript.IsFreeGiftReady()
      && GameActionListenerManager.Instance.ActionShopGift();
    if (!isTaught) AnimateOnOpen();
  }

  private void PrepareForAnimations() {
    TableTitle.PrepateForAnimations();
    foreach (ShopItemScript item in ShopItemList) item.PrepateForAnimations();
  }

  private void AnimateOnOpen() {
    TableTitle.StartAnimation();
    foreach (ShopItemScript item in ShopItemList) item.StartAnimation();
    Tweens.Pause(ShopItemScript.SecondsToCount, this).OnComplete(CountStarted);
  }

  // Beneath another popup the packs go on counting unseen.
  private void CountStarted() {
    if (IsOpened) SoundModelNew.Instance.Play(AudioConstants.Coins_count);
  }

  private void CountEnded() {
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
    if (IsOpened) SoundModelNew.Instance.Play(AudioConstants.Coins_counted);
  }

  private void CurrencyPackButtonClick(ShopItemScript item, string gameProductId) {
    ButtonClick.Report(this, $"{nameof(CurrencyPackButtonClick)}/{gameProductId}");
    SelectItem(item);
  }

  private void SelectItem(ShopItemScript selected) {
    m_lastSelectedItem = selected;
    foreach (ShopItemScript item in ShopItemList) item.SetIsSelected(item == selected);
    ChosenPack.Picture = selected.PackPicture;
    ChosenText.Text = $"BUY FOR {selected.PriceText.Text}";
    // They leap also for the pack that was chosen already: who presses its price looks for the button.
    Tweens.Kill(ChosenPack.Object, complete: true);
    Tweens.Kill(ChosenText.Object, complete: true);
    ChosenPack.Object.ScaleFrom(.6f, .35).Ease(Eases.OutBack);
    ChosenText.Object.ScaleFrom(1.15f, .35).Ease(Eases.OutBack);
  }

  private void OnBuySelected() {
    ButtonClick.Report(this);
    Track("click", m_lastSelectedItem.GameProductId);
    PurchaseScript.Instance.BuyProductById(m_lastSelectedItem.GameProductId, ProcessPurchase);
  }

  private void ProcessPurchase(string gameProductId, bool success) {
    if (success) Track("buy", gameProductId);
  }

  /// <summary>Who leaves with the back key is spared the offer.</summary>
  private void OnCloseButtonClick() {
    ButtonClick.Close(this);
    GameActionListenerManager.Instance.ActionShopClose();
  }

  private static void Track(string type, string gameProductId) =>
    AnalyticsWrapper.TrackOfferConversion(nameof(ShopPopupView), gameProductId, type);
}
