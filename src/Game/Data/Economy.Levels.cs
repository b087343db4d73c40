using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.Data;

public sealed partial class Economy {
  // Level and the experience that completes it; from the next level on a curve takes over
  private readonly LevelExpDefinition[] _levelExperience = [
    new( 1,     250 * ECO),
    new( 2,     500 * ECO),
    new( 3,   1_000 * ECO),
    new( 4,   1_500 * ECO),
    new( 5,   2_000 * ECO),
    new( 6,   3_000 * ECO),
    new( 7,   6_000 * ECO),
    new( 8,  10_000 * ECO),
    new( 9,  15_000 * ECO),
    new(10,  20_000 * ECO),
    new(11,  25_000 * ECO),
    new(12,  30_000 * ECO),
    new(13,  50_000 * ECO),
    new(14, 100_000 * ECO),
    new(15, 150_000 * ECO),
    new(16, 160_000 * ECO),
    new(17, 170_000 * ECO),
    new(18, 190_000 * ECO),
    new(19, 250_000 * ECO),
    new(20, 260_000 * ECO),
    new(21, 280_000 * ECO),
    new(22, 320_000 * ECO),
    new(23, 420_000 * ECO),
    new(24, 440_000 * ECO),
    new(25, 470_000 * ECO),
    new(26, 520_000 * ECO),
    new(27, 580_000 * ECO),
    new(28, 650_000 * ECO),
    new(29, 750_000 * ECO),
    new(30, 800_000 * ECO),
  ];

  // Gems spent in the city and the status that they bring
  private readonly ProbabilityItem<int>[] _cityStatus = [
    new(      0 * ECO,  1),
    new(    100 * ECO,  2),
    new(    400 * ECO,  3),
    new(    850 * ECO,  4),
    new(  1_500 * ECO,  5),
    new(  2_300 * ECO,  6),
    new(  3_500 * ECO,  7),
    new(  5_000 * ECO,  8),
    new(  7_500 * ECO,  9),
    new( 11_000 * ECO, 10),
    new( 15_000 * ECO, 11),
    new( 20_000 * ECO, 12),
    new( 28_000 * ECO, 13),
    new( 37_000 * ECO, 14),
    new( 48_000 * ECO, 15),
    new( 60_000 * ECO, 16),
    new( 75_000 * ECO, 17),
    new( 92_000 * ECO, 18),
    new(114_000 * ECO, 19),
    new(130_000 * ECO, 20),
    new(158_000 * ECO, 21),
    new(200_000 * ECO, 22),
    new(275_000 * ECO, 23),
    new(370_000 * ECO, 24),
    new(500_000 * ECO, 25),
  ];

  // City status and the look that it brings
  private readonly ProbabilityItem<int>[] _cityStatusLayouts = [
    new( 0, 0),
    new( 4, 1),
    new( 7, 2),
    new(10, 3),
    new(13, 4),
    new(16, 5),
    new(19, 6),
    new(22, 7),
  ];

  // Player's level and the gems that the gem offer sells
  private readonly ProbabilityItem<long>[] _gemsOffer = [
    new(  1,  3_000 * ECO),
    new(100,  3_500 * ECO),
    new(150,  4_000 * ECO),
    new(200,  6_000 * ECO),
    new(300, 10_000 * ECO),
    new(400, 15_000 * ECO),
    new(500, 20_000 * ECO),
    new(600, 27_000 * ECO),
    new(700, 35_000 * ECO),
    new(800, 42_000 * ECO),
    new(900, 50_000 * ECO),
  ];

  public IReadOnlyList<LevelExpDefinition> GetLevelExperienceOverrideList() => _levelExperience;

  public IReadOnlyList<ProbabilityItem<int>> GetCityStatusInterval() => _cityStatus;

  public IReadOnlyList<ProbabilityItem<int>> GetCityStatusLayoutIndex() => _cityStatusLayouts;

  public IReadOnlyList<ProbabilityItem<long>> EXTRA_CURRENCY_OFFER_CURRENCY_BY_LEVEL => _gemsOffer;
}
