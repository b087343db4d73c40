using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.City.Market;

/// <summary>A card of the city's shop.</summary>
public sealed class CityShopItem : Component {
  public SaveMouseDown _BuyButton, _NeedLevelButton;
  public Label _TittleText, _TotalText, _NeedLevelText;
  public BuildingIcon _Icon;
  public SceneObject _Locked, tutorialArrow;
  public CurrencyViewScript CurrencyViewScript;
  public InComeScript _InComeScript;

  /// <summary>Says that the city has all of it that it may.</summary>
  public SceneObject Built;

  public BuildingDefinition m_Definition { get; private set; }
  public string _BuildingDefinitionId => m_Definition._BuildingDefinitionId;

  public void SetDefinition(BuildingDefinition def) {
    m_Definition = def;
    Object.Name = _BuildingDefinitionId;
    _Icon.Show(def);
    _TittleText.Text = def._Tittle;
  }

  public void Redraw(bool showTutorialArrow) {
    var row = m_Definition;
    bool isLocked = ProfileHelper.GetPlayerLevel() < row._UnlockOnPlayerLevel, isOnSale = CityHelper.IsOnSale(row);
    tutorialArrow.Active = showTutorialArrow;
    _TotalText.Text = $"{CityHelper.GetCount(_BuildingDefinitionId)}/{row._TimesBuy}";
    (_BuyButton.Object.Active, _NeedLevelButton.Object.Active, Built.Active) = (isOnSale, isLocked, !isOnSale && !isLocked);
    _NeedLevelText.Text = $"Need level: {row._UnlockOnPlayerLevel}";
    _Locked.Active = isLocked && !row.IsDecoration;
    (_Icon.Picture.Grade.Saturation, _Icon.Picture.Grade.Brightness) = _Locked.Active ? (.35f, .75f) : (1, 1);
    _InComeScript.SetShopInComeDefinition(isLocked ? null : BuildingFactory.GetDefinition<InComeBuildingDefinition>(_BuildingDefinitionId),
      daily: false);
    CurrencyViewScript.SetDefinition(row.GetBuildingPrice());
  }
}
