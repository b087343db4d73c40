namespace Morvane.Game.Slots.Outcome;

/// <summary>How many outcomes of a table win this multiple of the bet; −1 starts the machine's feature.</summary>
public sealed class MultiplierChanceVo(float multiplier, int count, int sumCount) {
  public float Multiplier = multiplier;
  public int Count = count;

  /// <summary>All counts of the table up to and including this row.</summary>
  public int SumCount = sumCount;
}
