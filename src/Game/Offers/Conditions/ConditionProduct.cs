namespace Morvane.Game.Offers.Conditions;

/// <summary>Asks whether the player has bought so many products, or fewer.</summary>
public sealed class ConditionProduct(
  int bought, bool onlySession, ConditionProduct.ConditionType condtionType, FilterCondition? Filter
) : Condition {
  public int _Bought = bought;
  public bool _OnlySession = onlySession;
  public ConditionType _CondtionType = condtionType;
  public FilterCondition? _Filter = Filter;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}
