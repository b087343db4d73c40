namespace Morvane.Game.LiveEvents;

/// <summary>Writes the time that is left of the event into a label, whenever another second has passed.</summary>
public sealed class LiveOpsCountdown(string format = "{0}") {
  private long _shown = long.MinValue;

  public static string TimeLeft =>
    TimeManager.Instance.GetTimerInfoExpireteTimeFormat(LiveOpsController.TIMER_TO_END, DateTimeHelper.FormatType.SUFFIX);

  public void Show(Label label) {
    var timers = TimeManager.Instance;
    long left = timers.GetTimerInfo(LiveOpsController.TIMER_TO_END) is { } timer ? (long)timers.GetTimerInfoExpireteTime(timer) : -1;
    if (left != _shown) label.Text = string.Format(format, TimeLeft);
    _shown = left;
  }
}
