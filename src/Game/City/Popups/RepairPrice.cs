using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Popups;

/// <summary>Writes what the repair of a ruin costs.</summary>
public sealed class RepairPrice : Component {
  public string Building = "";

  protected override void OnCreate() =>
    Object.Get<Label>()!.Text =
      StringHelper.FormatCurrency(BuildingFactory.GetDefinition<BuildingDefinition>(Building)!.NewPrice, prefix: false);
}
