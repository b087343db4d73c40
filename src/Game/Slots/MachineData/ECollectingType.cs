/*
 * Numbers the kinds of collecting, with 0 for none.
 */
namespace Morvane.Game.Slots.MachineData;

public enum ECollectingType {
  None = 0,
  Tigers = 1,
  SizzlingJackpot = 2,
  Aphrodite = 3,
  Angel = 4,
}
