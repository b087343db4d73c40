/*
 * Keeps one machine's last bet, free spins and jackpot counters; FirstRecords fills Jackpots when
 * the list is empty.
 */
namespace Morvane.Game.App.Profile.Machines;

public sealed class SizzlingJackpotCollectingVo : SlotIdentifyVo {
  public long LastBet = -1;
  public int FreeSpins;
  public List<Item> Jackpots = [];

  public sealed class Item {
    public string JackpotId = "";
    public float Counter;
    public int TotalCollectedCount;
    public int SpinIndexSiceLastJackpot;
  }
}
