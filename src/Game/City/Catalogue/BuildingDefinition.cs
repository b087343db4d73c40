using Morvane.Game.App.Currencies;

namespace Morvane.Game.City.Catalogue;

/// <summary>A kind of building or decoration.</summary>
public sealed partial class BuildingDefinition : ABuildingDefinition {
  public const string BUILDINGS = "Prefabs/CityBuilder/Buildings/";

  public string _Tittle;
  /// <summary>{0} stands for the hours between two collections, {1} for the coins, {2} for "earns".</summary>
  public string _Description = "It {2} <color=#ffff00ff>{1}</color> every <color=#ffff00ff>{0} hours</color>.";
  public Category _Category;
  public LayerDimension.LayerID _LayerDimensionId;
  /// <summary>The look from an upgrade level on.</summary>
  public ProbabilityItem<string>[] _PrefabsByBuildingLevel;
  /// <summary>How a new player finds it, before the repair; null for a building that is bought whole.</summary>
  public BuildingDestroyed? _BuildingDestroyed;
  public InfoboxType _InfoboxType;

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
    int baseLevel, params (int FromLevel, string Ending)[] looks
  ) : base(id) {
    _Tittle = tittle;
    _Category = category;
    _LayerDimensionId = LayerDimension.LayerID.BUILDING;
    _PrefabsByBuildingLevel = new ProbabilityItem<string>[looks.Length];
    for (int i = 0; i < looks.Length; i++) _PrefabsByBuildingLevel[i] = new(looks[i].FromLevel, BUILDINGS + id + looks[i].Ending);
    _UnlockOnPlayerLevel = unlockOnPlayerLevel;
    _TimesBuy = 1;
    _MaxLevel = maxLevel;
    _BuildingBasePrice = Gems(price * Economy.ECO_MULTIPLIER);
    _MultiplicatorCoef = multiplicatorCoef;
    _BaseLevel = baseLevel;
    _ShowInShop = category != Category.NoDisplayedAtShop;
    _CanPromo = true;
  }

  /// <summary>A decoration.</summary>
  public BuildingDefinition(string id, string tittle, int price, string look) : base(id) {
    _Tittle = tittle;
    _Category = Category.DecorationDefault;
    _LayerDimensionId = LayerDimension.LayerID.DECORATION;
    _PrefabsByBuildingLevel = [new(1, BUILDINGS + look)];
    _UnlockOnPlayerLevel = 15;
    _TimesBuy = 5;
    _MaxLevel = 1;
    _BuildingBasePrice = Gems(price * Economy.ECO_MULTIPLIER);
    _MultiplicatorCoef = 1;
    _BaseLevel = 1;
    _ShowInShop = true;
    _CanSell = true;
    _Description = "It makes your city prettier and sells for <color=#ffff00ff>the full price</color>.";
  }

  /// <summary>The name of the picture that stands for it in shops and offers: its first look.</summary>
  public string _SpriteIcon => BuildingLooks.PictureOf(LookAt(1));

  public bool IsDecoration => _Category == Category.DecorationDefault;

  /// <summary>The path of the look at an upgrade level, or of the ruin where there is one.</summary>
  public string LookAt(int level, bool isDestroyed = false) =>
    isDestroyed && _BuildingDestroyed is { } ruin ? ruin._BuildingDefinitionId : IntervalHelper.GetBaseValue(level, _PrefabsByBuildingLevel);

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

  /// <summary>The card that opens beside a chosen building.</summary>
  public enum InfoboxType { CLASSIC, FIREWORKS }
}

/// <param name="_BuildingDefinitionId">The path of the ruin's look.</param>
public sealed record BuildingDestroyed(string _BuildingDefinitionId);
