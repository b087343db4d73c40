using System.Collections;
using System.Reflection;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Browser;

namespace Morvane.Bench;

/// <summary>The lobby, and every popup that can stand alone, from the frame that makes it on. Wheels are spun.</summary>
internal static class AllPopups {
  private static readonly Type[] FullScreens = [typeof(MainMenuScreenView), typeof(LevelScreenView), typeof(CityBuilderScreenView)];

  private static readonly Dictionary<string, Screens> Popups = Screens.FindAll()
    .Where(screen => screen.Never is null && !FullScreens.Contains(screen.ScreenId)).ToDictionary(screen => screen.ScreenId.Name);

  public static IEnumerable<string> Names => Popups.Keys;

  /// <summary>Its sample needs the city, which would else lie in memory beside the lobby.</summary>
  public static bool IsOfTheCity(string name) => Popups[name].ScreenId.Namespace!.Contains(".City.");

  /// <param name="only">Part of the names that are wanted.</param>
  public static void Print(string only) => Screening.Follow([
    .. Plays.Rich, "until CityButton/Button",
    "measure the lobby scrolls", "drag SlotGamesScroller -900 0", "wait 1", "drag SlotGamesScroller -900 0", "wait 1", "done",
    .. Screening.Rest("the lobby"),
    "open-city", "until SlotsButton", "home", "until CityButton/Button",   // a player meets the city's popups only after the city
    .. Names.Where(name => name.Contains(only)).SelectMany(Visit),
  ]);

  private static string[] Visit(string name) => [
    "no-popups", "hurry 4", $"machine-of {name}", "wait .5", $"measure {name}", "hurry 2", $"popup {name}", "wait .3", "hurry 12", "wait 3",
    IsCountedUp(name) ? "wait 10" : "", "done", .. Screening.Rest(name),
    .. name.Contains("Wheel") ? [$"measure {name} turns", "hurry 12", "press-on", "wait 12", "done"] : Array.Empty<string>(),
  ];

  private static bool IsCountedUp(string name) => Popups[name].ScreenId.IsAssignableTo(typeof(JackpotWinPopUpView));

  [PlayStep("popup")]
  public static IEnumerator Show(string name) => Popups[name].Open();

  /// <summary>Opens the machine that a popup belongs to, if any.</summary>
  [PlayStep("machine-of")]
  private static IEnumerator OpenMachineOf(string name) {
    if (Popups[name].ScreenId.GetCustomAttribute<AloneAttribute>()?.Machine is not { } machine) yield break;
    LevelScreenView.OpenSlot(machine);
    yield return Wait.Seconds(.2);
    yield return Wait.Until(() => Pictures.AllReady);
  }

  [PlayStep("no-popups")]
  private static void CloseAll() => Screens.ClosePopups();

  [PlayStep("press-on")]
  private static void PressOn() {
    if (ScreenHolder.Instance._openedPopups is [.., var top]) AutomaticTest.PressOn(top.Screen!.Object);
  }
}
