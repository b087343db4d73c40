namespace Morvane.Game.Foundation.Timing;

/// <summary>One scheduled call, by which it can be taken back.</summary>
public sealed class TimeoutElement {
  private readonly TimeoutEngine _engine;

  internal TimeoutElement(TimeoutEngine engine, Action callBack, double delay, int repeatTimes, double executeTime) {
    _engine = engine;
    CallBack = callBack;
    Delay = delay;
    RepeatTimes = repeatTimes;
    ExecuteTime = executeTime;
  }

  internal Action CallBack { get; }
  internal double Delay { get; }
  internal int RepeatTimes { get; set; }
  internal double ExecuteTime { get; set; }

  /// <summary>Nothing happens when the call was made or taken back already.</summary>
  public void Remove() => _engine.Remove(this);
}
