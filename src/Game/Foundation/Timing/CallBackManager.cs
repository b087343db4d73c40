namespace Morvane.Game.Foundation.Timing;

/// <summary>
/// The game's alarm clock, on game time: single calls, repeated ones, and those of each frame. A call is known by its object and
/// method: to remove it later, keep the delegate or pass the same method, not a second lambda.
/// </summary>
public sealed class CallBackManager : Component {
  private readonly List<Action> _everyFrame = [];
  private readonly List<Action> _running = [];
  private readonly Dictionary<Action, TimeoutElement?> _updates = [];
  private readonly FrameCalls _calls = new();
  private readonly TimeoutEngine _intervals = new();
  private readonly TimeoutEngine _timeOuts = new();

  public static CallBackManager Instance { get; private set; }

  /// <summary>Runs the function every frame, until it is removed. Ignored when it is registered already.</summary>
  public void AddUpdate(Action function) {
    if (_updates.TryAdd(function, null)) _everyFrame.Add(function);
  }

  /// <summary>Runs the function every so many seconds, the first time after that many. Ignored when it is registered already.</summary>
  public void AddUpdate(Action function, double time) {
    if (!_updates.ContainsKey(function)) _updates[function] = _intervals.Add(time, function, int.MaxValue);
  }

  public void RemoveUpdate(Action function) {
    if (!_updates.Remove(function, out TimeoutElement? interval)) return;
    if (interval is null) _everyFrame.Remove(function);
    else interval.Remove();
  }

  /// <summary>Calls once after some seconds, and then as many times more, as far apart.</summary>
  public TimeoutElement AddCallBack(double delay, Action callBack, int repeatTimes = 0) => _timeOuts.Add(delay, callBack, repeatTimes);

  /// <summary>Takes back one call of the action; of several, the one that is due last.</summary>
  public void RemoveCallBack(Action action) => _timeOuts.Remove(action);

  public void RemoveCallBack(TimeoutElement timeoutElement) => _timeOuts.Remove(timeoutElement);

  protected override void OnCreate() {
    Instance = this;
    World.CallBacks += Run;
  }

  protected override void OnDestroy() => World.CallBacks -= Run;

  private void Run() {
    _running.AddRange(_everyFrame);
    foreach (Action function in _running) _calls.Run(function);
    _running.Clear();
    _intervals.Update();
    _timeOuts.Update();
  }
}
