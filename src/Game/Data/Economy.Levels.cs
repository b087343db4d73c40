/*
 * Tabulates the experience that levels cost, the gems behind each city status, the look a status
 * brings and the amounts of the gem offer. Each getter hands Kept a backing field by ref, the
 * method that can fill it and the wish to regenerate. Experience and gems are multiplied by ECO
 * while the rows are built, so finished rows hold the multiplier of that moment.
 */
namespace Morvane.Game.Data;

public partial class Economy {
  private LevelExpDefinition[]? _levelExperience;
  private ProbabilityItem<int>[]? _cityStatus, _cityStatusLayouts;
  private ProbabilityItem<long>[]? _gemsOffer;

  // The experience that completes levels 1 to 30; from there on a curve takes over
  private static LevelExpDefinition[] NewLevelExperience() => FromLevelOne([
        250,     500,   1_000,   1_500,   2_000,   3_000,   6_000,  10_000,  15_000,  20_000,
     25_000,  30_000,  50_000, 100_000, 150_000, 160_000, 170_000, 190_000, 250_000, 260_000,
    280_000, 320_000, 420_000, 440_000, 470_000, 520_000, 580_000, 650_000, 750_000, 800_000,
  ]);

  // The gems to be spent in the city for status 1, 2, 3 …
  private static ProbabilityItem<int>[] NewCityStatus() => FromStatusOne([
          0,     100,     400,     850,   1_500,
      2_300,   3_500,   5_000,   7_500,  11_000,
     15_000,  20_000,  28_000,  37_000,  48_000,
     60_000,  75_000,  92_000, 114_000, 130_000,
    158_000, 200_000, 275_000, 370_000, 500_000,
  ]);

  // City status and the look that it brings
  private static ProbabilityItem<int>[] NewCityStatusLayouts() => [
    new( 0, 0),
    new( 4, 1),
    new( 7, 2),
    new(10, 3),
    new(13, 4),
    new(16, 5),
    new(19, 6),
    new(22, 7),
  ];

  // The gems that the gem offer sells
  private static ProbabilityItem<long>[] NewGemsOffer() =>
    GemsByLevel([3_000, 3_500, 4_000, 6_000, 10_000, 15_000, 20_000, 27_000, 35_000, 42_000, 50_000]);

  public virtual IReadOnlyList<LevelExpDefinition> GetLevelExperienceOverrideList(bool forceRegen = false) =>
    Kept(ref _levelExperience, NewLevelExperience, forceRegen);

  public IReadOnlyList<ProbabilityItem<int>> GetCityStatusInterval(bool forceRegen = false) =>
    Kept(ref _cityStatus, NewCityStatus, forceRegen);

  public IReadOnlyList<ProbabilityItem<int>> GetCityStatusLayoutIndex(bool forceRegen = false) =>
    Kept(ref _cityStatusLayouts, NewCityStatusLayouts, forceRegen);

  /// <summary>
  /// GemsByLevel pairs the amounts by position with GemsLevels, so both need the same count; the
  /// first row is level 1 with 3_000 * 100 = 300_000 gems.
  /// </summary>
  public virtual IReadOnlyList<ProbabilityItem<long>> EXTRA_CURRENCY_OFFER_CURRENCY_BY_LEVEL =>
    Kept(ref _gemsOffer, NewGemsOffer, forceRegen: false);

  /// <summary>
  /// Position gives the level, so an amount inserted in the middle moves the later ones up a level.
  /// The first row is level 1 with 250 * 100 = 25_000 experience.
  /// </summary>
  private static LevelExpDefinition[] FromLevelOne(ReadOnlySpan<long> experience) {
    var rows = new LevelExpDefinition[experience.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(i + 1, experience[i] * ECO);
    return rows;
  }

  /// <summary>
  /// The gems needed go first and the status second, whereas the table of looks has the status
  /// first. The second entry, 100, becomes 10_000 gems for status 2.
  /// </summary>
  private static ProbabilityItem<int>[] FromStatusOne(ReadOnlySpan<long> gems) {
    var rows = new ProbabilityItem<int>[gems.Length];
    for (int i = 0; i < rows.Length; i++) rows[i] = new(gems[i] * ECO, i + 1);
    return rows;
  }
}
