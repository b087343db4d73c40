/*
 * Opens the views that the browser lists and checks what an Ear hears when they come, when they
 * are pressed and when they have gone. Open goes back to the main menu, visits a machine if the
 * view needs one, and tells the moment from which sounds belong to the view. Press sends a real
 * pointer press and notes a button that stays silent. Faults are gathered in _wrong and asserted
 * at the end, so one run names them all.
 */
using Morvane.Engine.Input;
using Morvane.Game.App.Sound;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Foundation.Screens.Controls;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tester.Browser;
using Morvane.Game.Tester.Pages;

namespace Morvane.Tests.Game.Sound;

/// <summary>Every screen and popup that the browser can open is heard when it comes and when it is pressed, and not after it has gone.</summary>
public sealed class ViewSoundTests : IDisposable {
  private readonly StartedGame _game;
  private readonly Ear _ear;
  private readonly List<string> _wrong = [];

  public ViewSoundTests() {
    _game = new StartedGame().ToMenu();
    _ = new PlayerCheats { Level = 30, Coins = 50_000_000 };
    _ear = Ear.Listen();
  }

  public void Dispose() => _game.Dispose();

  private static IEnumerable<Screens> Views => Screens.FindAll().Where(view => view.Never is null && view.Floor != "Tester");

  private static string MusicOfThePlace =>
    MasterEngine.Ins == null ? "music/lobby" : SoundModelNew.Instance.GetAudio(MasterEngine.Ins.Audio.SoundtrackMusic.Id)!.AudioUrl;

  [Fact]
  public void A_popup_is_heard_coming_and_takes_its_sounds_and_its_music_with_it() {
    foreach (var view in Views)
      foreach (double seconds in new[] { .6, 3 }) {
        double opened = Open(view);
        // A view that is no popup has nothing to close, so it is passed over.
        if (StartedGame.Popup == null) break;
        _game.Run(seconds);
        // The view's own sounds are taken before it closes, so that the closing sound isn't among
        // them.
        var (name, own) = (view.ScreenId.Name, _ear.Heard(opened));
        if (own is []) _wrong.Add($"{name} comes unheard");
        double closed = Clock.UnscaledNow;
        Screens.ClosePopups();
        _game.Run(2);
        _wrong.AddRange(_ear.Outlasting(closed).Intersect(own).Select(sound => $"{name} leaves {sound} behind"));
        // If closing has brought up another popup, that one may have its own music, so the place's
        // isn't asked for.
        if (StartedGame.Popup == null && !Ear.Music.SequenceEqual([MusicOfThePlace])) _wrong.Add($"{name} leaves {string.Join(", ", Ear.Music)}");
      }
    Assert.True(_wrong is [], string.Join('\n', _wrong.Distinct()));
  }

  [Theory, InlineData(.8), InlineData(3)]
  public void A_jackpot_that_is_skipped_ends_on_its_last_chord(double seconds) {
    Open(new(Path: null, typeof(JackpotGrandWinPopUp)));
    _game.Run(seconds);
    ((JackpotGrandWinPopUp)StartedGame.Popup!).SkipButton.Press();
    _game.Run(1.5);
    Assert.Equal(["fx/jackpot_finale"], _ear.Outlasting(Clock.UnscaledNow));
  }

  [Fact]
  public void Every_press_is_heard() {
    HashSet<string> pressed = [];
    foreach (var view in Views)
      // Some buttons are there only at first, others come when the show is over.
      foreach (double seconds in new[] { 1.5, 9 })
        for (bool isNew = true; isNew;) {
          // The view is opened anew until a round finds nothing to press. As each path is pressed
          // once in the whole test, this comes to an end.
          Open(view);
          _game.Run(seconds);
          isNew = false;
          // What a press brings up is pressed too, while there is something new.
          while (NextToPress(pressed) is { } thing) {
            isNew = true;
            Press(thing);
          }
        }
    // A test that reaches no button would find no silent one either.
    Assert.True(pressed.Count > Views.Count(), "hardly anything was pressed");
    Assert.True(_wrong is [], string.Join('\n', _wrong));
  }

  /// <summary>Anything that hasn't been pressed yet, but for the one button that ends the game.</summary>
  private static Pressable? NextToPress(HashSet<string> pressed) => Pointer.IsBlocked ? null : World.FindAll<Pressable>()
    .Where(thing => thing is Button or SaveMouseDown && thing.InvitesPress && thing.Object.Name != "ExitButton")
    .FirstOrDefault(thing => !pressed.Contains(PathOf(thing.Object)) && HitTest.Reaches(thing) && pressed.Add(PathOf(thing.Object)));

  /// <summary>
  /// The root adds no name, so a Close in a Popup below the root is "/Popup/Close". Things with the
  /// same path count as one and are pressed once.
  /// </summary>
  private static string PathOf(SceneObject thing) => thing.Parent is { } parent ? $"{PathOf(parent)}/{thing.Name}" : "";

  private void Press(Pressable thing) {
    var (path, at) = (PathOf(thing.Object), Pointer.ToPixel(thing.TouchMiddle));
    // Half a step later than now, so that an effect noted in the present frame isn't taken for the
    // answer to the press.
    double before = Clock.UnscaledNow + Clock.Step / 2;
    SoundModelNew.Instance.StopAllSfx();
    foreach (var kind in new[] { InputKind.Move, InputKind.Press, InputKind.Release }) Pointer.Enqueue(new(kind, at));
    _game.Run(.1);
    // The press may have been on the sound switch. Then silence is right, and the sound is
    // switched on again for the buttons that follow.
    if (!SoundModelNew.Instance.IsAudioEnabled()) SoundModelNew.Instance.SwitchAudio();
    else if (_ear.Heard(before) is []) _wrong.Add($"{path} is silent");
    _game.Run(1.5);
  }

  /// <summary>Tells when the view came.</summary>
  private double Open(Screens view) {
    Screens.ClosePopups();
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    _game.Run(1);
    if (Attribute.GetCustomAttribute(view.ScreenId, typeof(AloneAttribute)) is AloneAttribute { Machine: { } machine }) _game.ToMachine(machine);
    // Effects from the way here are stopped, or they might be heard as the view's own.
    SoundModelNew.Instance.StopAllSfx();
    ScreenHolder.Instance.StartRoutine(view.Open());
    _game.RunUntil(() => World.FindAll<ScreenView>().Exists(shown => shown.GetType() == view.ScreenId));
    // Half a step back, so that an effect that began in the very frame in which the view came
    // still counts.
    return Clock.UnscaledNow - Clock.Step / 2;
  }
}
