using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.Data;

/// <summary>What a new player starts with, and until when the game explains itself.</summary>
public class Onboarding : Table<Onboarding> {
  public readonly long START_CREDIT = 20_000 * Economy.ECO_MULTIPLIER;
  public readonly double START_GEMS = 800 * Economy.ECO_MULTIPLIER;
  public readonly long WELCOME_BONUS = 20_000 * Economy.ECO_MULTIPLIER;

  /// <summary>Up to this level the player is reminded to collect what is ready.</summary>
  public readonly int ONBOARDING_COLLECT = 25;
  /// <summary>While the level's highest bet isn't above this, one press sets it.</summary>
  public readonly long AUTOSET_MAX_BET_LITMIT = 300 * Economy.ECO_MULTIPLIER;
  /// <summary>Seconds for which a new bet shows the gems that it earns.</summary>
  public readonly float SHOW_DURATION_EXTRA_CURRENCY_INFO = 2;

  public readonly int UPGRADE_BUILDING_FROM_LEVEL = 16;
  /// <summary>Who has so many times the price of the dearest building is told to spend gems, from the next level on.</summary>
  public readonly float GET_MOST_EXPENS_COST_EXCEEDED_LIMIT = 1.2f;
  public readonly int START_LEVEL_TOO_MUCH_EXTRA_CURRENCY = 20;
  /// <summary>In the first sessions the city shows the way back to the machines.</summary>
  public readonly float GO_BACK_TO_MENU_FROM_CITY_INFO_SESSIONS = 3;
  public readonly float GO_BACK_TO_MENU_FROM_CITY_INFO_IMPRESSIONS_PER_SESSION = 1;

  /// <summary>On these machines a new bet doesn't show the gems that it earns.</summary>
  public readonly string[] ExtraCurrencyGainInfoExcludeSlots = [
    SlotDefSizzlingJackpotSmallNew,
    SlotDefSizzlingJackpotBigNew,
    SlotDefTigers,
    SlotDefAngelNew,
    SlotDefDevil,
    SlotDefSocialJunior,
    SlotDefSocialNovice,
    SlotDefSocialVeteran,
    SlotDefSocialExpert,
    SlotDefSocialMaster,
    SlotDefSocialGrandmaster,
  ];
}
