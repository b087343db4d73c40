using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Buildings;

/// <summary>Keeps the buildings that a popup has shown, for the next time that it needs the same look.</summary>
public sealed class BuildingShelf(SceneObject pool) {
  private readonly List<Building> m_BuildingsPool = [], _shown = [];

  /// <summary>Stands a building on the lower edge of a frame.</summary>
  public Building Show(SceneObject frame, BuildingDefinition definition, int level, bool isDestroyed = false) {
    var building = GetBuilding(definition, level, isDestroyed);
    building.Object.SetParent(frame, keepPlace: false);
    building.Object.At = new(0, frame.Area.Y);
    _shown.Add(building);
    return building;
  }

  public void Clear() {
    foreach (var building in _shown) building.Object.SetParent(pool, keepPlace: false);
    m_BuildingsPool.AddRange(_shown);
    _shown.Clear();
  }

  private Building GetBuilding(BuildingDefinition definition, int level, bool isDestroyed) {
    string look = definition.LookAt(level, isDestroyed);
    var found = m_BuildingsPool.Find(kept => kept._BuildingPrefabUrl == look);
    if (found != null && m_BuildingsPool.Remove(found)) return found;
    var building = BuildingFactory.CreateBuilding(definition._BuildingDefinitionId, level, isDestroyed);
    building.SetCollidersEnabled(false);
    return building;
  }
}
