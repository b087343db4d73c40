/*
 * Draws one building's card from its row, the player's level and what stands in the city.
 * SetDefinition has to come first, as Redraw reads the row that it stores. Redraw can then be
 * called whenever the level or the city changes, since it works out each state afresh.
 */
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.City.Market;

/// <summary>A card of the city's shop.</summary>
public sealed class CityShopItem : Component {
  public SaveMouseDown _BuyButton, _NeedLevelButton;
  public Label _TittleText, _TotalText, _NeedLevelText, _BuyText;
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
    _TittleText.Text = def._Tittle;
  }

  public void Redraw(bool showTutorialArrow) {
    var row = m_Definition;
    bool isLocked = ProfileHelper.GetPlayerLevel() < row._UnlockOnPlayerLevel, isOnSale = CityHelper.IsOnSale(row);
    // A ruin turns the card into an offer to repair, which stays open even below the unlocking
    // level.
    var ruin = CityHelper.FindRuin(_BuildingDefinitionId);
    tutorialArrow.Active = showTutorialArrow;
    _Icon.Show(row, isRuin: ruin != null);
    _BuyText.Text = ruin == null ? "BUILD" : "REPAIR";
    // A ruin doesn't count as built: with a count of 3, one ruin and a limit of 5, the card says
    // 2/5.
    _TotalText.Text = $"{CityHelper.GetCount(_BuildingDefinitionId) - (ruin == null ? 0 : 1)}/{row._TimesBuy}";
    (_BuyButton.Object.Active, _NeedLevelButton.Object.Active) = (isOnSale || ruin != null, isLocked && ruin == null);
    // Neither button is left when the level is reached, nothing is on sale and there is no ruin.
    Built.Active = !_BuyButton.Object.Active && !_NeedLevelButton.Object.Active;
    _NeedLevelText.Text = $"LEVEL {row._UnlockOnPlayerLevel}";
    // Decorations keep their full colours and show no lock, though their level button still
    // appears.
    _Locked.Active = _NeedLevelButton.Object.Active && !row.IsDecoration;
    (_Icon.Picture.Grade.Saturation, _Icon.Picture.Grade.Brightness) = _Locked.Active ? (.35f, .75f) : (1, 1);
    // A house that stands keeps the income that it was built with, not what a new one would have.
    bool isForSale = !isLocked && !Built.Active;
    // Null is passed for a locked or fully built card, so no income is looked up for it.
    _InComeScript.SetShopInComeDefinition(isForSale ? BuildingFactory.GetDefinition<InComeBuildingDefinition>(_BuildingDefinitionId) : null,
      daily: false);
    CurrencyViewScript.SetDefinition(row.GetBuildingPrice());
  }
}
