namespace Morvane.Game.City;

/// <summary>The player's city, as the profile keeps it.</summary>
public sealed class CityBuilderStorageVO {
  /// <summary>The number in the next building's id; 0 means that there is no city yet.</summary>
  public int UniqIdCounter;
  public List<BuildingVO> _BuildingVOs = [];
  public List<IncomeBuildingVO> _IncomeBuildingVOs = [];
  public List<FireworksBuildingVO> _FireworksBuildingVOs = [];
  public List<string> _NewPointerShiftDefinition = [];
  public List<string> _NewPointerShiftBuildingOnScene = [];
  public int LastWheelLvl;
  public int LastCityLvl = 1;

  public List<BuildingVO> BuildingVOs => _BuildingVOs;
  public List<string> NewPointerShiftDefinition => _NewPointerShiftDefinition;
}
