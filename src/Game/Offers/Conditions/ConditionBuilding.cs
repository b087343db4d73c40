namespace Morvane.Game.Offers.Conditions;

/// <summary>Asks how many of the listed buildings already stand in the player's city.</summary>
public sealed class ConditionBuilding(
  ConditionBuilding.ConditionType condtionType, params string[] buildingsDefinitionIds
) : Condition {
  public string[] BuildingsDefinitionIds = buildingsDefinitionIds;
  public ConditionType CondtionType = condtionType;

  public enum ConditionType {
    AllBuilded = 0,
    AllNotBuilded = 1,
    AnyBuildingLeftToBuild = 2,
  }
}
