namespace Morvane.Game.Data;

/// <summary>All tables of the game.</summary>
public static class AllDefinitions {
  public static Economy Economy = new();
  public static Onboarding Onboarding = new();
  public static Advertisements Advertisements = new();
  public static InAppPurchases InAppPurchases = new();
  public static PlayerRideOld PlayerRideOld = new();
  public static JackpotSlot JackpotSlot = new();
  public static AngelSlot AngelSlot = new();
  public static DevilSlot DevilSlot = new();
  public static SocialConfig Social = new();
}
