using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;

namespace Morvane.Game.City.Cards;

/// <summary>The tick and the cross for a building that stands on trial, with its name and price between them.</summary>
public sealed class AcceptBuilding : Component {
  public Button _AcceptNewBuilding, _CancelNewBuilding;
  public Label NameText;
  public CurrencyViewScript Price;
  public SceneObject Panel;

  public void Offer(BuildingDefinition definition) {
    NameText.Text = definition._Tittle;
    Price.SetDefinition(definition.GetBuildingPrice());
    Tweens.Kill(Panel, complete: true);
    Panel.MoveYFrom(-120, .45).Ease(Eases.OutBack);
  }
}
