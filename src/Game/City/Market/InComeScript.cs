/*
 * Writes a building's income and its interval on a shop card, or hides the whole component when
 * there is none.
 */
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Market;

/// <summary>What a new building earns, and how often.</summary>
public sealed class InComeScript : Component {
  public Label _InComeRewardText, _InComeTimeText;
  public AlignFormater _AlignFormater;

  /// <summary>Hidden for a building without an income.</summary>
  public void SetShopInComeDefinition(InComeBuildingDefinition? incomeDefinition, bool daily) {
    Object.Active = incomeDefinition != null;
    if (incomeDefinition == null) return;
    _InComeRewardText.Text = StringHelper.FormatCurrency(CityHelper.GetIncomeInShop(incomeDefinition, daily), prefix: false);
    _InComeTimeText.Text = $"/ {DateTimeHelper.FormatSimple(incomeDefinition._Time)}";
    // Realigned last, since both texts may have changed their width.
    _AlignFormater.RefreshPosition();
  }
}
