namespace Morvane.Game.Offers.Conditions;

/// <summary>Asks for the full screen that is shown.</summary>
public sealed class ConditionScreen(ConditionScreen.ConditionType condtionType, params Type[] screens) : Condition {
  public Type[] Screens = screens;
  public ConditionType CondtionType = condtionType;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}
