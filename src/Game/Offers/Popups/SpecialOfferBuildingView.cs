/*
 * Offers one of two buildings for money and hands it over once it is paid. ChooseProducts picks
 * the product and stores its id in PRODUCT, from which PopupId, the pictures and the income panel
 * all follow. The first TrackShow locks that choice, and later showings keep it as long as the
 * building can still be built.
 */
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Rules;
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers.Popups;

/// <summary>Sells the castle or the airport. Which of them is settled at its first showing, for the whole run.</summary>
[ScreenViewPath("SpecialOffer/SpecialOfferBuildingPopup")]
public sealed class SpecialOfferBuildingView() : SingleOfferView(OfferIds.OFFER_BUILDING) {
  private string PRODUCT = "";
  private bool _sessionChoiceLock;

  public SceneObject airportContainer, castleContainer;
  public InComeScript inComeScript;

  protected override string PopupId => $"{base.PopupId}/{PRODUCT}";

  protected override List<GameProductVo> ChooseProducts() {
    // Who logs in later may have that one already.
    if (!_sessionChoiceLock || !PaidBuilding.CanStillBuild(PaidBuilding.DefinitionOf(PRODUCT))) {
      // Chance decides only when both can still be built. If just the castle can, it is taken
      // without a throw; if the castle can't, the airport is taken, whatever its own state.
      bool isCastle = PaidBuilding.CanStillBuild(OfferTable.Castle)
        && (!PaidBuilding.CanStillBuild(OfferTable.Airport) || Randomizer.Value() >= AllDefinitions.InAppPurchases.ChanceToShowCastleBuilding);
      PRODUCT = isCastle ? GameProductIds.OFFER_BUILDING_0 : GameProductIds.OFFER_BUILDING_1;
    }
    return [PurchaseHelper.GetGameProductById(PRODUCT)!];
  }

  protected override void TrackShow() {
    // Until the first showing is tracked, each call of ChooseProducts chooses anew. Later showings
    // aren't tracked again, not even when the locked building had to be replaced by the other.
    if (!_sessionChoiceLock) base.TrackShow();
    _sessionChoiceLock = true;
  }

  protected override void ShowDetails(PriceInfo info) {
    string building = PaidBuilding.DefinitionOf(PRODUCT);
    castleContainer.Active = building == OfferTable.Castle;
    airportContainer.Active = building == OfferTable.Airport;
    inComeScript.SetShopInComeDefinition(BuildingFactory.GetDefinition<InComeBuildingDefinition>(building), daily: false);
  }

  protected override void OnBought() => PaidBuilding.Deliver(Product);
}
