using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Popups;

/// <summary>Tells what a building is good for.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/MoreInfoBuildingPopup")]
public sealed class MoreInfoBuildingPopUpView : ScreenView {
  public SceneObject Panel;
  public Label _TittleText, _DescriptionText;
  public BuildingIcon Icon;
  public Button _CloseButton;

  /// <param name="earns">What this one pays at a time, if it pays already; otherwise a new one's income is told.</param>
  public void SetParams(BuildingDefinition def, long earns = 0) {
    _TittleText.Text = def._Tittle;
    Icon.Show(def);
    _DescriptionText.Text = BuildingFactory.GetDefinition<InComeBuildingDefinition>(def._BuildingDefinitionId) is { } income
      ? string.Format(def._Description, TimeSpan.FromSeconds(income._Time).TotalHours,
        StringHelper.FormatCurrency(earns > 0 ? earns : CityHelper.GetIncomeInShop(def, daily: false), prefix: true))
      : def._Description;
  }

  public override void SetSampleParams() => SetParams(BuildingCatalogue.Buildings[0]);

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  protected override void OnCreate() {
    base.OnCreate();
    _CloseButton.Click.Add(CloseButtonClick);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}
