/*
 * Holds six conditions against three places in turn, the main menu, a machine and a popup above
 * that machine, and compares which of them let a sound play.
 */
using Morvane.Game.App.Sound;
using Morvane.Game.Lobby.Popups;
using static Morvane.Game.App.Sound.NotifCondition.EConditionType;

namespace Morvane.Tests.Game.Sound;

/// <summary>A layout's sound may be bound to a screen or to a machine.</summary>
public sealed class SoundPlaceTests {
  [Fact]
  public void Each_kind_of_condition_holds_in_its_own_places() {
    NotifCondition[] conditions = [
      new() { Type = IsScreen, Value = "MainMenu" }, new() { Type = IsNotScreen, Value = "MainMenu" },
      new() { Type = IsSlotDef, Value = "Multiplay" }, new() { Type = IsNotSlotDef, Value = "Multiplay" },
      new() { Type = IsSlotDef, Value = "Sizzling" }, new() { Type = IsSlotDef, Value = "Multiplay", AllowPopups = true },
    ];
    IEnumerable<NotifCondition> Holding() => conditions.Where(condition =>
      new SoundCondition { PlayConditions = [condition] }.IsTrue(SoundCondition.EPlayEvent.OnEnable));

    using var game = new StartedGame().ToMenu();
    Assert.Equal([conditions[0], conditions[3]], Holding());
    game.ToMachine();
    Assert.Equal([conditions[1], conditions[2], conditions[5]], Holding());
    ScreenHolder.Instance.ShowScreen<CreditsPopupView>();
    // Conditions 2 and 5 differ in AllowPopups alone, so the popup silences the former and not the
    // latter. Condition 1 fails as well, though the main menu isn't shown.
    Assert.Equal([conditions[5]], Holding());
  }
}
