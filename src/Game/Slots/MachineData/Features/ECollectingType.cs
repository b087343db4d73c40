/*
 * Tells the kinds of collecting apart; CollectingData carries one as its Type.
 */
namespace Morvane.Game.Slots.MachineData.Features;

public enum ECollectingType {
  None = 0,
  Tigers = 1,
  SizzlingJackpot = 2,
  Aphrodite = 3,
  Angel = 4,
}
