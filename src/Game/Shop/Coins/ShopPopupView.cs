using System.Globalization;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.App.Sound;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Screens;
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

  private ShopItemScript[] ShopItemList => field ??= [CurrencyPack1ShopItem, CurrencyPack2ShopItem, CurrencyPack3ShopItem, CurrencyPack4ShopItem, CurrencyPack5ShopItem];

  public override void Init() {
    ProfileHelper.AddImpressionBuySomething();
    LevelText.Text = ProfileHelper.GetPlayerLevel().ToString(CultureInfo.InvariantCulture);
    List<GameProductVo> products = PurchaseHelper.GetActualShopProductList();
    for (int i = 0; i < ShopItemList.Length; i++) ShopItemList[i].InitProduct(products[i].GameProductId, i);
    PrepareForAnimations();
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel, "shop_open").OnComplete(AnimateOnOpen);

  public override void FadeOut() {
    base.FadeOut();
    Tweens.Kill(Panel);
    Tweens.Kill(this);
    PrepareForAnimations();
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
  }

  protected override void OnCreate() {
    CloseButton.Click.Add(OnCloseButtonClick);
    BuyButton.Click.Add(OnBuySelected);
    foreach (ShopItemScript item in ShopItemList) item.SignalButtonClick.Add(CurrencyPackButtonClick);
    SelectItem(CurrencyPack4ShopItem);
    // Its total is the last to stand.
    CurrencyPack4ShopItem.TotalText.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(CountEnded);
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

  private void CountStarted() => SoundModelNew.Instance.Play(AudioConstants.Coins_count);

  private void CountEnded() {
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
    SoundModelNew.Instance.Play(AudioConstants.Coins_counted);
  }

  private void CurrencyPackButtonClick(ShopItemScript item, string gameProductId) {
    ButtonClick.Report(this, $"{nameof(CurrencyPackButtonClick)}/{gameProductId}");
    SelectItem(item);
  }

  private void SelectItem(ShopItemScript selected) {
    m_lastSelectedItem = selected;
    foreach (ShopItemScript item in ShopItemList) item.SetIsSelected(item == selected);
  }

  private void OnBuySelected() {
    ButtonClick.Report(this);
    PurchaseScript.Instance.BuyProductById(m_lastSelectedItem.GameProductId, null);
  }

  private void OnCloseButtonClick() => ButtonClick.Close(this);
}
