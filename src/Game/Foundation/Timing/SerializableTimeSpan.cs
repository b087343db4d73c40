namespace Morvane.Game.Foundation.Timing;

/// <summary>A duration as it is read from a stored record.</summary>
public struct SerializableTimeSpan {
  public long _ticks;

  public readonly TimeSpan TimeSpan => new(_ticks);

  public override readonly int GetHashCode() => TimeSpan.GetHashCode();
}
