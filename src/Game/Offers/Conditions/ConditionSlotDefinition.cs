namespace Morvane.Game.Offers.Conditions;

/// <summary>Asks for the machine that the player opened last.</summary>
public sealed class ConditionSlotDefinition(
  string[] slotIds, ConditionSlotDefinition.ConditionType condtionType
) : Condition {
  public string[] _SlotIds = slotIds;
  public ConditionType _CondtionType = condtionType;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}
