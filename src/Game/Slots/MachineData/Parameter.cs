namespace Morvane.Game.Slots.MachineData;

/// <summary>A note on a prepared grid: below 1000 the key is a symbol or a bonus game, from 1000 on one of <see cref="PrototypeConsts"/>.</summary>
public sealed class Parameter : IMachineRecord {
  public int Key;
  public float Value;

  public override bool Equals(object? other) =>
    other is Parameter parameter && parameter.Key == Key && Multipliers.AreEqual(parameter.Value, Value);

  public override int GetHashCode() => Key;

  public void Transfer(RecordStream stream) {
    stream.Field(ref Key);
    stream.Field(ref Value);
  }
}
