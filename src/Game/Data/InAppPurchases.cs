using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Data;

/// <summary>What the player can buy, and the offers, wheels and banks around it.</summary>
public partial class InAppPurchases : Table<InAppPurchases> {
  /// <summary>Players have a tier, which follows what they buy; products of about that tier are offered to them.</summary>
  public readonly int DEFAULT_PURCHASE_TIER = 1;
  /// <summary>After so many offers without a purchase the tier falls.</summary>
  public readonly long IMPRESSSIONS_PURCHASE_TIER_DECREASE = 5;
  public readonly float PURCHASE_TIER_DECREASE_PERCENT_MAX = 0.69f;
  /// <summary>So many purchases within so many offers raise it.</summary>
  public readonly int TRANSACTIONS_PURCHASE_TIER_INCREASE = 3;
  public readonly int IMPRESSSIONS_PURCHASE_TIER_INCREASE = 10;

  /// <summary>When the city could offer both of its special buildings, it shows the castle so often.</summary>
  public readonly float ChanceToShowCastleBuilding = 0.5f;

  /// <summary>The tier of the product that a family offers to a player of this tier.</summary>
  public int GetOfferedTier(string categoryId, int playerTier) =>
    categoryId == CATEGORY_OFFER_SPECIAL_BIG ? playerTier + 1 : playerTier;
}
