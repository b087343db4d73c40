namespace Morvane.Game.Data.Products;

public partial class InAppPurchases {
  // How many times the base value the fields pay, from field 10 down to 1
  private static readonly float[] WheelMultipliers = [0.50f, 0.54f, 0.58f, 0.68f, 0.74f, 0.80f, 0.90f, 0.98f, 1.08f, 3.20f];

  // Where the first turns of a new player's lucky wheel end
  private static readonly int[] FirstFields = [1, 5, 3, 2];

  private WheelDefinition[]? _wheelDealOfFunDefinition;

  /// <summary>The lucky wheel for a player who has turned it so many times.</summary>
  public IReadOnlyList<WheelDefinition> GetLuckyWheelDefinitionList(int collectedSpin) =>
    Wheel(collectedSpin >= 0 && collectedSpin < FirstFields.Length ? FirstFields[collectedSpin] : null);

  public IReadOnlyList<WheelDefinition> GetWheelDealOfFunDefinitionList(bool forceRegen = false) =>
    Kept(ref _wheelDealOfFunDefinition, () => Wheel(onlyField: null), forceRegen);

  private static WheelDefinition[] Wheel(int? onlyField) {
    var fields = new WheelDefinition[WheelMultipliers.Length];
    for (int i = 0; i < fields.Length; i++) {
      int id = fields.Length - i;
      float chance = onlyField is null ? 1f / fields.Length : id == onlyField ? 1 : 0;
      fields[i] = new(id, chance, WheelMultipliers[i]);
    }
    return fields;
  }
}
