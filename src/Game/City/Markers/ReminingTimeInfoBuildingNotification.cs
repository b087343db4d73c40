/*
 * Shows the seconds left on a record's timer from Init until its time is up, then calls back once.
 */
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Markers;

/// <summary>Counts down to a building's next income, for a while.</summary>
public sealed class ReminingTimeInfoBuildingNotification : Component {
  private IncomeBuildingVO? _incomeVo;
  private Action? _onTimeOut;
  private double _end;
  /// <summary>
  /// No time left is expected to be -1, so the first frame writes the text.
  /// </summary>
  private long _shownSeconds = -1;

  public Label _counterText;

  public void Init(IncomeBuildingVO incomeVo, double timeOutNotifi, Action? onTimeOut) {
    (_incomeVo, _end, _onTimeOut) = (incomeVo, Clock.Now + timeOutNotifi, onTimeOut);
    OnFrame();
  }

  protected override void OnFrame() {
    if (_incomeVo == null) return;
    long seconds = (long)TimeManager.Instance.GetTimerInfoExpireteTime(CityHelper.TimerOf(_incomeVo));
    if (seconds != _shownSeconds) _counterText.Text = "Collect in " + DateTimeHelper.FormatDigital(_shownSeconds = seconds);
    if (Clock.Now < _end) return;
    // Cleared before the callback, so that later frames, while the bubble shrinks away, don't call
    // it again.
    _incomeVo = null;
    _onTimeOut?.Invoke();
  }
}
