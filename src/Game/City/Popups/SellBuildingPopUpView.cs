/*
 * Confirms a sale. SetParams stores the building's id and shows its look, name and sale value; yes
 * runs SellBuilding, which sells by the stored id, and no closes the popup. SetParams therefore
 * has to run before a sale.
 */
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;

namespace Morvane.Game.City.Popups;

/// <summary>Asks before something is sold, and says for how much.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/SellBuildingPopup")]
public sealed class SellBuildingPopUpView : ScreenView {
  private string m_BuildingUniqId = "";

  public SceneObject Panel;
  public Label _DescriptionText, _SellText;
  public BuildingIcon Icon;
  public Button _YesButton, _NoButton;

  public void SetParams(string buildingUniqId) {
    m_BuildingUniqId = buildingUniqId;
    // The id must belong to a building of the bound city, since both the row and the record are
    // taken as found.
    var row = BuildingFactory.GetDefinitionByUniqId<BuildingDefinition>(buildingUniqId)!;
    Icon.Show(row, BuildingFactory.GetVO<BuildingVO>(buildingUniqId)!.CurrentBuildingLevel);
    _DescriptionText.Text = $"SELL YOUR {row._Tittle.ToUpperInvariant()}?";
    _SellText.Text = StringHelper.FormatCurrency(CityHelper.GetSellValue(buildingUniqId), prefix: false);
  }

  public override void SetSampleParams() => SetParams(CityBuilderScreenView.LoadForSample().UniqId);

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  public void SellBuilding() {
    SoundModelNew.Instance.Play(CitySounds.Sold);
    CityBuilderGameLogic.Instance.SellBuilding(m_BuildingUniqId, CityBuilderGameLogic.SellType.SELL_PRICE);
    // Closes by position and not by type, so this popup must be the topmost one here.
    ScreenHolder.Instance.CloseLastPopup();
  }

  protected override void OnCreate() {
    base.OnCreate();
    _YesButton.Click.Add(SellBuilding);
    _NoButton.Click.Add(NoButtonClick);
  }

  private void NoButtonClick() => ButtonClick.Close(this);
}
