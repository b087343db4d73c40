using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvane.Game.Foundation.Timing;

/// <summary>A date-time that survives being stored. Its kind (UTC or local) isn't kept.</summary>
public struct SerializableDateTime(DateTime dateTime) : IJsonOnDeserialized {
  public long _ticks = dateTime.Ticks;

  public readonly DateTime DateTime => new(_ticks);

  public readonly TimeSpan Subtract(DateTime value) => DateTime - value;

  public override readonly int GetHashCode() => DateTime.GetHashCode();

  readonly void IJsonOnDeserialized.OnDeserialized() {
    if (_ticks < 0 || _ticks > DateTime.MaxValue.Ticks) throw new JsonException($"{_ticks} ticks are no date");
  }
}
