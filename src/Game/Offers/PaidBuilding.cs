using Morvane.Game.App.Currencies;
using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers;

/// <summary>The two buildings that are also sold for money.</summary>
public static class PaidBuilding {
  private const double SettleSeconds = .15;

  public static bool CanStillBuild(string definitionId) =>
    CityHelper.GetCount(definitionId) < BuildingFactory.GetDefinition<BuildingDefinition>(definitionId)!._TimesBuy;

  public static string DefinitionOf(string gameProductId) =>
    gameProductId == GameProductIds.OFFER_BUILDING_0 ? OfferTable.Castle : OfferTable.Airport;

  /// <summary>Leads into the city and puts up a building that was paid for.</summary>
  public static void Deliver(GameProductVo product) {
    if (IsInCity) ScreenHolder.Instance.CloseAllPopups();
    else ScreenHolder.Instance.GoTo<CityBuilderScreenView>();
    ScreenHolder.Instance.ShowWhenFree(SettleSeconds, () => {
      if (IsInCity) PutUp(product);
      else Deliver(product);
    });
  }

  private static bool IsInCity => ScreenHolder.Instance._currentScreenItem?.IsScreen<CityBuilderScreenView>() == true;

  /// <summary>It goes the way of every new building, with its price given to the player first.</summary>
  private static void PutUp(GameProductVo product) {
    if (!PaidGoods.Take(product.GameProductId)) return;
    string definitionId = DefinitionOf(product.GameProductId);
    var city = CityBuilderGameLogic.Instance;
    city.PreviewModeActive();
    city.BuyBuilding(definitionId);
    city.UpdateView();
    foreach (Currency price in BuildingFactory.GetDefinition<BuildingDefinition>(definitionId)!.GetBuildingPrice())
      ProfileHelper.AddCurrencyById(price._CurrencyId, price._Value);
    city.AcceptBuilding._AcceptNewBuilding.Press();
  }
}
