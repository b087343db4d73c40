namespace Morvane.Game.Foundation.Timing;

/// <summary>Keeps lists of all timers up to date, for a tester to look at.</summary>
public sealed class TimerManazerView : Component {
  public List<TimerInfoVO> ExpiredItems { get; private set; } = [];
  public List<TimerInfoVO> RunningItems { get; private set; } = [];

  protected override void OnFirstFrame() {
    TimeManager.Instance.SignalTimeManagerChanged.Add(Refresh);
    Refresh();
  }

  protected override void OnDestroy() {
    if (TimeManager.IsReady) TimeManager.Instance.SignalTimeManagerChanged.Remove(Refresh);
  }

  private void Refresh() => (ExpiredItems, RunningItems) = (TimeManager.Instance.GetExpiredIds(), TimeManager.Instance.GetRunningIds());
}
