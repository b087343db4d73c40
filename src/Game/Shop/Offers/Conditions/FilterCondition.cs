/*
 * Describes which purchases a condition looks at, by category or by product, as plain data: ids
 * and a flag, with no matching done here.
 */
namespace Morvane.Game.Shop.Offers.Conditions;

/// <summary>Which purchases a <see cref="ConditionProduct"/> counts.</summary>
public abstract class FilterCondition(bool inclusive) {
  public bool _Inclusive = inclusive;
}

public sealed class FilterConditionCategory(string[] categoriesIds, bool inclusive) : FilterCondition(inclusive) {
  /// <summary>
  /// Holds the caller's array itself, not a copy, so later changes to it show here.
  /// </summary>
  public string[] _CategoriesIds = categoriesIds;

  public FilterConditionCategory(string categoryId, bool inclusive) : this([categoryId], inclusive) { }
}

public sealed class FilterConditionProduct(string[] gameProductIds, bool inclusive) : FilterCondition(inclusive) {
  public string[] _GameProductIds = gameProductIds;

  public FilterConditionProduct(string gameProductId, bool inclusive) : this([gameProductId], inclusive) { }
}
