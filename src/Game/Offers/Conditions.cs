using Morvane.Game.Shop.Products;

namespace Morvane.Game.Offers;

/// <summary>One thing that must hold before a special offer may appear.</summary>
public abstract class Condition;

public sealed class ConditionPiggyFull : Condition;

public sealed class ConditionCrossPromo : Condition;

/// <summary>How often, how early and how likely an offer may come, and the pause it keeps.</summary>
public sealed class ConditionBasic(
  int sessionMaxImpresion, int sessionEnabled, float sessionTimeSaveZone, int sessionTimeGroupId,
  float timeSaveZone, int timeGroupId, float sanceToShow
) : Condition {
  public int _SessionMaxImpresion = sessionMaxImpresion;
  /// <summary>The player's first session in which it may come.</summary>
  public int _SessionEnabled = sessionEnabled;
  /// <summary>Seconds of this run before the same offer may come again.</summary>
  public float _SessionTimeSaveZone = sessionTimeSaveZone;
  public int _SessionTimeGroupId = sessionTimeGroupId;
  /// <summary>Seconds before another offer of the same group.</summary>
  public float _TimeSaveZone = timeSaveZone;
  public int _TimeGroupId = timeGroupId;
  public float _SanceToShow = sanceToShow;
}

public sealed class ConditionPlayer(int level, ConditionPlayer.Compare compare) : Condition {
  public int _Level = level;
  public Compare _Compare = compare;

  public enum Compare {
    GREAT = 0,
    LESS = 1,
    EQUALS = 2,
    GREAT_EQ = 3,
    LESS_EQ = 4,
  }
}

/// <summary>Asks for the full screen that is shown.</summary>
public sealed class ConditionScreen(ConditionScreen.ConditionType condtionType, params Type[] screens) : Condition {
  public Type[] Screens = screens;
  public ConditionType CondtionType = condtionType;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}

/// <summary>Asks for the machine that the player opened last.</summary>
public sealed class ConditionSlotDefinition(
  string[] slotIds, ConditionSlotDefinition.ConditionType condtionType
) : Condition {
  public string[] _SlotIds = slotIds;
  public ConditionType _CondtionType = condtionType;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}

/// <summary>Asks whether a timer of the profile runs.</summary>
public sealed class ConditionTimer(string timerId, bool isTimerRunning) : Condition {
  public string _TimerId = timerId;
  public bool _IsTimerRunning = isTimerRunning;
}

/// <summary>Asks how many of the listed buildings already stand in the player's city.</summary>
public sealed class ConditionBuilding(
  ConditionBuilding.ConditionType condtionType, params string[] buildingsDefinitionIds
) : Condition {
  public string[] BuildingsDefinitionIds = buildingsDefinitionIds;
  public ConditionType CondtionType = condtionType;

  public enum ConditionType {
    AllBuilded = 0,
    AllNotBuilded = 1,
    AnyBuildingLeftToBuild = 2,
  }
}

public sealed class ConditionBestDeal(int clearImpresion) : Condition {
  /// <summary>After so many showings the player's highest balance is forgotten.</summary>
  public int _ClearImpresion = clearImpresion;
}

public sealed class ConditionJokerFriend(
  bool prerequisiteJokerActive, bool requireServerEnabled, bool onlyIfFreeNotUsed
) : Condition {
  public bool _PrerequisiteJokerActive = prerequisiteJokerActive;
  public bool _RequireServerEnabled = requireServerEnabled;
  public bool _OnlyIfFreeNotUsed = onlyIfFreeNotUsed;
}

/// <summary>Asks whether the player has bought so many products, or fewer.</summary>
public sealed class ConditionProduct(
  int bought, bool onlySession, ConditionProduct.ConditionType condtionType, FilterCondition? Filter
) : Condition {
  public int _Bought = bought;
  public bool _OnlySession = onlySession;
  public ConditionType _CondtionType = condtionType;
  public FilterCondition? _Filter = Filter;

  public enum ConditionType {
    PREREQUISITE = 0,
    LIMIT = 1,
  }
}

/// <summary>Which purchases a <see cref="ConditionProduct"/> counts: those that it names, or all others.</summary>
public abstract class FilterCondition(bool inclusive) {
  public bool _Inclusive = inclusive;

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
