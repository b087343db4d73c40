using Morvane.Engine;
using Morvane.Engine.Content;
using Morvane.Engine.Play;
using Morvane.Game.Start.Run;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game;

/// <summary>The plays of tests/plays without a window: they hold, and nothing goes wrong on the way.</summary>
public sealed class PlayTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly List<string> _reports = [];

  public PlayTests() => Faults.Sink = (error, where) => _reports.Add($"{where}: {error.Message}");

  public void Dispose() {
    Faults.Sink = null;
    _data.Dispose();
  }

  public static TheoryData<string> Plays => [.. Directory.GetFiles(Folder, "*.play").Select(path => Path.GetFileName(path)).Order()];

  [Theory, MemberData(nameof(Plays))]
  public void It_holds(string name) {
    var play = new PlayRunner(Path.Combine(Folder, name)) { Output = TextWriter.Null };
    GameRun.Follow(new() { DataFolder = _data.Path }, play);
    play.End();
    Assert.Null(play.Failure);
    Assert.Empty(_reports);
  }

  private static string Folder => Path.Combine(ContentFolder.Root, "..", "tests", "plays");
}
