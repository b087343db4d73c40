namespace Morvane.Game.Slots.Outcome.Careers;

/// <summary>The time of simulated players, in Unix seconds: it goes on a little whenever one of them looks at it.</summary>
public static class SimulatorClock {
  private const long Step = 32;

  public static long Timestamp;

  public static long GetTimeStamp() => Interlocked.Add(ref Timestamp, Step);
}
