/*
 * Decides for one purchase at a time whether a product condition counts it. Counts asks the
 * subclass for a match on category or product id and compares the answer with the inclusive flag,
 * so one list can either select or exclude.
 */
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers.Conditions;

/// <summary>Which purchases a <see cref="ConditionProduct"/> counts: those that it names, or all others.</summary>
public abstract class FilterCondition(bool inclusive) {
  public bool _Inclusive = inclusive;

  /// <summary>
  /// With _Inclusive false, a listed purchase gives true == false and isn't counted, while an
  /// unlisted one gives false == false and is.
  /// </summary>
  public bool Counts(BoughtGameProductVO bought) => Names(bought) == _Inclusive;

  protected abstract bool Names(BoughtGameProductVO bought);
}

public sealed class FilterConditionCategory(string[] categoriesIds, bool inclusive) : FilterCondition(inclusive) {
  public FilterConditionCategory(string categoryId, bool inclusive) : this([categoryId], inclusive) { }

  public string[] _CategoriesIds = categoriesIds;

  protected override bool Names(BoughtGameProductVO bought) => _CategoriesIds.Contains(bought.CategoryId);
}

public sealed class FilterConditionProduct(string[] gameProductIds, bool inclusive) : FilterCondition(inclusive) {
  public FilterConditionProduct(string gameProductId, bool inclusive) : this([gameProductId], inclusive) { }

  public string[] _GameProductIds = gameProductIds;

  protected override bool Names(BoughtGameProductVO bought) => _GameProductIds.Contains(bought.GameProductId);
}
