namespace Morvane.Game.Foundation.Timing;

/// <summary>A date-time that survives being stored. Its kind (UTC or local) isn't kept.</summary>
public struct SerializableDateTime(DateTime dateTime) {
  public long _ticks = dateTime.Ticks;

  public readonly DateTime DateTime => new(_ticks);

  public readonly TimeSpan Subtract(DateTime value) => DateTime - value;

  public override readonly int GetHashCode() => DateTime.GetHashCode();
}
