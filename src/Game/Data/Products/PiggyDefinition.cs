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
