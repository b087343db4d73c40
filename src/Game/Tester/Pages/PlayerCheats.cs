/*
 * Gives an inspector properties and buttons that read and change the player's profile directly.
 * Nothing is kept here: getters read the current profile, and setters write to it and then tell
 * the parts of the game that show or derive something from it. The two buttons only prepare the
 * profile, so that the next spin brings the level-up or the new session.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Ride;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

namespace Morvane.Game.Tester.Pages;

/// <summary>What a tester may change about the player.</summary>
public sealed class PlayerCheats : IInspectable {
  private const long Most = 1_000_000_000_000_000;

  /// <summary>
  /// The order must match RideRules, since Rules turns an index of this array into the enum and
  /// back. A type added to one needs its partner at the same place in the other.
  /// </summary>
  private static readonly Type[] RideTypes = [
    typeof(RideControlerForCity), typeof(RideControler), typeof(RideControlerForNewEco), typeof(RideControlerForOldEco),
      typeof(RideControlerSuperRide),
  ];

  public enum RideRules { City, Basic, NewEco, OldEco, SuperRide }

  [ExposeProperty]
  public long Coins {
    get => ProfileHelper.GetSoftCurrency();
    // Coins change by a difference, so the wish is limited first and the present amount then taken
    // off. With 5,000 coins, 2,000 adds -3,000, and -7 counts as 0 and adds -5,000.
    set => ProfileHelper.AddSoftCurrency(Math.Clamp(value, 0, Most) - Coins, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false,
      animationTime: 0);
  }

  [ExposeProperty]
  public long Gems {
    get => (long)Profile.ExtraCurrency1;
    set {
      // Gems have fractions, and a difference could end a hair below the whole number.
      Profile.ExtraCurrency1 = Math.Clamp(value, 0, Most);
      // The amount is written already; a change of 0 goes through the currency helper without
      // altering it.
      ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, valueChange: 0);
    }
  }

  /// <summary>The player stands at the beginning of that level, without a level-up.</summary>
  [ExposeProperty]
  public int Level {
    get => Profile.PlayerLevel;
    set {
      (Profile.PlayerLevel, Profile.ExperienceCurrentLevel) = (Math.Max(1, value), 0);
      // Level and experience are in place before anything is saved, recounted or signalled, so
      // that those calls work with the new level. A value below 1 has become 1.
      Profile.Save();
      ProfileHelper.RefreshBetInfo();
      BuildingFactory.RecountCourcesBuilding();
      ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Dispatch();
      // The main menu is built again only while it is the current screen.
      if (ScreenHolder.Instance._currentScreenItem?.IsScreen<MainMenuScreenView>() == true) MainMenuScreenView.Instance.Init();
    }
  }

  [ExposeProperty, Description("Rules of the ride")]
  public RideRules Rules {
    // The exact type is looked up. For one that isn't in the array, the index is -1, which is no
    // named rule.
    get => (RideRules)Array.IndexOf(RideTypes, BrainScript.RideControler.GetType());
    // Makes a new controller each time, even for the rules already in force, so what the old
    // object held is not carried over.
    set => BrainScript.RideControler = (RideControler)Activator.CreateInstance(RideTypes[(int)value])!;
  }

  [ExposeProperty, DisableInInspector, Description("Loses more often")]
  public string IsLoose => Profile.LooseBrainActive ? "yes" : "no";

  [ExposeProperty, DisableInInspector, Description("Days with play")]
  public int DaysActive => Profile.PlayerRideVO.Stats.DaysActive;

  [ExposeProperty, DisableInInspector, Description("Days without")]
  public int DaysAway => Profile.PlayerRideVO.Stats.DaysNonActive;

  [ExposeProperty, DisableInInspector]
  public int Purchases => Profile.PlayerRideVO.PaymentCountGlobal;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  [ShowAsButton("Next level", "NEXT SPIN")]
  public void NearlyLevelUp() {
    // One point short of the next level: if 500 are needed, the player gets 499, and the next
    // point completes it.
    Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(Level) - 1;
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Dispatch();
  }

  [ShowAsButton("New session", "NEXT SPIN")]
  public void EndSession() => Profile.PlayerRideVO.Stats.NewGameSession = true;
}
