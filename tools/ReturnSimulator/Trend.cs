namespace Morvane.Tools.ReturnSimulator;

/// <summary>
/// How the coins went from the first spin to the last, in percent of the first balance: the slope of the straight way a spin, and how
/// far the coins were from it.
/// </summary>
readonly struct Trend {
  public Trend(List<long> credits) {
    double first = credits[0], steps = credits.Count - 1, slope = (credits[^1] - first) / steps, sum = 0, squares = 0;
    for (int i = 1; i < credits.Count; i++) {
      double distance = credits[i] - (first + slope * i);
      sum += distance;
      squares += distance * distance;
    }
    Slope = Percent(slope);
    Deviation = Percent(sum / steps);
    StandardDeviation = Percent(Math.Sqrt(squares / steps));

    double Percent(double value) => Math.Truncate(value / first * 100_000) / 1000;
  }

  public double Slope { get; }
  public double Deviation { get; }
  public double StandardDeviation { get; }
}
