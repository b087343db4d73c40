using Morvane.Game.App.Currencies;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Status;
using Morvane.Game.City.Streets;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Wheels;

namespace Morvane.Game.City;

// Buying, upgrading and selling. Each changes the gems and the city within one frame, so a save holds both or neither.
public sealed partial class CityBuilderGameLogic {
  public enum SellType { CANCEL, SELL_PRICE }

  /// <summary>A new house is seen first; then comes its card, which collects what it pays at once, and then the gems fly to the status.</summary>
  private const double CardAfter = .35, GemsAfter = .6;

  /// <summary>By then the player has seen which house it is.</summary>
  private const double RepairAfter = .6;

  /// <summary>The building that stands on trial and isn't paid for.</summary>
  private string? _previewed;

  /// <summary>Puts up a building on trial; nothing is paid yet. False when the player can't have it.</summary>
  public bool TryToBuyBuilding(string definitionId) {
    DropPreview();
    if (BuildingFactory.GetDefinition<BuildingDefinition>(definitionId) is not { } row || !CityHelper.IsOnSale(row) || !CanPay(row))
      return false;
    SoundModelNew.Instance.Play(CitySounds.Preview);
    PreviewModeActive();
    BuyBuilding(definitionId);
    UpdateView();
    return true;
  }

  public void PreviewModeActive() {
    DropPreview();
    ViewMode(CityBuilderScene.ViewModeType.PREVIEW_BUILDING);
  }

  /// <summary>Makes the building of a preview, whatever the shop would say, and tells its id.</summary>
  public string BuyBuilding(string definitionId) {
    string uniqId = _previewed = $"{definitionId}-{Profile.CityBuilderState.UniqIdCounter++}";
    m_BuildingOperations.CreateNewBuilding(uniqId, definitionId);
    AcceptBuilding.Offer(BuildingFactory.GetDefinition<BuildingDefinition>(definitionId)!);
    return uniqId;
  }

  /// <summary>Pays for the building on trial. For any other it does nothing.</summary>
  public void BuildingAccepted(string uniqId) {
    if (!IsPreviewMode() || uniqId != _previewed) return;
    var record = BuildingFactory.GetVO<BuildingVO>(uniqId)!;
    var row = BuildingFactory.DefinitionOf(record);
    if (!CanPay(row)) {
      DropPreview();
      return;
    }
    _previewed = null;
    Pay(record, row.GetBuildingPrice(), CitySounds.Bought);
    ViewMode(CityBuilderScene.ViewModeType.NORMAL);
    Controllers.Create(uniqId);

    var building = m_BuildingOperations.GetBuilding(uniqId)!;
    CityBuilderScene.SetTopOrdering(building);
    if (row._LayerDimensionId == LayerDimension.LayerID.BUILDING && !building.IsPlacedByHand) CityBuilderScene.ClearDoorOf(building);
    building.AnimateNewDeploy(onLanded: () => CityBuilderScene.PlayAt(building, BuildingFactory.ParticlesBuildingAccept));
    Tweens.Pause(CardAfter, building.Object).OnComplete(() => {
      if (!IsPreviewMode() && !CityBuilderScene.IsSelected()) CityBuilderScene.SelectBuilding(building);
    });
    Conclude("buy", building);
    CityStatusProgressSingleton.Instance._CityStatusProgress.AnimateBuildingCollect(GemsAfter);
  }

  public void CancelPreview() {
    if (!IsPreviewMode()) return;
    SoundModelNew.Instance.Play(AudioConstants.Building_Cancel);
    DropPreview();
  }

  /// <summary>Leads to a building that is to be repaired, and offers the repair. False when there is none of this kind.</summary>
  public bool TryToShowRuin(string definitionId) {
    if (CityHelper.FindRuin(definitionId) is not { } ruin) return false;
    var building = CityBuilderScene.SelectBuilding(m_BuildingOperations.GetBuilding(ruin.UniqId)!);
    CityBuilderScene.ShowBuilding(building, defaultView: false, isTutorial: false);
    Tweens.Pause(RepairAfter, building.Object).OnComplete(() => {
      if (building.IsActiveAndEnabled) UpgradeBuildingPopUpView.Open(ruin.UniqId);
    });
    return true;
  }

