/*
 * Defines the popups that differ from a plain single offer in little more than their product
 * source, layout and a label or two. Each hands its offer id to SingleOfferView, which uses it for
 * the countdown and the purchase. The family views also hand over a category, by which their
 * products are looked up. Where a view has text of its own, it writes it in ShowDetails, after the
 * common labels are filled.
 */
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;
using static Morvane.Game.Data.Products.ProductCategoryIds;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Game.Offers.Popups;

/// <summary>An offer of the product that suits the player among those of one family.</summary>
public abstract class FamilyOfferView(string specialOfferId, string category) : SingleOfferView(specialOfferId) {
  private readonly string CATEGORY = category;

  /// <summary>
  /// Only the first product of the result is sold, and an empty result closes the popup.
  /// </summary>
  protected override List<GameProductVo> ChooseProducts() => PurchaseHelper.GetActualSpecialOfferProducts(CATEGORY);
}

/// <summary>
/// Uses the same category as the two book offers, so the three draw on the same products but keep
/// separate ids and timers.
/// </summary>
[ScreenViewPath("SpecialOffer/SpecialOfferPopup")]
public sealed class SpecialOfferView() : FamilyOfferView(SPECIAL_OFFER, CATEGORY_OFFER_SPECIAL);

[ScreenViewPath("SpecialOffer/SpecialOfferBooksPopup")]
public sealed class SpecialOfferBooksView() : FamilyOfferView(OFFER_BOOKS, CATEGORY_OFFER_SPECIAL);

[ScreenViewPath("SpecialOffer/SpecialOfferBooks2Popup")]
public sealed class SpecialOfferBooksV2View() : FamilyOfferView(OFFER_BOOKS_V2, CATEGORY_OFFER_SPECIAL);

[ScreenViewPath("SpecialOffer/SpecialOfferDevilGoldPopup")]
public sealed class SpecialOfferDevilGoldView() : FamilyOfferView(OFFER_DEVIL_GOLD, CATEGORY_OFFER_DEVIL_GOLD);

[ScreenViewPath("SpecialOffer/SpecialOfferSocialPopup")]
public sealed class SpecialOfferSocialView() : FamilyOfferView(OFFER_SOCIAL, CATEGORY_OFFER_SOCIAL);

/// <summary>
/// Has a product lookup of its own instead of a category, hence no FamilyOfferView.
/// </summary>
[ScreenViewPath("SpecialOffer/SpecialOfferBigPopup")]
public sealed class SpecialOfferBigView() : SingleOfferView(SPECIAL_OFFER_BIG) {
  private const int GroupWithSmallDiscount = 3;

  public Label _OffInfoText;

  protected override List<GameProductVo> ChooseProducts() => PurchaseHelper.GetActualSpecialOfferBigProducts();

  /// <summary>
  /// The test group is checked first: in group 3 even OFFER_SPECIAL_BIG_8 reads -30%. Outside it
  /// that product reads -70% and the others -60%. These are fixed texts, so a changed price doesn't
  /// change them.
  /// </summary>
  protected override void ShowDetails(PriceInfo info) => _OffInfoText.Text =
    UserModel.Instance.UserProfileVo.TestGroup == GroupWithSmallDiscount ? "-30%" :
    Product.GameProductId == GameProductIds.OFFER_SPECIAL_BIG_8 ? "-70%" : "-60%";
}

/// <summary>The dice decide how many coins it is; the player sees only the least and the most.</summary>
[ScreenViewPath("SpecialOffer/SpecialOfferDevilPopup")]
public sealed class SpecialOfferDevilView() : FamilyOfferView(OFFER_DEVIL, CATEGORY_OFFER_DEVIL) {
  public Label _CoinInfoMinText, _CoinInfoMaxText;

  protected override void ShowDetails(PriceInfo info) {
    // Asks for the range of the very product on sale, so the labels belong to what the buy button
    // sells.
    var (least, most) = PurchaseHelper.GetDevilRange(Product);
    _CoinInfoMinText.Text = StringHelper.FormatCurrency(least, prefix: false);
    _CoinInfoMaxText.Text = StringHelper.FormatCurrency(most, prefix: false);
  }
}

[ScreenViewPath("SpecialOffer/SpecialOfferGemsPopup")]
public sealed class SpecialOfferGemsView() : FamilyOfferView(OFFER_EXTRA_CURRENCY, CATEGORY_OFFER_EXTRA_CURRENCY) {
  /// <summary>
  /// Overwrites the coin text that ShowProducts has just put into the same label. The base class
  /// treats that label as optional, but this popup's layout must have it, or the assignment throws.
  /// </summary>
  protected override void ShowDetails(PriceInfo info) =>
    _CoinInfoText!.Text = StringHelper.FormatCurrency(PurchaseHelper.GetGemsValue(), prefix: false);
}
