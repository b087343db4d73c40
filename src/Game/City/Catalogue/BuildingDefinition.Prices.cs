using Morvane.Game.App.Currencies;

namespace Morvane.Game.City.Catalogue;

// Each level costs a fixed factor more than the one before; prices keep two digits.
public sealed partial class BuildingDefinition {
  private const long CheapestUpgrade = 100;

  /// <summary>The gems for a new building, and for the repair of a ruin.</summary>
  public long NewPrice {
    get {
      double sum = 0;
      for (int step = 0; step < _BaseLevel; step++) sum += PriceOfStep(step);
      return (long)MathHelper.RoundToSignificantDigits(sum, 2);
    }
  }

  /// <summary>The gems for the upgrade from a level to the next.</summary>
  public long UpgradePrice(int level) =>
    (long)MathHelper.RoundToSignificantDigits(Math.Max(CheapestUpgrade, (long)PriceOfStep(level + _BaseLevel - 1)), 2);

  public List<Currency> GetBuildingPrice() => Gems(NewPrice);

  public List<Currency> GetBuildingUpgradePrice(int buidingCurrentLevel) => Gems(UpgradePrice(buidingCurrentLevel));

  /// <summary>What a placed building's next step costs: its repair or its upgrade.</summary>
  public List<Currency> GetNextPrice(BuildingVO building) =>
    building.IsDestoroyed ? GetBuildingPrice() : GetBuildingUpgradePrice(building.CurrentBuildingLevel);

  private double PriceOfStep(int step) =>
    Math.Round(Math.Pow(_MultiplicatorCoef, step) * _BuildingBasePrice.CurrencyGetValue(CurrencyID.EXTRA_CURRENCY_1));

  private static List<Currency> Gems(long amount) => amount == 0 ? [] : [new(CurrencyID.EXTRA_CURRENCY_1, amount)];
}