  /// <summary>Repairs a ruin, or raises a building by a level. False when nothing was done.</summary>
  public bool TryToUpgradeBuilding(string uniqId) {
    DropPreview();
    if (BuildingFactory.GetVO<BuildingVO>(uniqId) is not { } record) return false;
    var row = BuildingFactory.DefinitionOf(record);
    var price = row.GetNextPrice(record);
    bool wasDestroyed = record.IsDestoroyed;
    if (!Currency.CanBuy(price) || !wasDestroyed && record.CurrentBuildingLevel >= row._MaxLevel) return false;

    Pay(record, price, CitySounds.Upgraded);
    if (wasDestroyed) record.IsDestoroyed = false;
    else {
      record.CurrentBuildingLevel++;
      record.CurrentPointerOffset = record.RecomendPointerOffset;
    }
    record.RecountCourse = true;
    Controllers.Upgrade(uniqId);
    Conclude(wasDestroyed ? "repair" : "upgrade", m_BuildingOperations.UpgradeBuilding(uniqId, wasDestroyed));
    return true;
  }

  public void SellBuilding(string uniqId, SellType sellType) {
    if (BuildingFactory.GetVO<BuildingVO>(uniqId) is not { } record) return;
    var row = BuildingFactory.DefinitionOf(record);
    Controllers.Remove(uniqId);
    var building = CityBuilderScene.AnimateBuilding(m_BuildingOperations.GetBuilding(uniqId)!);
    var place = building.Object.ToWorldPoint(new(0, building.Height() * .2f));
    m_BuildingOperations.RemoveBuilding(building);
    Markers.RemoveBuilding(uniqId);

    long value = CityHelper.GetSellValue(uniqId);
    BuildingFactory.RemoveVO<BuildingVO>(uniqId);
    if (sellType == SellType.SELL_PRICE) {
      ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, value);
      AnalyticsWrapper.TrackBuildingOperation("sell", record, row, reward: 0, value);
      AnimateCurrencyInfo(value, CurrencyID.EXTRA_CURRENCY_1, new(place, 0));
    }
    Profile.Save();
    UpdateView();
    SIGNAL_TIME_INFLUENCE.Dispatch();
  }

  /// <summary>Ends a preview, if one runs, without a sound.</summary>
  public void DropPreview() {
    if (!IsPreviewMode()) return;
    ViewMode(CityBuilderScene.ViewModeType.NORMAL);
    if (_previewed is not { } uniqId) return;
    _previewed = null;
    SellBuilding(uniqId, SellType.CANCEL);
  }

  private void AcceptClick() {
    if (_previewed != null) BuildingAccepted(_previewed);
  }

  /// <summary>Tells the player when he can't.</summary>
  private static bool CanPay(BuildingDefinition row) {
    if (Currency.CanBuy(row.GetBuildingPrice())) return true;
    ScreenHolder.Instance.ShowScreen<NoExtraCurrencyView>();
    return false;
  }

  /// <summary>A new city status makes the lucky wheel ready.</summary>
  private static void Pay(BuildingVO record, List<Currency> price, string sound) {
    int status = ProfileHelper.GetCityStatus()._Status;
    record.SpentExtraCurrency += price.CurrencyGetValue(CurrencyID.EXTRA_CURRENCY_1);
    Currency.Buy(price);
    if (ProfileHelper.GetCityStatus()._Status > status) LuckyWheelButtonScript.SetReadyHourlyBonus();
    SoundModelNew.Instance.Play(sound);
  }

  /// <summary>What follows whenever gems were spent on a building.</summary>
  private void Conclude(string operation, Building building) {
    BuildingFactory.RecountCourcesBuilding();
    CityStatusProgressSingleton.Instance._CityStatusProgress.SetTrackingBuilding(building);
    RefreshRecomendations();
    AnalyticsWrapper.TrackBuildingOperation(operation, building._BuildingVo, BuildingFactory.DefinitionOf(building._BuildingVo), reward: 0,
      sellPrice: 0);
    UpdateView();
    SIGNAL_TIME_INFLUENCE.Dispatch();
  }
}
