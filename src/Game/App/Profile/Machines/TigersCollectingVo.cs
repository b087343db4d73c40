/*
 * Holds one machine's jackpot and two counters, all starting at 0.
 */
namespace Morvane.Game.App.Profile.Machines;

public sealed class TigersCollectingVo : SlotIdentifyVo {
  public long Jackpot;
  public int JackpotCounter;
  public int EyeNextCounter;
}
