using Morvane.Game.App.Currencies;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.City;

/// <summary>A kind of building or decoration.</summary>
public sealed class BuildingDefinition {
  public const string BUILDINGS = "Prefabs/CityBuilder/Buildings/";

  private const string BUILDING_ICONS = "Prefabs/CityBuilder/atlas/Icons/BuildingsIcons/";
  private const string DECORATION_ICONS = "Prefabs/CityBuilder/atlas/Icons/";

  public string _BuildingDefinitionId;
  public string _Tittle;
  public string _SpriteIcon;
  /// <summary>{0} stands for the hours between two collections, {1} for the coins.</summary>
  public string _Description = "This building earns <color=#ffff00ff>{1}</color> credits every <color=#ffff00ff>{0} hours</color>.";
  public Category _Category;
  public LayerID _LayerDimensionId;
  /// <summary>The look from an upgrade level on.</summary>
  public ProbabilityItem<string>[] _PrefabsByBuildingLevel;
  /// <summary>How a new player finds it, before the repair; null for a building that is bought whole.</summary>
  public string? _BuildingDestroyed;

  public int _UnlockOnPlayerLevel;
  /// <summary>So many may stand in a city at once.</summary>
  public int _TimesBuy;
  public int _MaxLevel;
  public List<Currency> _BuildingBasePrice;
  /// <summary>How much dearer each level is than the one before.</summary>
  public double _MultiplicatorCoef;
  /// <summary>So many levels are paid at once for a new building.</summary>
  public int _BaseLevel;

  public bool _ShowInShop;
  public bool _CanSell;
  public bool _CanPromo;

  /// <summary>A building with an income.</summary>
  public BuildingDefinition(
    string id, string tittle, Category category, int unlockOnPlayerLevel, int maxLevel, int price, double multiplicatorCoef,
    int baseLevel, string icon, params (int FromLevel, string Layout)[] looks
  ) {
    _BuildingDefinitionId = id;
    _Tittle = tittle;
    _SpriteIcon = BUILDING_ICONS + icon;
    _Category = category;
    _LayerDimensionId = LayerID.BUILDING;
    _PrefabsByBuildingLevel = new ProbabilityItem<string>[looks.Length];
    for (int i = 0; i < looks.Length; i++) _PrefabsByBuildingLevel[i] = new(looks[i].FromLevel, BUILDINGS + looks[i].Layout);
    _UnlockOnPlayerLevel = unlockOnPlayerLevel;
    _TimesBuy = 1;
    _MaxLevel = maxLevel;
    _BuildingBasePrice = Gems(price);
    _MultiplicatorCoef = multiplicatorCoef;
    _BaseLevel = baseLevel;
    _ShowInShop = category != Category.NoDisplayedAtShop;
    _CanPromo = true;
  }

  /// <summary>A decoration.</summary>
  public BuildingDefinition(string id, string tittle, int price, string look, string icon) {
    _BuildingDefinitionId = id;
    _Tittle = tittle;
    _SpriteIcon = DECORATION_ICONS + icon;
    _Category = Category.DecorationDefault;
    _LayerDimensionId = LayerID.DECORATION;
    _PrefabsByBuildingLevel = [new(1, BUILDINGS + look)];
    _UnlockOnPlayerLevel = 15;
    _TimesBuy = 5;
    _MaxLevel = 1;
    _BuildingBasePrice = Gems(price);
    _MultiplicatorCoef = 1;
    _BaseLevel = 1;
    _ShowInShop = true;
    _CanSell = true;
  }

  private static List<Currency> Gems(int price) => [new(CurrencyID.EXTRA_CURRENCY_1, price * Economy.ECO_MULTIPLIER)];

  /// <summary>The shelves of the city's shop.</summary>
  public enum Category {
    BuildingWestern = 0,
    BuildingAmusement = 1,
    BuildingChinatown = 2,
    BuildingFuturistic = 3,
    DecorationDefault = 4,
    BestOf = 5,
    NoDisplayedAtShop = 6,
  }
}

/// <summary>What takes a place in a layer of the scene; in the same layer one kind is drawn before the other.</summary>
public enum LayerID {
  DECORATION = 0,
  BUILDING = 1,
}
