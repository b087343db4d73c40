using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Offers;

/// <summary>
/// Tells what new levels have opened: machines, or else that gems want spending, or else buildings. Nothing is told twice, and what a
/// moment doesn't suit waits for the next one.
/// </summary>
public sealed class LevelNews {
  private readonly HashSet<string> _toldBuildings = [];
  private bool _hasToldOfGems;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>The machine at which the player sits.</summary>
  private static SlotsDefinition? Machine =>
    ScreenHolder.Instance._currentScreenItem is { } screen && screen.IsScreen<LevelScreenView>()
      ? LevelScreenView.Instance._CurrentSlotsDefinition : null;

  /// <summary>
  /// All machines that the player hasn't heard of or found himself. None while he sits at one that isn't announced itself, as at an event.
  /// </summary>
  private static List<SlotsDefinition> Machines => Profile.FirstUntoldLevel == 0 || Profile.FirstUntoldLevel > Profile.PlayerLevel ? []
    : SlotsFactory.GetUnlockSlotByLevelAndSlot(Machine?._SlotId ?? SlotsFactory.SlotDefMultiplay, Profile.FirstUntoldLevel, Profile.PlayerLevel)
      .FindAll(machine => ProfileHelper.GetSlotsStats(machine._SlotId).Spins == 0);

  /// <summary>Whether machines have opened while the player couldn't hear of it.</summary>
  public static bool IsWaiting => Machines.Count > 0;

  /// <summary>Levels that were reached without a word.</summary>
  public static void Keep(int firstLevel) {
    if (Profile.FirstUntoldLevel == 0) Profile.FirstUntoldLevel = firstLevel;
  }

  /// <returns>Whether something was shown.</returns>
  public bool Tell(int firstLevel, int lastLevel) {
    Keep(firstLevel);
    if (TellOfMachines()) return true;
    if (Machine is { _Category: ESlotCategory.Social }) return false;   // nothing leads away from a running tournament
    firstLevel = Profile.FirstUntoldLevel;
    if (Machine is not { _CanPromo: false }) Profile.FirstUntoldLevel = 0;
    return TellOfGems() || TellOfBuildings(firstLevel, lastLevel);
  }

  public static bool TellOfMachines() {
    if (Machines is not { Count: > 0 } machines) return false;
    Profile.FirstUntoldLevel = 0;
    ScreenHolder.Instance.ShowScreen<LevelUpUnlockSlotView>(view => view.SetParams(machines));
    return true;
  }

  private bool TellOfGems() {
    // It leads to the city by the hand, and an unattended test wouldn't find back.
    if (Quiet.IsOn || LevelEngineBoss.Instance.IS_AUTO_TEST_MODE || _hasToldOfGems
      || Profile.PlayerLevel < AllDefinitions.Onboarding.START_LEVEL_TOO_MUCH_EXTRA_CURRENCY || !CityHelper.GetIsMostExpensCostExceeded()) return false;
    if (CityHelper.GetMostExpensiveCanSpendInfo() is { _IsIdDefinition: true } building && !_toldBuildings.Add(building._Id)) return false;
    _hasToldOfGems = true;
    ScreenHolder.Instance.ShowScreen<LevelUpTooMuchExtraCurrencyView>();
    return true;
  }

  private bool TellOfBuildings(int firstLevel, int lastLevel) {
    List<BuildingDefinition> buildings = BuildingFactory.GetUnlockedBuildings(firstLevel, lastLevel, filterCanPromo: true, filterShowInShop: true)
      .FindAll(building => _toldBuildings.Add(building._BuildingDefinitionId));
    if (buildings.Count == 0) return false;
    ScreenHolder.Instance.ShowScreen<LevelUpUnlockBuildingView>(view => view.SetParams(buildings));
    return true;
  }
}
