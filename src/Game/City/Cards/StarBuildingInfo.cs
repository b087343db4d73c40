using Morvane.Game.City.Catalogue;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Cards;

/// <summary>A star for each look that a building can have; those that it has reached shine. Each star stands in its socket.</summary>
public sealed class StarBuildingInfo : Component {
  public SceneObject[] Stars;

  public void SetStar(int stars) {
    for (int i = 0; i < Stars.Length; i++) Stars[i].Active = i < stars;
  }

  /// <param name="level">0 for a ruin.</param>
  public void Show(BuildingDefinition definition, int level) {
    var looks = definition._PrefabsByBuildingLevel;
    SetStar(level == 0 ? 0 : IntervalHelper.GetBaseIndex(level, looks) + 1);
    for (int i = 0; i < Stars.Length; i++) Stars[i].Parent!.Active = i < looks.Length;
    Get<AlignFormater>()!.RefreshPosition();
  }
}
