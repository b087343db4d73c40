using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Data.Products;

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

  // Each family offers the tier of the player times its first number, plus its second.
  public readonly float PURCHASE_TIER_MULTIPLIER_SPECIAL_OFFER = 1, PURCHASE_TIER_ADD_SPECIAL_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_SPECIAL_OFFER_BIG = 1, PURCHASE_TIER_ADD_SPECIAL_OFFER_BIG = 1;
  public readonly float PURCHASE_TIER_MULTIPLIER_DEAL_OF_FUN = 1, PURCHASE_TIER_ADD_DEAL_OF_FUN = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_PIGGY = 1, PURCHASE_TIER_ADD_PIGGY = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_DEVIL_OFFER = 1, PURCHASE_TIER_ADD_DEVIL_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_SOCIAL_OFFER = 1, PURCHASE_TIER_ADD_SOCIAL_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_ROULETTE_OFFER = 1, PURCHASE_TIER_ADD_ROULETTE_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_DEVIL_GOLD_OFFER = 1, PURCHASE_TIER_ADD_DEVIL_GOLD_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_BUILDING_OFFER = 1, PURCHASE_TIER_ADD_BUILDING_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_EXTRA_CURRENCY_OFFER = 1, PURCHASE_TIER_ADD_EXTRA_CURRENCY_OFFER = 0;
  public readonly float PURCHASE_TIER_MULTIPLIER_ANGEL_OFFER = 1, PURCHASE_TIER_ADD_ANGEL_OFFER = 0;

  /// <summary>The tier of the product that a family offers to a player of this tier.</summary>
  public int GetOfferedTier(string categoryId, int playerTier) {
    var (times, plus) = categoryId switch {
      CATEGORY_OFFER_SPECIAL_BIG => (PURCHASE_TIER_MULTIPLIER_SPECIAL_OFFER_BIG, PURCHASE_TIER_ADD_SPECIAL_OFFER_BIG),
      CATEGORY_OFFER_DEAL_OF_FUN => (PURCHASE_TIER_MULTIPLIER_DEAL_OF_FUN, PURCHASE_TIER_ADD_DEAL_OF_FUN),
      CATEGORY_PIGGY => (PURCHASE_TIER_MULTIPLIER_PIGGY, PURCHASE_TIER_ADD_PIGGY),
      CATEGORY_OFFER_DEVIL => (PURCHASE_TIER_MULTIPLIER_DEVIL_OFFER, PURCHASE_TIER_ADD_DEVIL_OFFER),
      CATEGORY_OFFER_SOCIAL => (PURCHASE_TIER_MULTIPLIER_SOCIAL_OFFER, PURCHASE_TIER_ADD_SOCIAL_OFFER),
      CATEGORY_OFFER_ROULETTE => (PURCHASE_TIER_MULTIPLIER_ROULETTE_OFFER, PURCHASE_TIER_ADD_ROULETTE_OFFER),
      CATEGORY_OFFER_DEVIL_GOLD => (PURCHASE_TIER_MULTIPLIER_DEVIL_GOLD_OFFER, PURCHASE_TIER_ADD_DEVIL_GOLD_OFFER),
      CATEGORY_OFFER_BUILDING => (PURCHASE_TIER_MULTIPLIER_BUILDING_OFFER, PURCHASE_TIER_ADD_BUILDING_OFFER),
      CATEGORY_OFFER_EXTRA_CURRENCY => (PURCHASE_TIER_MULTIPLIER_EXTRA_CURRENCY_OFFER, PURCHASE_TIER_ADD_EXTRA_CURRENCY_OFFER),
      CATEGORY_OFFER_ANGEL_BOX => (PURCHASE_TIER_MULTIPLIER_ANGEL_OFFER, PURCHASE_TIER_ADD_ANGEL_OFFER),
      _ => (PURCHASE_TIER_MULTIPLIER_SPECIAL_OFFER, PURCHASE_TIER_ADD_SPECIAL_OFFER),
    };
    return (int)(plus + times * playerTier);
  }
}
