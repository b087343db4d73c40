namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>The sum in the window with which a machine ends a feature.</summary>
public static class FinalCount {
  private const double Seconds = 1;

  /// <summary>Counts the sum up and wakes the button that collects it. An early press on that button brings both at once.</summary>
  public static void Start(TextHelper text, long win, Button collect, double wakesAfter = Seconds, double countSeconds = Seconds) {
    text.CountUp(win, countSeconds);
    var sleep = Tweens.Pause(wakesAfter, text);
    sleep.Named(MasterEngine.TweensId).OnComplete(End);
    collect.Refused.Add(End);

    void End() {
      sleep.Kill();
      collect.Refused.Remove(End);
      text.SetNumber(win);
      collect.Interactable = true;
    }
  }
}
