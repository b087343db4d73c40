/*
 * Runs short play scripts against a small room and checks whether they hold or with which words
 * they fail. Follow is the centre: it writes the steps to a file, furnishes a new room, adds steps
 * of its own to a PlayRunner and updates world and play in turn until the play is done. The added
 * steps change the room behind the play's back, to provoke waits, faults and blinking. Scripts
 * that look at pixels also get a camera on the unseen window.
 */
using System.Collections;
using Morvane.Engine;
using Morvane.Engine.Input;
using Morvane.Engine.Motion;
using Morvane.Engine.Play;
using SkiaSharp;

namespace Morvane.Tests.Engine;

/// <summary>Plays in a room with a lamp, its twin, a sign that tells whether the lamp is lit, and a door behind a curtain.</summary>
public sealed class PlayRunnerTests : IDisposable {
  private readonly UnseenWindow _scene = new();
  private readonly string _folder = Directory.CreateTempSubdirectory("play").FullName;
  /// <summary>
  /// Objects by name. Of the two chairs only the later one is kept here, though both stand in the
  /// room.
  /// </summary>
  private readonly Dictionary<string, SceneObject> _room = [];

  public void Dispose() {
    _scene.Dispose();
    Directory.Delete(_folder, recursive: true);
  }

  private void Furnish() {
    // The old room has to go first: otherwise its objects would count as well, and "click Chair"
    // expects exactly two.
    World.Stop();
    var room = new SceneObject("Room");
    foreach (var (name, x, color) in new[] {
      ("Lamp", -200, new Color(1, 0, 0)), ("Twin", -100, new(1, 0, 0)), ("Sign", 0, new(0, 0, 1)), ("Door", 100, new(0, 1, 0)),
      ("Chair", 200, new(0, 1, 0)), ("Chair", 300, new(0, 0, 1)),
    }) {
      var thing = _room[name] = new(name, room) { Size = new(80, 80), At = new(x, 0) };
      thing.Add(new Image { Color = color });
      thing.Add<Button>();
    }
    // Stands at the same place as the door and is made after it, so a press aimed at the door
    // reaches the curtain.
    new SceneObject("Curtain") { Size = new(80, 80), At = new(100, 0) }.Add<Button>();
    var sign = new Label { Text = "off" };
    _room["Sign"].Add(sign);
    // The main button is the one the Space key presses, which the sign then tells by "twin".
    _room["Twin"].Get<Button>()!.IsMain = true;
    _room["Twin"].Get<Button>()!.Click.Add(() => sign.Text = "twin");
    _room["Lamp"].Get<Button>()!.Click.Add(() => sign.Text = sign.Text == "off" ? "on" : "off");
  }

  /// <returns>Why it failed.</returns>
  private string? Follow(string steps) {
    string file = Path.Combine(_folder, "test.play");
    // One step a line, so the second step is the one reported as "(2)".
    File.WriteAllLines(file, steps.Split("; "));
    Furnish();
    Faults.Sink = (_, _) => { };   // the play tells of them
    bool hasCamera = steps.Contains("pixels") || steps.Contains("film");
    var play = new PlayRunner(file) { Output = TextWriter.Null, Camera = hasCamera ? new(_scene.Window, _folder) : null };
    play.Steps.Add("stumble", () => Faults.Report(new InvalidOperationException("stumbled"), "legs"));
    play.Steps.Add("vanish", () => ForAFrame(() => _room["Lamp"].Active ^= true));
    // The step is run twice and has to undo itself: opacity goes from 1 to .3 and back to 1. The
    // hop does the same with 50 - y, from 0 to 50 to 0.
    play.Steps.Add("flash", () => ForAFrame(() => _room["Lamp"].Opacity = 1.3f - _room["Lamp"].Opacity));
    play.Steps.Add("hop", () => ForAFrame(() => _room["Lamp"].At = new(-200, 50 - _room["Lamp"].At.Y)));
    play.Steps.Add("lock", () => _room["Lamp"].Get<Button>()!.Interactable = false);
    play.Steps.Add("leave", () => _room["Lamp"].Active = false);
    // The sign changes only at the end of the way, so reading "still" after "until Lamp" proves
    // that the play waited for the lamp to stop.
    play.Steps.Add("slide", () => _room["Lamp"].MoveXTo(-250, 1).Ease(Eases.Linear).OnComplete(() => _room["Sign"].Get<Label>()!.Text = "still"));
    play.Steps.Add("nap", () => Nap(_room["Sign"].Get<Label>()!));
    play.Steps.Add("write", (string text) => _room["Sign"].Get<Label>()!.Text = text);
    play.Steps.Add("roll", () => _room["Lamp"].At = new(-900, 0));
    // The whole part of the value picks the colour, its lowest bit as red and the next as green,
    // with blue on throughout: 0 is blue, 1 magenta, 2 cyan, 3 white. Each lasts .1 s.
    play.Steps.Add("colours", () =>
      Tweens.Value(0, 4, .4, at => _room["Lamp"].Get<Image>()!.Color = new((int)at & 1, (int)at >> 1 & 1, 1)).Ease(Eases.Linear));
    while (!play.IsDone) {
      // The world moves first, so the play judges the state of the current frame.
      World.Update();
      play.Update();
    }
    play.End();
    Faults.Sink = null;
    return play.Failure;
  }

