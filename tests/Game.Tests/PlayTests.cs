/*
 * Follows each play script in the tests/plays folder without a window, and checks that short plays
 * written here end in the expected failure, or in none. Both kinds pass through Follow, which runs
 * the game to the end of the play and returns the runner's failure text, null when the play held.
 * Write puts a short play into the test's own data folder, and the test adds its extra steps to
 * the runner before calling Follow.
 */
using System.Collections;
using Morvane.Engine;
using Morvane.Engine.Play;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Start.Run;

namespace Morvane.Tests.Game;

/// <summary>The plays of tests/plays hold without a window, and a play fails when it should.</summary>
public sealed class PlayTests : IDisposable {
  private readonly DataFolder _data = new();

  /// <summary>
  /// The sink is static and shared by the whole process, so Dispose has to take it away again.
  /// </summary>
  public PlayTests() => Faults.Sink = (_, _) => { };   // the play tells of them

  public void Dispose() {
    Faults.Sink = null;
    _data.Dispose();
  }

  /// <summary>
  /// Yields file names in sorted order, so the cases don't depend on how the file system lists
  /// them; It_holds puts the folder back in front.
  /// </summary>
  public static TheoryData<string> Plays => [.. Directory.GetFiles(Folder, "*.play").Select(path => Path.GetFileName(path)).Order()];

  [Theory, MemberData(nameof(Plays))]
  public void It_holds(string name) {
    if (Follow(new(Path.Combine(Folder, name)) { Output = TextWriter.Null }) is { } failure) Assert.Fail(failure);
  }

  [Theory]
  [InlineData("stumble; wait 1", "the game reported a fault: legs")]
  [InlineData("wait 1; stumble", "the game reported a fault: legs")]
  [InlineData("stumble; wait 1; expect fault legs: stumbled", null)]
  [InlineData("stumble; expect fault arms", "the game reported a fault: legs")]
  [InlineData("expect fault legs", "no such fault was reported")]
  [InlineData("quiet; until SlotDefMultiplay; totter; view CreditsPopupView; expect fault legs", "has a fault (legs: stumbled)")]
  [InlineData("quiet; until MenuButton; vanish; wait 1", "ListaTopScript/MenuButton blinks")]
  [InlineData("quiet; until MenuButton; pale; wait 1", "ListaTopScript/MenuButton blinks")]
  [InlineData("quiet; until SlotDefMultiplay; hop; wait 1", "SlotGamesScroller")]
  [InlineData("level many", "level LEVEL")]
  [InlineData("dance", "there is no such step")]
  public void A_play_fails_on_what_it_does_not_expect(string steps, string? reason) {
    var play = Write(steps);
    static void Stumble() => Faults.Report(new InvalidOperationException("stumbled"), "legs");
    play.Steps.Add("stumble", () => Stumble());
    // Stumble is only registered with the callback manager here, so the fault comes from there and
    // not from within the step.
    play.Steps.Add("totter", void () => CallBackManager.Instance.AddCallBack(1, Stumble));
    static SceneObject Menu() => ListaTopScript.Instace.MenuButton.Object;
    static SceneObject Tile() => ScreenHolder.Instance.Object.GetInChildren<SlotGameItem>()!.Object;
    play.Steps.Add("vanish", () => ForOneFrame(Menu(), menu => menu.Active = !menu.Active));
    // Twice 1.4 minus the opacity gives the first value again: 1 becomes 0.4 and then 1. The hop
    // below does the same with 60 minus Y.
    play.Steps.Add("pale", () => ForOneFrame(Menu(), menu => menu.Opacity = 1.4f - menu.Opacity));
    play.Steps.Add("hop", () => ForOneFrame(Tile(), tile => tile.At = tile.At with { Y = 60 - tile.At.Y }));
    if (reason is null) Assert.Null(Follow(play));
    else Assert.Contains(reason, Follow(play));
  }

  /// <summary>
  /// Applies the change, lets one frame pass and applies it again, so a change must undo itself
  /// when it is made twice.
  /// </summary>
  private static IEnumerator ForOneFrame(SceneObject thing, Action<SceneObject> change) {
    change(thing);
    yield return null;
    change(thing);
  }

  [Fact]
  public void A_play_sets_the_calendar_and_asks_for_peace() {
    var play = Write("quiet; until SlotDefMultiplay; later 86400; look");
    (DateTime Time, bool IsQuiet) seen = default;
    play.Steps.Add("look", void () => seen = (TimeManager.Instance.GetCurrentTime(), Quiet.IsOn));
    // 13:00 at +01:00 is 12:00 UTC, and the 86400 seconds of the "later" step move it one day on,
    // to the 27th. The tolerance of a minute covers the time the play itself takes.
    Assert.Null(Follow(play, "--now", "2026-12-26T13:00:00+01:00"));
    Assert.Equal(new DateTime(2026, 12, 27, 12, 0, 0), seen.Time, TimeSpan.FromMinutes(1));
    Assert.True(seen.IsQuiet);
  }

  public static string Folder => Path.Combine(ContentFolder.Root, "..", "tests", "plays");

  private PlayRunner Write(string steps) {
    string file = Path.Combine(_data.Path, "test.play");
    File.WriteAllLines(file, steps.Split("; "));
    return new(file);
  }

  /// <summary>
  /// The extra arguments come last on the command line. Failure is read only after End, so that
  /// what End finds counts too.
  /// </summary>
  private string? Follow(PlayRunner play, params string[] arguments) {
    GameRun.Follow(RunOptions.Parse(["--data", _data.Path, "--play", play.FilePath, "--seed", $"{SeededAttribute.Seed}", .. arguments]), play);
    play.End();
    return play.Failure;
  }
}
