using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using Morvane.Game.Data.Tournaments;

namespace Morvane.Game.Data;

/// <summary>All tables of the game.</summary>
public static class AllDefinitions {
  /// <summary>The stored record of the level that was reached last on this PC, for use before any profile is read.</summary>
  public const string SOCIAL_LOGIN_SKIP_LEVEL_ID = "SOCIAL_LOGIN_SKIP_LEVEL_ID";
  /// <summary>From this level on nobody is asked any more whether to connect an account.</summary>
  public const int SOCIAL_LOGIN_SKIP_LEVEL = 120;

  public static Economy Economy = new();
  public static Onboarding Onboarding = new();
  public static Advertisements Advertisements = new();
  public static InAppPurchases InAppPurchases = new();
  public static PlayerRideOld PlayerRideOld = new();
  public static JackpotSlot JackpotSlot = new();
  public static AngelSlot AngelSlot = new();
  public static DevilSlot DevilSlot = new();
  public static SocialConfig Social = new();

  /// <summary>At every login, by the configuration that holds then: never keep a table.</summary>
  public static void BuildTables() {
    Economy = new Economy().Init();
    Onboarding = new Onboarding().Init();
    Advertisements = new Advertisements().Init();
    InAppPurchases = new InAppPurchases().Init();
    PlayerRideOld = new PlayerRideOld().Init();
    JackpotSlot = new JackpotSlot().Init();
    AngelSlot = new AngelSlot().Init();
    DevilSlot = new DevilSlot().Init();
    Social = new SocialConfig().Init();
  }

  public static void OverrideConfigsForGroup(int group) {
    if (group == 1) Advertisements = new AdvertisementsA().Init();
  }
}
