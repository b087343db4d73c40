/*
 * Sweeps the spin button through the moments of a spin and compares the number of spins begun with
 * the number that the presses may begin. Open prepares the profile, the machine and the kind of
 * result, and hooks a counter to the start of spins. Reach then waits for a new spin and a given
 * moment in it, and Press sends a pointer or key event and lets game time pass. The counter is
 * shared by these helpers and the tests, so Open has to come first.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.SizzlingJackpot;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

/// <summary>What the great button does at any moment of a spin, under a pointer and by its key.</summary>
public sealed class SpinButtonTests : IDisposable {
  /// <summary>
  /// Open turns these into settings: only Win gets a test multiplier of 4 and the others 0, and
  /// BringLevels starts its spins one point short of the next level.
  /// </summary>
  public enum Spins { Lose, Win, AreFree, BringLevels }

  private const int Level = 100;
  /// <summary>
  /// A click is far shorter than the hold that starts autoplay; Step is the distance between the
  /// moments tried.
  /// </summary>
  private const double ClickSeconds = .15, HoldSeconds = 1.4, Step = .1;

  private readonly StartedGame _game = new StartedGame().ToMenu();
  /// <summary>
  /// Raised by the handler that Open adds, so a difference between two readings is the number of
  /// spins begun meanwhile.
  /// </summary>
  private int _spins;

  public void Dispose() => _game.Dispose();

  public static MatrixTheoryData<Spins, bool> Presses => new(Enum.GetValues<Spins>(), [false, true]);

  private static MasterEngine Machine => MasterEngine.Ins;

  [Theory, MemberData(nameof(Presses))]
  public void Holding_it_starts_autoplay_and_a_press_on_stop_only_ends_that(Spins kind, bool byKey) {
    Open(kind);
    for (double moment = 0; moment < 3; moment += Step) {
      Reach(moment, () => Press(ClickSeconds, byKey));
      Press(HoldSeconds, byKey);
      if (CloseLevelUp()) Press(HoldSeconds, byKey);   // which had taken the button away
      Assert.True(Machine.IsAutoSpin, $"held {moment:0.00} s after the start");

      // Autoplay begins the next spin by itself, so there is nothing to press while waiting.
      Reach(moment, () => { });
      if (CloseLevelUp()) continue;
      int spins = _spins;
      Press(ClickSeconds, byKey);
      Press(ClickSeconds, byKey);   // some click twice
      // Lets the running spin end, and half a second more, so that a spin wrongly begun by either
      // click would be counted.
      _game.RunUntil(() => CloseLevelUp() || Machine.WaitsForPress);
      _game.Run(.5);
      Assert.True((spins, false) == (_spins, Machine.IsAutoSpin), $"pressed on STOP {moment:0.00} s after the start");
    }
    Assert.Empty(_game.Reports);
  }

  [Theory]
  [InlineData(Spins.Lose, 1)]
  [InlineData(Spins.AreFree, 1)]
  [InlineData(Spins.AreFree, 1, true)]
  [InlineData(Spins.Win, 0)]
  public void A_press_on_rolling_reels_only_hurries_them_and_one_on_a_lost_spin_begins_the_next(
    Spins kind, int spinsAfterLanding, bool isSecond = false
  ) {
    Open(kind);
    bool areRolling = false;
    // True from the stop of the first reel to that of the last; the start of a spin does not set
    // it.
    Machine.OnCylinderStop.Add(isLast => areRolling = !isLast);
    for (double moment = 1; moment < 3; moment += Clock.Step * 2) {
      Reach(moment, () => Press(ClickSeconds, byKey: false));
      // The sweep is over once the machine already waits for a press at the chosen moment.
      if (Machine.WaitsForPress) return;
      int spins = _spins;
      if (isSecond) Press(.1, byKey: false);
      // The spins were read before the extra press and the reels after it, so on a lost spin both
      // presses together may begin one spin and not two.
      int expected = spins + (areRolling ? 0 : spinsAfterLanding);
      Press(.65, byKey: false);
      Assert.True(expected == _spins, $"pressed {moment:0.00} s after the start: {_spins} spins in place of {expected}");
    }
  }

  [Theory]
  [InlineData(Spins.Lose, .1), InlineData(Spins.Lose, .2), InlineData(Spins.Lose, .3)]
  [InlineData(Spins.Win, .1), InlineData(Spins.Win, .2), InlineData(Spins.Win, .3)]
  public void The_second_press_of_a_double_click_never_bets(Spins kind, double gap) {
    Open(kind);
    bool hasLanded = false;
    Machine.OnCylinderStop.Add(isLast => hasLanded = isLast);
    for (double moment = .5; moment < 4; moment += .05) {
      Reach(moment, () => Press(ClickSeconds, byKey: false));
      // Reckoned before the click: its first press may begin a spin if the reels have landed on a
      // loss, and its second adds none.
      int expected = _spins + (kind == Spins.Lose && hasLanded ? 1 : 0);
      Press(.05, byKey: false);
      // The press before took 0.05 seconds of the gap, so only the rest is waited for.
      _game.Run(gap - .05);
      Press(.05, byKey: false);
      _game.RunUntil(() => Machine.WaitsForPress);
      _game.Run(.5);
      Assert.True(expected == _spins, $"clicked {moment:0.00} s after the start: {_spins} spins in place of {expected}");
    }
  }

  [Fact]
  public void Ending_autoplay_in_free_spins_promises_no_win_before_the_last_of_them() {
    Open(Spins.AreFree);
    // Open left the multiplier at 0; with 4 the free spins win, which the wait below depends on.
    LevelEngineBoss.Instance._testNasobok = 4;
    Machine.StartAutoSpin();
    _game.RunUntil(() => Machine is { IsFeatureSpin: true, IsWin: true, IsSpinning: true }, patience: 30);
    Machine.StopAutoSpin();
    Assert.Equal("FREE\nSPIN", Machine.ListaBot.SpinButtonScript._bigText.Text);
  }

  [Fact]
  public void A_press_as_free_spins_end_without_a_win_is_no_bet() {
    Open(Spins.AreFree);
    ((SizzlingJackpotRules)Machine.Rules).dataSave.FreeSpins = 1;
    // One free spin is left in place of the 1000 from Open, so this press begins the last.
    Press(ClickSeconds, byKey: false);
    var bar = Machine.ListaBot.Object;
    // The bar goes away as the free spins end; automatic presses lead through what is shown until
    // it returns, and the press right after that must not bet.
    _game.RunUntil(() => !bar.Active);
    _game.RunUntil(() => {
      AutomaticTest.PressOn(Machine.Object);
      return bar.Active;
    });
    Press(ClickSeconds, byKey: false);
    _game.RunUntil(() => Machine.IsAtRest);
    _game.Run(.5);
    Assert.Equal(1, _spins);
  }

  [Fact]
  public void More_presses_end_a_win_no_later() {
    Open(Spins.Win);
    // No limit for the first round, which has no presses; each later round may last at most one
    // and a half clock steps longer than the one before.
    double end = 0, last = double.MaxValue;
    Machine.OnWinAnimEnd.Add(() => end = Clock.UnscaledNow);
    for (int presses = 0; presses < 6; presses++) {
      Reach(0, () => Press(ClickSeconds, byKey: false));
      _game.RunUntil(() => Machine.IsShowingWin);
      _game.Run(.3);
      double start = Clock.UnscaledNow;
      for (int press = 0; press < presses && Machine.IsShowingWin; press++) Press(.05, byKey: false);
      // An end later than the start belongs to this win and not to an earlier one.
      _game.RunUntil(() => end > start);
      Assert.InRange(end - start, 0, last + Clock.Step * 1.5);
      last = end - start;
    }
  }

  private void Open(Spins kind) {
    const string FreeSpinsMachine = SlotsFactory.SlotDefSizzlingJackpotSmallNew;
    if (kind == Spins.AreFree)
      ((SizzlingJackpotRules)MachineRules.Of(SlotsFactory.GetDefinition(FreeSpinsMachine)!)).dataSave.FreeSpins = 1000;
    StartedGame.Profile.PlayerLevel = Level;
    StartedGame.Profile.SoftCurrency = 1_000_000_000_000;
    _game.ToMachine(kind == Spins.AreFree ? FreeSpinsMachine : SlotsFactory.SlotDefSizzling);
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, kind == Spins.Win ? 4 : 0);
    // Level and experience are set anew at each start, so a level gained in one spin does not
    // change the next.
    Machine.OnSpinStart.Add(_ => {
      _spins++;
      StartedGame.Profile.PlayerLevel = Level;
      StartedGame.Profile.ExperienceCurrentLevel = kind == Spins.BringLevels ? ProfileHelper.GetExperienceNeedForNextLevel(Level) - 1 : 0;
    });
  }

  /// <summary>Waits for the next spin, and then for a moment of it.</summary>
  private void Reach(double moment, Action press) {
    int spins = _spins;
    // Presses again whenever the machine still waits, and stops at the first new spin; with
    // autoplay on the spin comes by itself.
    _game.RunUntil(() => {
      if (spins == _spins && Machine.WaitsForPress) press();
      return spins < _spins;
    }, patience: 20);
    _game.Run(moment);
  }

  /// <summary>
  /// Looks up the place of the button at each call and takes one clock step more than the given
  /// seconds, for the release to be handled.
  /// </summary>
  private void Press(double seconds, bool byKey) {
    var at = Pointer.ToPixel(SceneNames.Middle(Machine.ListaBot.SpinButtonScript.Object));
    Pointer.Enqueue(byKey ? new(InputKind.Key, Key: "Space") : new(InputKind.Press, at));
    _game.Run(seconds);
    Pointer.Enqueue(byKey ? new(InputKind.KeyRelease, Key: "Space") : new(InputKind.Release, at));
    _game.Run(Clock.Step);
  }

  private bool CloseLevelUp() {
    if (StartedGame.Popup == null) return false;
    // Goes back as often as a popup is found, so several in a row are closed before it returns
    // true.
    _game.RunUntil(() => {
      if (StartedGame.Popup != null) ScreenHolder.Instance.NavigationBackClicked();
      return StartedGame.Popup == null;
    });
    return true;
  }
}
