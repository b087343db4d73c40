using Morvane.Game.Slots.MachineData;

namespace Morvane.Tools.MachineData;

/// <summary>A number of grids of one kind that a machine needs.</summary>
sealed record GridWish {
  /// <summary>Under which multiplier the game looks these grids up.</summary>
  public required float Label { get; init; }

  /// <summary>What they really pay, in bets.</summary>
  public required decimal Pays { get; init; }

  public required int Count { get; init; }

  /// <summary>How many further ones may arrive after the machine has opened.</summary>
  public int More { get; init; }

  /// <summary>Fewer are fine when no more exist.</summary>
  public bool MayBeRare { get; init; }

  /// <summary>Chooses cells that hold a given symbol; only the others are searched.</summary>
  public required Func<Placement> Place { get; init; }

  public Func<WinPrototypeVo, bool> Accept { get; init; } = _ => true;

  /// <summary>Notes that the machine's feature reads.</summary>
  public Action<WinPrototypeVo> Note { get; init; } = _ => { };
}
