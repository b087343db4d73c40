namespace Morvane.Game.Data.Products;

/// <summary>
/// One level of a piggy bank: how much it holds, and which share of a bet it takes when empty and when nearly full.
/// The profile keeps a copy of the one in force.
/// </summary>
public sealed class PiggyDefinition {
  public string GameProductId = "";
  public int PiggyLevel;
  public long StartCredits;
  public long CapCredits;
  public float StartPercent;
  public float CapPercent;
  public int TimeToLevelUpAfterCapSecs;

  public PiggyDefinition() { }

  public PiggyDefinition(
    string gameProductId, int piggyLevel, long startCredits, long capCredits, float startPercent, float capPercent,
    int timeToLevelUpAfterCapSecs
  ) {
    GameProductId = gameProductId;
    PiggyLevel = piggyLevel;
    StartCredits = startCredits;
    CapCredits = capCredits;
    StartPercent = startPercent;
    CapPercent = capPercent;
    TimeToLevelUpAfterCapSecs = timeToLevelUpAfterCapSecs;
  }

  public bool IsDefinedCorrectly() =>
    !string.IsNullOrEmpty(GameProductId) && PiggyLevel >= 1 && CapCredits >= 1 && StartCredits < CapCredits;
}

/// <summary>A field of a wheel that pays coins.</summary>
public sealed class WheelDefinition(int id, float probability, float baseCreditsMultiplicator) {
  public int _Id = id;
  public float _Probability = probability;
  public float _BaseCreditsMultiplicator = baseCreditsMultiplicator;
}

/// <summary>The best deal for players whose highest balance lies in this range.</summary>
public sealed class BestDealDefinition(string gameProductId, float multiplierMin, float multiplierMax) {
  public string GameProductId = gameProductId;
  public float MultiplierMin = multiplierMin;
  public float MultiplierMax = multiplierMax;
}

/// <summary>What the joker friend brings while he stays. Times in seconds.</summary>
public sealed class JokerFriendDefinition(
  double collectMultiplier, float overrideTimeForLuckyWheelSeconds, float activeTime, float deactiveTimeAfter
) {
  public double _CollectMultiplier = collectMultiplier;
  public float _OverrideTimeForLuckyWheelSeconds = overrideTimeForLuckyWheelSeconds;
  public float _ActiveTime = activeTime;
  public float _DeactiveTimeAfter = deactiveTimeAfter;
}
