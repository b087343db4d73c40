using Morvane.Engine.Play;

namespace Morvane.Bench;

internal static class Plays {
  /// <summary>A player for whom everything is open, alone in the lobby.</summary>
  public static readonly string[] Rich = ["quiet", "level 500", "coins 1000000000000", "gems 100000"];

  /// <summary>Has a play followed in a data folder that is gone afterwards.</summary>
  public static void Follow(IEnumerable<string> lines, Action<PlayRunner, string> follow) {
    string data = Directory.CreateTempSubdirectory("bench").FullName, file = Path.Combine(data, "bench.play");
    File.WriteAllLines(file, lines);
    var play = new PlayRunner(file);
    follow(play, data);
    play.End();
    Directory.Delete(data, recursive: true);
    if (play.Failure is { } failure) throw new InvalidOperationException(failure);
  }
}
