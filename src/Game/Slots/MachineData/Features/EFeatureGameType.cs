/*
 * Tells the kinds of feature game apart; FeatureGameData carries one as its Type.
 */
namespace Morvane.Game.Slots.MachineData.Features;

public enum EFeatureGameType {
  None = 0,
  Books = 1,
  Devil = 2,
  Tigers = 3,
  Aphrodite = 4,
  SuperChip = 5,
  RezaRuzez = 6,
  Jewellery = 7,
  DeepSea = 8,
  Lucky = 9,
}
