/*
 * Plays the machines in a started game and compares what their events announce with what an Ear
 * has heard. Start brings about one of three kinds of spin, or tells that the machine has none,
 * and both theories on all machines go through the three. One checks that each event has its sound
 * in time, the other leaves the machine at several moments and looks for sounds that go on. The
 * remaining tests hold single rules about fanfares, skipped wins, collecting and popups. Each test
 * case has its own game and ear.
 */
using System.Text.RegularExpressions;
using Morvane.Game.App.Sound;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Browser;
using Morvane.Game.Tester.Pages;

namespace Morvane.Tests.Game.Sound;

/// <summary>Each machine is heard in all that it does, and no more once it is left.</summary>
public sealed class MachineSoundTests : IDisposable {
  /// <summary>Any sound that a common spin doesn't have.</summary>
  private const string Special = "^(?!.*(spin_|_stop_|_line_|scatter|tension|wild|win_strong|click|collect|popup_))";

  private readonly StartedGame _game;
  private readonly Ear _ear;

  public MachineSoundTests() {
    _game = new StartedGame().ToMenu();
    _ = new PlayerCheats { Level = 300, Coins = 50_000_000_000 };
    _ear = Ear.Listen();
  }

  public void Dispose() => _game.Dispose();

  private enum Spin { Win, Meter, Feature }

  /// <summary>
  /// Machines that share a level prefab are played once, by the first of them. Those with the data
  /// prefab Social are left out, and SlotDefSocialJunior is added by name.
  /// </summary>
  public static TheoryData<string> Machines => [
    .. SlotsFactory.GetDefinitions().Where(row => row.SlotDataLevelPrefabId != "Social").DistinctBy(row => row._LevelPrefabId)
      .Select(row => row._SlotId),
    SlotsFactory.SlotDefSocialJunior,
  ];

  private static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  [Theory, MemberData(nameof(Machines))]
  public void All_that_it_does_is_heard(string slotId) {
    _game.ToMachine(slotId);
    Assert.True(Machine.Audio.SoundtrackMusic.Id != "", "its layout names no SoundtrackMusic, so the lobby's plays on");
    List<(double At, string What, string Sound, double Within)> due = [];
    // An expectation is only noted here and judged after all spins, because its sound may begin
    // after the event. With .1 s, a reel that stops at 12.0 needs a sound that began between 11.9
    // and 12.1.
    void Expect(string what, string sound, double within = .1) => due.Add((Clock.UnscaledNow, what, sound, within));
    Machine.OnSpinStart.Add(_ => Expect("a spin", "_spin_loop"));
    Machine.OnCylinderStop.Add(_ => Expect("a reel's stop", "_stop_"));
    Machine.OnCollect.Add(() => Expect("collecting", "/collect"));
    Machine.OnFeatureStart.Add(() => Expect("the feature's start", Special, within: 5));
    Machine.OnFeatureEnd.Add(() => Expect("the feature's end", Special, within: 5));
    // The last reel always keeps the player waiting, if it may.
    foreach (var waiting in Machine.SpinningOverride.Variations) waiting.Chance = 1;
    foreach (Spin spin in Enum.GetValues<Spin>()) {
      if (!Start(spin)) continue;
      if (spin == Spin.Win) Expect("a line", "_line_", within: 15);
      else Expect($"the {spin}", Special, within: 15);
      _game.Spin(0);
      _game.Run(5);
      Assert.True(Ear.HearsMusicInFront, $"the music is still pushed back after the {spin}");
      _game.Run(10);
    }

    Assert.DoesNotContain("fx/tension_lost", _ear.Heard(0));
    Assert.Empty(due.Where(one => !_ear.Heard(one.At - one.Within, one.At + one.Within).Exists(sound => Regex.IsMatch(sound, one.Sound)))
      .Select(one => one.What));
    // The list has to hold this one name, so a second music that plays along fails as well.
    Assert.Equal([SoundModelNew.Instance.GetAudio(Machine.Audio.SoundtrackMusic.Id)!.AudioUrl], Ear.Music);
    // Whatever still sounds began before now, so this looks at all of it and finds a loop that
    // nobody stopped.
    Assert.DoesNotContain(_ear.Outlasting(Clock.UnscaledNow), sound => sound.EndsWith("_loop"));
  }

