/*
 * Runs the display, countdown and purchase of a popup with one product. Once Init has found a
 * product, ShowProducts fills the labels and lets the subclass add its own. Each frame then
 * refreshes the countdown, and the buy button hands the product to SpecialOfferManager, whose
 * callback tracks the sale. The offer id ties the popup to its timer and its purchase.
 */
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers.Popups;

/// <summary>An offer of one product. Its layout has those of the labels that it wants.</summary>
public abstract class SingleOfferView(string specialOfferId) : OfferPopupView {
  private readonly string SPECIAL_OFFER_ID = specialOfferId;
  /// <summary>
  /// The seconds now on the label, kept so that the text is formatted once a second and not on each
  /// frame.
  /// </summary>
  private int _shownSeconds;

  public Button BuyButton;
  public Label _PriceText;
  public Label? _CoinInfoText, _PriceBeforeText, _TimerText;

  /// <summary>Holds the old price, for the products that have one.</summary>
  public SceneObject? PriceBefore;

  /// <summary>
  /// Throws while the list is empty, so it can be read only after Init has found a product.
  /// </summary>
  protected GameProductVo Product => _actualProductList[0];

  /// <summary>
  /// Sealed so that no subclass can skip the price or timer; ShowDetails runs last and may
  /// overwrite the labels.
  /// </summary>
  protected sealed override void ShowProducts() {
    PriceInfo info = PurchaseHelper.GetLocalizedPriceStringByGameProcutId(Product);
    _PriceText.Text = info.Price;
    if (_CoinInfoText != null) _CoinInfoText.Text = info.CoinsValueString;
    if (_PriceBeforeText != null) _PriceBeforeText.Text = info.PriceSale;
    if (PriceBefore != null) PriceBefore.Active = info.PriceSale != "";
    // The time left is never below 0, so this value can't match it and the first ShowTime always
    // writes the label.
    _shownSeconds = int.MinValue;
    ShowTime();
    ShowDetails(info);
  }

  protected virtual void ShowDetails(PriceInfo info) { }

  /// <summary>For goods that the purchase doesn't show by itself.</summary>
  protected virtual void OnBought() { }

  protected override void OnCreate() {
    base.OnCreate();
    BuyButton.Click.Add(BuyClick);
  }

  protected override void OnFrame() => ShowTime();

  private void ShowTime() {
    if (_TimerText == null) return;
    // Cut to whole seconds and held at 0: 59.9 becomes 59, and -3 becomes 0.
    int seconds = Math.Max(0, (int)SpecialOfferManager.Instance.GetTimeLeftTimeOfferFloat(SPECIAL_OFFER_ID));
    if (seconds != _shownSeconds) _TimerText.Text = DateTimeHelper.FormatDigital(seconds);
    _shownSeconds = seconds;
  }

  private void BuyClick() {
    ReportClick();
    Track("click", Product.GameProductId);
    SpecialOfferManager.Instance.BuySpecialOffer(Product.GameProductId, SPECIAL_OFFER_ID, (productId, isBought) => {
      // Without a purchase only the click stays tracked, and OnBought isn't called.
      if (!isBought) return;
      Track("buy", productId);
      OnBought();
    });
  }
}
