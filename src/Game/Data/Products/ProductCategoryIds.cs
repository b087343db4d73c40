/*
 * Holds the string keys that tell product families apart. GetOfferedTier in InAppPurchases
 * switches on them to pick a family's multiplier and addend, and a key without a case there gets
 * those of the special offer. The keys it names must stay compile-time constants with different
 * values, or that switch won't compile.
 */
namespace Morvane.Game.Data.Products;

/// <summary>The families of products; the family settles what a purchase grants.</summary>
public static class ProductCategoryIds {
  /// <summary>
  /// With nameof the value follows the name, so renaming such a constant changes the string as
  /// well.
  /// </summary>
  public const string CATEGORY_RESPIN = nameof(CATEGORY_RESPIN);
  public const string CATEGORY_SHOP = nameof(CATEGORY_SHOP);
  public const string CATEGORY_OFFER_3_OPTION = nameof(CATEGORY_OFFER_3_OPTION);
  public const string CATEGORY_OFFER_BALLANCE = nameof(CATEGORY_OFFER_BALLANCE);
  public const string CATEGORY_OFFER_SPECIAL = nameof(CATEGORY_OFFER_SPECIAL);
  public const string CATEGORY_OFFER_SPECIAL_BIG = nameof(CATEGORY_OFFER_SPECIAL_BIG);
  public const string CATEGORY_OFFER_DEAL_OF_FUN = nameof(CATEGORY_OFFER_DEAL_OF_FUN);
  public const string CATEGORY_OFFER_BEST_DEAL = nameof(CATEGORY_OFFER_BEST_DEAL);
  public const string CATEGORY_PIGGY = nameof(CATEGORY_PIGGY);
  public const string CATEGORY_OFFER_JOCKER_FRIEND = nameof(CATEGORY_OFFER_JOCKER_FRIEND);
  public const string CATEGORY_OFFER_ANGEL_BOX = nameof(CATEGORY_OFFER_ANGEL_BOX);
  public const string CATEGORY_OFFER_DEVIL = nameof(CATEGORY_OFFER_DEVIL);
  public const string CATEGORY_OFFER_DEVIL_GOLD = nameof(CATEGORY_OFFER_DEVIL_GOLD);
  public const string CATEGORY_OFFER_SOCIAL = nameof(CATEGORY_OFFER_SOCIAL);
  public const string CATEGORY_OFFER_ROULETTE = nameof(CATEGORY_OFFER_ROULETTE);
  public const string CATEGORY_OFFER_BUILDING = nameof(CATEGORY_OFFER_BUILDING);
  /// <summary>
  /// The value differs from the name: only the text CATEGORY_OFFER_GEMS matches this family.
  /// </summary>
  public const string CATEGORY_OFFER_EXTRA_CURRENCY = "CATEGORY_OFFER_GEMS";
}
