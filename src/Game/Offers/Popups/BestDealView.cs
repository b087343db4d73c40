/*
 * Shows the best deal beside the player's record balance. The base classes choose the product,
 * fill the price and handle the purchase; this one adds the record text and keeps the close button
 * away during the entrance. For a sample showing it writes a record into the profile and runs Init
 * again.
 */
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers.Popups;

/// <summary>Sells back the most coins that the player ever had.</summary>
[ScreenViewPath("SpecialOffer/BestDealPopup")]
public sealed class BestDealView() : SingleOfferView(OfferIds.BEST_DEAL) {
  private const double Suspense = 1;

  public Label _CoinDescriptionInfoText;

  public override void FadeIn() {
    // Comes back only when the entrance, delayed by one second, has completed.
    CloseButton.Object.Active = false;
    PopupEntrance.ScaleIn(Panel, Sound).Delay(Suspense).OnComplete(() => CloseButton.Object.Active = true);
  }

  /// <summary>Seen alone, it is made for a player who once had the coins of the smallest deal.</summary>
  public override void SetSampleParams() {
    // A product was found, so the profile's own record stays untouched.
    if (_actualProductList.Count > 0) return;
    var units = AllDefinitions.Economy.GeBestDealCreditsLimitIntervals();
    long unit = LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(ProfileHelper.GetPlayerLevel(), units);
    // The smallest deal's multiplier times the unit for the level: 10 with a unit of 5,000 would
    // give 50,000. It is stored before Init so that the products are chosen with it in place.
    UserModel.Instance.UserProfileVo.CreditBestDealMaxAchieved =
      (long)AllDefinitions.InAppPurchases.GetBestDealDefinitions()[0].MultiplierMax * unit;
    // The first Init found no product and scheduled Close; left standing, that would shut the
    // popup which the next Init fills.
    Forget(Close);
    Init();
  }

  protected override List<GameProductVo> ChooseProducts() => PurchaseHelper.GetActualOfferBestDealProducts();

  protected override void ShowDetails(PriceInfo info) {
    string most = StringHelper.FormatCurrency(UserModel.Instance.UserProfileVo.CreditBestDealMaxAchieved, prefix: false);
    _CoinDescriptionInfoText.Text = $"Your record: <#FFD84FFF><size=32>{most}</color></size>\nHere is a special deal\nJUST FOR YOU";
  }
}
