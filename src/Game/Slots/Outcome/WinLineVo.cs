using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>One winning combination of a grid.</summary>
public sealed class WinLineVo {
  /// <summary>Stands in place of a line's number on a win that pays anywhere in the grid.</summary>
  public const int LINE_NUMBER_SCATTER = -1;

  public int _lineNumber;
  public List<Vector2IntSer> _winningPositions = [];
  public int _symbolType;

  /// <summary>What wilds have added as a factor; already part of the win.</summary>
  public float _jokerMultiplier = 1;

  /// <summary>The win in bets.</summary>
  public float _betWinMultiplier;
}
