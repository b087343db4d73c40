using Morvane.Life.Habits;

namespace Morvane.Life.Proof;

/// <summary>
/// One long sitting, the same lap through the game again and again. Views are kept and pools fill, so things may grow for a while;
/// what has grown in every lap is a leak.
/// </summary>
public static class Growth {
  /// <summary>Less than this a lap is the player's own history, and the noise of the runtime.</summary>
  private const long Slack = 100_000;

  /// <summary>Laps are added for as long as something has grown in all of them, up to so many.</summary>
  private const int MostLaps = 12;

  public static void Measure(Player player, int leastLaps) {
    // One table for all laps: else the counting itself would be what grows.
    var rows = new Dictionary<(string Kind, string Name), long[]>();
    int laps = 0;
    player.StartGame();
    for (; laps < leastLaps || laps < MostLaps && Growing().Any(); laps++) {
      player.MakeALap();
      Enter(rows, laps);
    }
    player.Quit();
    if (Growing().Any()) throw new Finding(string.Join('\n', Growing().Select(key => $"{key.Kind} leak ({key.Name}): {Line(rows[key])}")));
    foreach (var kind in rows.GroupBy(row => row.Key.Kind, row => row.Value))
      Console.WriteLine($"{kind.Key}, lap by lap: {Line(Enumerable.Range(0, laps).Select(lap => kind.Sum(row => row[lap])))}");

    IEnumerable<(string Kind, string Name)> Growing() => rows.Keys.Where(key =>
      Enumerable.Range(1, laps - 1).All(lap => rows[key][lap] - rows[key][lap - 1] > (key.Kind == Census.Bytes ? Slack : 0)));
  }

  private static void Enter(Dictionary<(string, string), long[]> rows, int lap) {
    foreach (var (key, count) in Census.Take()) {
      rows.TryAdd(key, new long[MostLaps]);
      rows[key][lap] = count;
    }
  }

  private static string Line(IEnumerable<long> row) => string.Join("  ", row.Select(count => $"{count:#,0}"));
}
