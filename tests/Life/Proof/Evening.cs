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
    bool Grows() => bytes.Zip(bytes.Skip(1)).All(pair => pair.Second - pair.First > Slack);
    player.StartGame();
    while (bytes.Count < leastLaps || bytes.Count < MostLaps && Grows()) {
      string counted = player.MakeALap();
      bytes.Add(GC.GetTotalMemory(forceFullCollection: true));
      Console.WriteLine($"lap {bytes.Count}: {counted}; {bytes[^1] / 1e6:0.0} MB");
    }
    player.Quit();
    if (Grows()) throw new Finding("memory has grown in every lap");
  }
}
