namespace Morvane.Game.Foundation.Timing;

/// <summary>One scheduled call, by which it can be taken back.</summary>
public sealed class TimeoutElement {
  private readonly TimeoutEngine _engine;

  internal TimeoutElement(TimeoutEngine engine, Action callBack, double delay, int repeatTimes, double executeTime) {
    _engine = engine;
    _CallBack = callBack;
    _Delay = delay;
    _RepeatTimes = repeatTimes;
    _ExecuteTime = executeTime;
  }

  internal Action _CallBack { get; }
  internal double _Delay { get; }
  internal int _RepeatTimes { get; set; }
  internal double _ExecuteTime { get; set; }

  /// <summary>Nothing happens when the call was made or taken back already.</summary>
  public void Remove() => _engine.Remove(this);
}
