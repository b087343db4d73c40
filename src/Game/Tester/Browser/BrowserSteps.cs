/*
 * Lets a play open the browser's views and fail on those that don't come up cleanly. `View` finds
 * a screen by its class name, brings up the main menu, starts `Screens.Open` as a routine of its
 * own and watches the reported faults meanwhile. `Browse` runs the same steps for each screen that
 * can stand alone.
 */
using System.Collections;
using Morvane.Engine;
using Morvane.Engine.Play;
using Morvane.Game.Lobby.Menu;

namespace Morvane.Game.Tester.Browser;

/// <summary>The browser, for plays.</summary>
internal static class BrowserSteps {
  /// <summary>
  /// `Patience` limits the wait until the view appears; `LookSeconds` is how long it's then watched
  /// for faults.
  /// </summary>
  private const double LookSeconds = 1.5, Patience = 5;

  /// <summary>Opens one screen or popup by the name of its class, over the main menu or its machine.</summary>
  [PlayStep("view")]
  private static IEnumerator View(string name) {
    var screen = Screens.FindAll().Find(known => known.ScreenId.Name == name) ?? throw new PlayException("there is no such view");
    if (screen.Never is { } reason) throw new PlayException($"it can't stand alone: {reason}");
    yield return Wait.Until(() => MainMenuScreenView.Instance != null && !ScreenHolder.Instance.IsHeld);
    ScreenHolder holder = ScreenHolder.Instance;
    Screens.ClosePopups();
    if (holder._currentScreenItem?.IsScreen<MainMenuScreenView>() != true) holder.ShowScreen<MainMenuScreenView>();
    yield return Wait.Seconds(.5);
    var faults = new List<string>();
    void Note(Exception error, string where) => faults.Add($"{where}: {error.Message}");
    // Listens before the view opens, so that faults while opening count too. The `finally` ends
    // this even when the step throws.
    Faults.Reported += Note;
    try {
      holder.StartRoutine(screen.Open());
      // The type must match exactly: a view of a derived class doesn't count as this one.
      for (double end = Clock.UnscaledNow + Patience; !World.FindAll<ScreenView>().Exists(view => view.GetType() == screen.ScreenId);) {
        if (Clock.UnscaledNow > end) throw new PlayException($"{name} didn't open, or closed at once. {faults.FirstOrDefault()}");
        yield return null;
      }
      // The first fault ends the look early.
      for (double end = Clock.UnscaledNow + LookSeconds; faults.Count == 0 && Clock.UnscaledNow < end;) yield return null;
    } finally {
      Faults.Reported -= Note;
    }
    if (faults is [var fault, ..])
      throw new PlayException(fault.StartsWith("opening ", StringComparison.Ordinal)
        ? $"{name} can't stand alone ({fault}): give it SetSampleParams, or [Alone]" : $"{name} has a fault ({fault})");
  }

  /// <summary>Opens all that can stand alone, one after the other.</summary>
  [PlayStep("browse")]
  private static IEnumerator Browse() {
    // Hands on each wait of `View`, so the play's runner keeps the pace. An exception from one
    // view ends the whole round there.
    foreach (var screen in Screens.FindAll().Where(screen => screen.Never is null))
      for (IEnumerator steps = View(screen.ScreenId.Name); steps.MoveNext();) yield return steps.Current;
    Screens.ClosePopups();
  }
}
