namespace Morvane.Game.Offers.Conditions;

/// <summary>Asks for the full screen that is shown, by the name of its view.</summary>
public sealed class ConditionScreen(ConditionScreen.ConditionType condtionType, params string[] screens) : Condition {
  public string[] Screens = screens;
  public ConditionType CondtionType = condtionType;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}
