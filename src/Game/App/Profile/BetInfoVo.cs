using Morvane.Game.Data.Machines;

namespace Morvane.Game.App.Profile;

/// <summary>The bets that the player may choose on a machine.</summary>
public sealed class BetInfoVo {
  public string SlotDefinitionId = SlotsFactory.SlotDefDefault;
  public long MinBet;
  public long MaxBet;

  /// <summary>The highest bet, super bets included.</summary>
  public long MaxSuperBet;

  /// <summary>Every bet of the machine, rising.</summary>
  public List<long> BetListAll = [];

  /// <summary>Those that the player's level opens.</summary>
  public List<long> BetListByLevel = [];

  /// <summary>Those beyond, which are open to the rich.</summary>
  public List<long> BetListSuperBet = [];
}
