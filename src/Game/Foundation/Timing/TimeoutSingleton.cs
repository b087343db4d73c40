namespace Morvane.Game.Foundation.Timing;

/// <summary>Time-outs for whoever drives them himself: they fall due only while he calls <see cref="XUpdateFunction"/>.</summary>
public static class TimeoutSingleton {
  private static TimeoutEngine? m_TimeoutEngine;

  private static TimeoutEngine Engine => m_TimeoutEngine ??= new();

  public static Action XUpdateFunction => Engine.Update;

  public static TimeoutElement Add(double delay, Action callBack, int repeatTimes = 0) => Engine.Add(delay, callBack, repeatTimes);

  public static void Remove(TimeoutElement timeoutElement) => Engine.Remove(timeoutElement);
}
