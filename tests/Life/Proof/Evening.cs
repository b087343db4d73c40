using Morvane.Game.Foundation.Objects;
using Morvane.Life.Habits;

namespace Morvane.Life.Proof;

/// <summary>One long sitting, the same lap through the game again and again. Memory is weighed too, for what no census sees.</summary>
public static class Evening {
  /// <summary>Less than this a lap is the player's own history, and the noise of the runtime.</summary>
  private const long Slack = 100_000;

  /// <summary>Laps are added for as long as memory has grown in all of them, up to so many.</summary>
  private const int MostLaps = 12;

  public static void Spend(Player player, int leastLaps) {
    var bytes = new List<long>();
    HashSet<string>? firstViews = null;
    bool Grows() => bytes.Zip(bytes.Skip(1)).All(pair => pair.Second - pair.First > Slack);
    player.StartGame();
    Console.WriteLine("in brackets: without the pool, and the views that are made after the first lap");
    while (bytes.Count < leastLaps || bytes.Count < MostLaps && Grows()) {
      string counted = Lap(player, ref firstViews);
      bytes.Add(GC.GetTotalMemory(forceFullCollection: true));
      Console.WriteLine($"lap {bytes.Count}: {counted}; {bytes[^1] / 1e6:0.0} MB");
    }
    player.Quit();
    if (Grows()) throw new Finding("memory has grown in every lap");
  }

  /// <summary>Figures for the reader; it is <see cref="Growth"/> that judges. The census must be gone before memory is weighed.</summary>
  private static string Lap(Player player, ref HashSet<string>? firstViews) {
    var census = player.MakeALap();
    var views = census.Owners.Where(path => path.StartsWith('[') && path.EndsWith(']')).ToHashSet();
    var later = views.Except(firstViews ??= views).Append(nameof(ObjectPoolGO)).ToList();
    string Count(Kind kind) => $"{census.Sum(kind):#,0} ({census.Sum(kind, place => !later.Exists(place.ToString().Contains)):#,0})";
    return $"{views.Count} views, {Count(Kind.Object)} objects, {Count(Kind.Listener)} listeners, {Count(Kind.Timer)} timers";
  }
}