  [Theory, MemberData(nameof(Machines))]
  public void Left_at_any_moment_it_falls_silent_and_the_lobby_plays(string slotId) {
    List<string> wrong = [];
    foreach (Spin spin in Enum.GetValues<Spin>())
      foreach (double seconds in new[] { .5, 3, 7, 20 }) {
        _game.ToMachine(slotId).Spin(0);
        // A machine without this kind of spin lacks it at the other moments too, so the next kind
        // follows.
        if (!Start(spin)) break;
        double end = Clock.UnscaledNow + seconds;
        // The automatic player is moved on step by step instead of being run to its end, so the
        // machine can be left in the middle of a spin. If the player is done earlier, the machine
        // is left then.
        for (var player = AutomaticTest.Spins(0); Clock.UnscaledNow < end && player.MoveNext();) _game.Run(Clock.Step / 2);
        LevelEngineBoss.Instance.IS_AUTO_TEST_MODE = false;
        Screens.ClosePopups();
        ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
        double left = Clock.UnscaledNow;
        _game.Run(2.5);
        // Effects that began in the lobby don't count, but those from before leaving do, and so
        // does any music that isn't the lobby's.
        wrong.AddRange(_ear.Outlasting(left).Concat(Ear.Music).Except(["music/lobby"]).Select(sound => $"{sound}, left {seconds} s into a {spin}"));
      }
    Assert.True(wrong is [], string.Join('\n', wrong));
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefJewelleryNew)]
  [InlineData(SlotsFactory.SlotDefDeepSeaNew)]
  [InlineData(SlotsFactory.SlotDefTigers)]
  public void In_free_spins_too_only_a_win_of_five_bets_has_a_fanfare(string slotId) {
    _game.ToMachine(slotId);
    var (wins, start) = (new List<long>(), double.MaxValue);
    Machine.OnFeatureStart.Add(() => start = Clock.UnscaledNow);
    Machine.OnWin.Add(sum => {
      // The event tells the sum so far, so what was won before is taken off: sums of 100, 100 and
      // 350 give wins of 100, 0 and 250.
      if (start < double.MaxValue) wins.Add(sum.Win - wins.Sum());
    });
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.Spin(0);
    wins.RemoveAt(0);   // that of the spin before
    int great = wins.Count(win => win >= 5 * Machine.SpinBet);
    // Without a small win among them, a fanfare for each win would pass the next check too.
    Assert.True(great < wins.Count(win => win > 0), "all wins are great");
    Assert.Equal(great, _ear.Heard(start).Count(sound => sound == "fx/win_strong"));
  }

  [Fact]
  public void A_great_win_that_is_skipped_ends_on_its_last_chord() {
    _game.ToMachine().Next(40);
    _game.RunUntil(() => StartedGame.Popup is HugeWinPopupView);
    _game.Run(1);
    ScreenHolder.Instance.NavigationBackClicked();
    _game.Run(1.5);
    // The list names all effects that still sound, so a part of the fanfare that plays on beside
    // its end would fail.
    Assert.Equal(["fx/win_huge_end", "fx/coins_rain"], _ear.Outlasting(Clock.UnscaledNow));
  }

  [Fact]
  public void A_music_for_wins_plays_until_they_are_collected() {
    _game.ToMachine();
    Machine.Audio.CollectMusic.Id = "gamble_music";
    _game.Next(2);
    _game.RunUntil(() => Machine.WaitsForPress);
    _game.Run(2);
    Assert.Equal(["music/gamble"], Ear.Music);
    Machine.SpinButtonClick();
    _game.Run(3);
    Assert.Equal(["music/joker"], Ear.Music);
  }

  [Fact]
  public void Reels_are_silent_while_a_popup_hides_them_and_land_together_with_one_thud() {
    _game.ToMachine().Next(0);
    _game.Run(.3);
    ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
    _game.Run(3);
    // No effect at all may sound here, so the popup's own opening sound has to be over by now as
    // well.
    Assert.Empty(_ear.Outlasting(Clock.UnscaledNow));
    ScreenHolder.Instance.NavigationBackClicked();
    _game.Run(.05);
    Assert.Equal(["fx/joker_spin_loop", "fx/popup_close"], _ear.Outlasting(Clock.UnscaledNow));

    double pressed = Clock.UnscaledNow;
    Machine.SpinningSetup.SkipType = ESpinningSkipType.Immediate;
    Machine.SpinButtonClick();
    _game.RunUntil(() => Machine.IsAtRest);
    Assert.Single(_ear.Heard(pressed), sound => sound.Contains("_stop_"));
  }

  /// <summary>False when the machine has no such spin.</summary>
  private bool Start(Spin spin) {
    if (spin == Spin.Win) {
      _game.Next(40);
      return true;
    }
    // A feature game alone isn't enough, it must also have a prototype to start from.
    bool hasFeature = Machine.featureGame != null && Machine.featureGame.GetStartPrototype(-1) is not null;
    // The rules are asked about the meter for Spin.Meter alone; for a feature only hasFeature
    // decides.
    if (spin == Spin.Meter ? !Machine.Rules.CollectWithNextSpin() : !hasFeature) return false;
    if (spin == Spin.Feature) LevelEngineBoss.Instance.ZadelFeatureHru();
    else Machine.SpinButtonClick();
    return true;
  }
}
