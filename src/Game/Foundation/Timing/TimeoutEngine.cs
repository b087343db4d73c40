using Morvane.Engine;

namespace Morvane.Game.Foundation.Timing;

/// <summary>
/// Calls that are due at a moment of game time. Of two that are due at the same moment the one added last comes first;
/// what is added during a pass waits for the next one.
/// </summary>
internal sealed class TimeoutEngine {
  private readonly List<TimeoutElement> _latestFirst = [];
  private readonly List<TimeoutElement> _due = [];

  public TimeoutElement Add(double delay, Action callBack, int repeatTimes) {
    var element = new TimeoutElement(this, callBack, delay, repeatTimes, Clock.Now + delay);
    Insert(element);
    return element;
  }

  public void Remove(TimeoutElement element) {
    if (!_latestFirst.Remove(element)) _due.Remove(element);
  }

  /// <summary>Takes back the call of an action that is due last.</summary>
  public void Remove(Action callBack) {
    int at = _latestFirst.FindIndex(element => element._CallBack == callBack);
    if (at >= 0) _latestFirst.RemoveAt(at);
    else if (_due.Find(element => element._CallBack == callBack) is { } due) _due.Remove(due);
  }

  public void Update() {
    double now = Clock.Now + Clock.Tolerance;
    while (_latestFirst.Count > 0 && _latestFirst[^1]._ExecuteTime <= now) {
      _due.Insert(0, _latestFirst[^1]);
      _latestFirst.RemoveAt(_latestFirst.Count - 1);
    }
    while (_due.Count > 0) {
      TimeoutElement element = _due[^1];
      _due.RemoveAt(_due.Count - 1);
      if (element._RepeatTimes > 0) {
        element._RepeatTimes--;
        element._ExecuteTime = Clock.Now + element._Delay;
        Insert(element);
      }
      Faults.Guard("time-out", element._CallBack);
    }
  }

  private void Insert(TimeoutElement element) {
    int at = 0;
    while (at < _latestFirst.Count && _latestFirst[at]._ExecuteTime >= element._ExecuteTime) at++;
    _latestFirst.Insert(at, element);
  }
}