  /// <summary>
  /// Makes a change for one frame and takes it back by the same call, so the change must be its own
  /// inverse.
  /// </summary>
  private static IEnumerator ForAFrame(Action change) {
    change();
    yield return null;
    change();
  }

  private static IEnumerator Nap(Label sign) {
    Tweens.Pause(.4).OnComplete(() => sign.Text = "awake");
    // Longer than the pause of .4, so the sign reads "awake" only if the play waits for the whole
    // step before it goes on.
    yield return Wait.Seconds(.5);
  }

  [Fact]
  public void A_play_holds_or_tells_in_which_line_and_why_it_fails() {
    (string Steps, string? Failure)[] plays = [
      ("until Lamp; click Lamp; until Sign = on; click Lamp; expect Sign = off", null),
      ("click Lamp # lights it; expect Sign = off", "(2): expect Sign = off: it reads 'on'"),
      ("expect Sign != off", "(1): expect Sign != off: it reads 'off'"),
      ("hold Lamp .5; expect Sign = on", null),
      ("slide; until Lamp; expect Sign = still", null),
      ("key Space; expect Sign = twin", null),
      ("nap; expect Sign = awake", null),
      ("roll; until Lamp", "a press would reach Lamp"),
      ("write good night; expect Sign = good night", null),
      ("until Door", "a press would reach Curtain"),
      ("until Sign = on", "it reads 'off'"),
      ("lock; until Lamp", "it can't be used yet"),
      ("click Window", "there is no visible 'Window'"),
      ("click Chair", "2 visible objects are named 'Chair'"),
      ("click Room/Chair[1]", null),
      ("click Cellar/Lamp", "there is no visible 'Cellar/Lamp'"),
      ("expect Lamp shown; expect Lamp hidden", "(2): expect Lamp hidden: it can be seen"),
      ("wait .1; leave; expect Lamp hidden", null),
      ("expect Ghost hidden", "it has not been seen before"),
      ("stumble; wait .1", "the game reported a fault: legs"),
      ("stumble; expect fault legs: stumbled", null),
      ("expect fault legs", "no such fault was reported"),
      ("wait .1; vanish; wait .1", "Lamp blinks"),
      ("wait .1; flash; wait .1", "Lamp blinks"),
      ("wait .1; hop; wait .1", "Lamp blinks"),
      ("dance", "there is no such step"),
      ("pixels Lamp are FF0000; pixels Lamp like Twin; pixels Lamp unlike Door", null),
      ("pixels Lamp are 00FF00", "its middle is FF0000"),
      ("pixels Lamp like Door", "they differ by"),
      ("pixels Lamp unlike Twin", "they differ by 0.0"),
      ("pixels Lamp move", "they differ by 0.0"),
      ("colours; pixels Lamp move", null),
    ];
    foreach (var (steps, expected) in plays) {
      string? failure = Follow(steps);
      // Null means that the play must hold; otherwise the failure has to contain the text,
      // wherever it stands.
      bool isExpected = expected is null ? failure is null : failure?.Contains(expected) == true;
      Assert.True(isExpected, $"'{steps}' should end with: {expected}\nbut ends with: {failure}");
    }
  }

  [Fact]
  public void A_play_has_failed_when_the_game_ends_before_it() {
    string file = Path.Combine(_folder, "test.play");
    File.WriteAllText(file, "wait 1");
    var play = new PlayRunner(file);
    // A single update leaves the wait of 1 s unfinished when End comes.
    play.Update();
    play.End();
    Assert.Contains("the game has ended", play.Failure);
  }

  [Fact]
  public void A_drag_goes_its_way_on_a_canvas_of_960_by_540() {
    Assert.Null(Follow("drag Lamp 96 54"));
    // The way is given in canvas units: 96 of 960 is a tenth of the width and moves the pointer by
    // 80, from -200 to -120; 54 of 540 is a tenth of the height and moves it by 48.
    Assert.Equal(new(-120, 48), Pointer.Position);
  }

  /// <summary>Three frames in the first row, one in the second.</summary>
  [Fact]
  public void A_film_is_read_like_a_page() {
    // The wait of .05 puts the four frames, .1 apart, into the middle of each colour instead of on
    // its edges.
    Assert.Null(Follow("wait .1; colours; wait .05; film lamp.png 4 .1 Lamp"));
    using var sheet = SKBitmap.Decode(Path.Combine(_folder, "lamp.png"));
    // Middles of the frames in the sheet: columns are 116 pixels apart, and the second row lies
    // 130 lower.
    var middles = new[] { (56, 56), (172, 56), (288, 56), (56, 186) };
    Assert.Equal("BMCW", string.Concat(middles.Select(at => UnseenWindow.LetterOf(sheet.GetPixel(at.Item1, at.Item2)))));
  }
}
