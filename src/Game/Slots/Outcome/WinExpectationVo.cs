namespace Morvane.Game.Slots.Outcome;

/// <summary>
/// The wins of one machine under one brain: so many of <see cref="SampleCount"/> equally likely outcomes give each multiplier,
/// the rest lose.
/// </summary>
public sealed partial class WinExpectationVo(int brainType, int sampleCount, List<MultiplierChanceVo> multiplierChanceList) {
  public const int WIN_EXPECTATION_BRAIN_NORMAL = 1;

  /// <summary>Takes some back while the player is rich.</summary>
  public const int WIN_EXPECTATION_BRAIN_LOOSE = 2;

  // The jackpot machine has a brain for each of its three bets.
  public const int WIN_EXPECTATION_BRAIN_JACKPOT_MINOR = 4;
  public const int WIN_EXPECTATION_BRAIN_JACKPOT_MAJOR = 5;
  public const int WIN_EXPECTATION_BRAIN_JACKPOT_GRAND = 6;

  /// <summary>For the spins of a feature, if a module asks for it; the brain never chooses it.</summary>
  public const int WIN_EXPECTATION_BRAIN_FEATURE_GAME = 7;

  public int BrainType = brainType;
  public int SampleCount = sampleCount;
  public List<MultiplierChanceVo> MultiplierChanceList = multiplierChanceList;

  /// <summary>The multiplier of one outcome, 0 up to <see cref="SampleCount"/>; 0 for a loss.</summary>
  public float GetMultiplier(int outcome) {
    if (MultiplierChanceList.Count == 0 || outcome >= MultiplierChanceList[^1].SumCount) return 0;
    foreach (var row in MultiplierChanceList)
      if (outcome < row.SumCount) return row.Multiplier;
    return 0;
  }

  /// <summary>Adds the counts up, so that a draw is one number and a short scan.</summary>
  public static List<WinExpectationVo> RecountWinExpectationsList(List<WinExpectationVo> list) {
    foreach (var table in list) {
      int sum = 0;
      foreach (var row in table.MultiplierChanceList) row.SumCount = sum += row.Count;
    }
    return list;
  }

  private static List<WinExpectationVo> Tables(int sampleCount, float[] multipliers, params (int Brain, int[] Counts)[] brains) =>
    RecountWinExpectationsList([.. brains.Select(brain => new WinExpectationVo(brain.Brain, sampleCount, Rows(multipliers, brain.Counts)))]);

  private static List<MultiplierChanceVo> Rows(float[] multipliers, int[] counts) => counts.Length == multipliers.Length
    ? [.. multipliers.Zip(counts, (multiplier, count) => new MultiplierChanceVo(multiplier, count, sumCount: 0))]
    : throw new InvalidDataException($"A table has {counts.Length} counts for the {multipliers.Length} wins {string.Join(' ', multipliers)}.");
}
