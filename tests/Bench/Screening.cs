using System.Collections;
using Morvane.Engine.Graphics;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>
/// The real game in a window of 1280 × 720, led by a play. A frame is all that the game's thread does for one update: the update with
/// the play's presses, taking over painted pictures, drawing the scene, handing it to OpenGL, and the collector's pauses. The swap of
/// buffers is no part of it, nor what a software renderer does on its own threads. Frames under a loading cover don't count.
/// <para>
/// `measure NAME` begins a stretch, `done` ends it, `rested` ends one in which nothing should be allocated. After `hurry 8` only
/// every eighth frame is handed over and shown; the others are drawn all the same, and reckoned with the latest cost of handing over.
/// </para>
/// </summary>
internal sealed class Screening {
  private readonly PlayRunner _play;
  private Stretch? _stretch, _stretchAtStart;
  private int _hurry = 1;
  private bool _wasCovered;
  private Effort _start, _updated;
  private (double Latest, double Before) _handingOver;

  private Screening(PlayRunner play) {
    _play = play;
    play.Steps.AddAll(typeof(Screening).Assembly);
    play.Steps.Add("measure", Measure);
    play.Steps.Add("done", () => _stretch!.Print(isRest: false));
    play.Steps.Add("rested", () => _stretch!.Print(isRest: true));
    play.Steps.Add("machine-opened", () => _stretch!.PrintOpening(Target.MachineOpens));
    play.Steps.Add("city-opened", () => _stretch!.PrintOpening(Target.CityOpens));
    play.Steps.Add("save", () => UserModel.Instance.SaveUserProfile(forceCloud: true));
    play.Steps.Add("hurry", void (int times) => _hurry = times);
  }

  private static bool IsCovered => ScreenHolder.Instance is { IsLoading: true };

  /// <summary>What is due is saved and all calms down; then comes time enough for what is seldom: idle motions, a look at the clock.</summary>
  public static string[] Rest(string name) => ["save", "hurry 60", "wait 4", $"measure {name} rests", "wait 15", "rested"];

  public static void Follow(IEnumerable<string> lines) =>
    Plays.Follow(["real-time", .. lines], (play, data) => new Screening(play).Run(new() { DataFolder = data, Size = new(1280, 720), Seed = 1 }));

  private void Run(RunOptions options) => GameScreen.Run(options, _play, (window, update) => window.Run(() => {
    for (int unseen = 1; unseen < _hurry; unseen++) {
      Update(update);
      window.DrawUnseen(World.Draw);
      Count(Effort.SoFar, isShown: false);
      Clock.Skip(Clock.Step);
    }
    Update(update);
  }, painter => {
    World.Draw(painter);
    var drawn = Effort.SoFar;
    ((Painter)painter).Flush();
    _handingOver = ((Effort.SoFar - drawn).Work, _handingOver.Latest);
    if (_start != default) Count(drawn, isShown: true);
  }));

  private IEnumerator Measure(string name) {
    _stretch = new(name);
    yield return null;
  }

  private void Update(Action update) {
    // A window that catches up draws nothing between two updates.
    if (_start != default) Count(_updated, isShown: false);
    (_stretchAtStart, _wasCovered, _start) = (_stretch, IsCovered, Effort.SoFar);
    update();
    _updated = Effort.SoFar;
  }

  private void Count(Effort drawn, bool isShown) {
    double handingOver = isShown ? _handingOver.Latest : Math.Min(_handingOver.Latest, _handingOver.Before);
    // The frame in which a stretch begins holds the printing of the last one.
    if (_stretch == _stretchAtStart && !_wasCovered && !IsCovered)
      _stretch?.Add(Effort.SoFar - _start, (_updated - _start).Work, (drawn - _updated).Work, handingOver, isShown);
    _start = default;
  }
}
