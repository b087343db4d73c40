/*
 * Holds two kinds of record for a machine, one counting collected items and one keeping a jackpot
 * amount.
 */
namespace Morvane.Game.App.Profile.Machines;

public sealed class AphroditeCollectingVo : SlotIdentifyVo {
  public List<Item> ItemsCollected = [];

  public sealed class Item {
    public int ItemType;
    public int CurrentCount;
    public bool Completed;
  }
}

public sealed class AphroditeFeatureGameVo : SlotIdentifyVo {
  public long CurrentJackpot;
}
