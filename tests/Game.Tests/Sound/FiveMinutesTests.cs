/*
 * Plays each machine for five minutes of game time by hand and then as long with auto spin, and
 * fails when an effect comes too often. The loop moves the game on in tiny steps and calls PressOn
 * after each, which stands in for a player: it waits a while and then presses the popup, the
 * machine or the spin button. Each round has an Ear of its own, so the counts of the two don't
 * mix. Music that isn't the machine's is gathered at each collecting and judged after both rounds.
 */
using System.Text.RegularExpressions;
using Morvane.Engine.Input;
using Morvane.Game.App.Sound;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Pages;

namespace Morvane.Tests.Game.Sound;

/// <summary>What comes back all the time is switched off for good: nothing may, but reels, presses and coins.</summary>
public sealed partial class FiveMinutesTests : IDisposable {
  private const int Minutes = 5, MostAMinute = 7;

  /// <summary>Seconds that a player takes to press on, at the machine and on a popup.</summary>
  private const double Reaction = .8, Reading = 2.5;

  private readonly StartedGame _game = new StartedGame().ToMenu();
  private double _pressed;

  public FiveMinutesTests() {
    _ = new PlayerCheats { Level = 300, Coins = 50_000_000_000 };
    LevelEngineBoss.Instance.IS_AUTO_TEST_MODE = true;   // features are played by themselves
    LevelEngineBoss.Instance._testPercStavka = .005f;   // and never runs out of coins
  }

  public void Dispose() => _game.Dispose();

  public static TheoryData<string> Machines => MachineSoundTests.Machines;

  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  [Theory, MemberData(nameof(Machines))]
  public void No_sound_wears_out_and_a_win_leaves_the_music_alone(string slotId) {
    _game.ToMachine(slotId).Run(2);
    string music = SoundModelNew.Instance.GetAudio(Machine.Audio.SoundtrackMusic.Id)!.AudioUrl;
    HashSet<string> strange = [];
    // That of a feature game is called like the machine's.
    Machine.OnCollect.Add(() => strange.UnionWith(Ear.Music.Where(heard => !heard.StartsWith(music))));
    foreach (bool isAuto in new[] { false, true }) {
      var ear = Ear.Listen();
      double start = Clock.UnscaledNow;
      while (Clock.UnscaledNow < start + Minutes * 60) {
        _game.Run(Clock.Step / 2);
        PressOn(isAuto);
      }
      Machine.StopAutoSpin();
      var counts = ear.Heard(start).CountBy(sound => sound).OrderByDescending(sound => sound.Value).ToList();
      TestContext.Current.TestOutputHelper!.WriteLine($"{slotId}, {(isAuto ? "auto" : "by hand")}, a minute: "
        + string.Join(", ", counts.Select(sound => $"{sound.Key[3..]} {sound.Value / (float)Minutes:0.0}")));
      // The limit is 5 * 7 = 35 in a round: 35 times pass and the 36th fails, unless Usual knows
      // the name.
      Assert.DoesNotContain(counts, sound => sound.Value > Minutes * MostAMinute && !Usual().IsMatch(sound.Key));
    }
    Assert.Empty(strange);
  }

  private void PressOn(bool isAuto) {
    bool isAtPopup = StartedGame.Popup != null;
    bool isBusy = !isAtPopup && !Machine.WaitsForPress && HitTest.Reaches(Machine.ListaBot.SpinButtonScript.SpinButton);
    // While the machine is busy the moment moves along with the clock, so the pause is counted
    // from when the game is free again.
    if (isBusy || Pointer.IsBlocked) _pressed = Clock.UnscaledNow;
    // A machine that waits for a press gets .8 s, a popup or a spin button that can't be reached
    // 2.5 s.
    if (Clock.UnscaledNow < _pressed + (Machine.WaitsForPress && !isAtPopup ? Reaction : Reading)) return;
    _pressed = Clock.UnscaledNow;
    if (isAtPopup) AutomaticTest.PressOn(StartedGame.Popup!.Object);
    else if (!Machine.WaitsForPress) AutomaticTest.PressOn(Machine.Object);
    else if (isAuto && Machine.IsAtRest) Machine.StartAutoSpin();
    else Machine.SpinButtonClick();
  }

  [GeneratedRegex("_spin_loop|_stop_|_grow_|spin_press|click|coin|wheel_tick")]
  private static partial Regex Usual();
}
