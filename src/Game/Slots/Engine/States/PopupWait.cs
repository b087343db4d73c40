using System.Collections;
using Morvane.Engine;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>Lets a spin wait for a popup, but not for one that never comes.</summary>
public static class PopupWait {
  private const double Patience = 1;

  public static IEnumerator ShowAndWait(Type popup) {
    ScreenHolder.Instance.ShowScreen(popup, null);
    return UntilClosed();
  }

  /// <summary>For a popup that was just asked for.</summary>
  public static IEnumerator UntilClosed() {
    double end = Clock.UnscaledNow + Patience;
    while (ScreenHolder.Instance._openedPopups.Count == 0) {
      if (Clock.UnscaledNow > end) {
        Faults.Report(new InvalidOperationException("a popup that a spin waits for didn't open"), "slot engine");
        yield break;
      }
      yield return null;
    }
    while (ScreenHolder.Instance._openedPopups.Count > 0) yield return null;
  }
}
