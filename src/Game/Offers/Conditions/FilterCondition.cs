namespace Morvane.Game.Offers.Conditions;

/// <summary>Which purchases a <see cref="ConditionProduct"/> counts.</summary>
public abstract class FilterCondition;

public sealed class FilterConditionCategory(params string[] categoriesIds) : FilterCondition {
  public string[] _CategoriesIds = categoriesIds;
}

public sealed class FilterConditionProduct(params string[] gameProductIds) : FilterCondition {
  public string[] _GameProductIds = gameProductIds;
}
