using System.Collections;
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Trials;

/// <summary>Plays the open machine unattended, through every feature and popup, at the bet that stands.</summary>
public sealed class AutomaticTest {
  /// <summary>Seconds between two presses on a popup; also how long nothing must happen for the test to be over.</summary>
  private const double Pause = 1;

  /// <summary>Frames before it presses what waits for it: no hand is quicker.</summary>
  private const int Reaction = 4;

  /// <summary>Seconds after which a spin counts as stuck.</summary>
  private const double Patience = 300;

  /// <summary>A popup that the back key hasn't closed after so many presses wants its main button.</summary>
  private const int BackPresses = 8;

  private readonly string _slotId = Open.SlotsDefinition._SlotId;
  private readonly long _bet = Open.Bet;
  private MasterEngine? _engine;
  private ScreenItem? _popup;
  private int _left, _presses, _waits;
  private double _lastEvent = Clock.UnscaledNow, _lastSpin = Clock.UnscaledNow;

  private AutomaticTest(int spins) => _left = spins;

  private static MasterEngine? Shown => LevelScreenView.OpenMachine;
  private static MasterEngine Open => Shown != null ? Shown : throw new PlayException("no machine is open");
  private bool HasPaused => Clock.UnscaledNow > _lastEvent + Pause;

  /// <summary>Plays so many paid spins and ends at rest; with 0 it only brings the running spin to its end. One step an update.</summary>
  [PlayStep("spins")]
  public static IEnumerator Spins(int spins) {
    var test = new AutomaticTest(spins);
    var tester = LevelEngineBoss.Instance;
    var before = (tester.IS_AUTO_TEST_MODE, tester._testPercStavka);
    (tester.IS_AUTO_TEST_MODE, tester._testPercStavka) = (true, null);
    try {
      while (test.GoOn()) yield return null;
    } finally {
      test.Follow(null);
      (tester.IS_AUTO_TEST_MODE, tester._testPercStavka) = before;
    }
  }

  /// <summary>Starts each free spin that is planned, and ends with the start of the last one.</summary>
  [PlayStep("feature-spins")]
  private static IEnumerator FeatureSpins() {
    if (!Open.HasPlannedSpin) throw new PlayException("no free spins are planned");
    var test = new AutomaticTest(spins: 0);
    while (Open.HasPlannedSpin && test.GoOn()) yield return null;
    test.Follow(null);
  }

  /// <summary>The next spin of the open machine pays so many bets; 0 is a loss.</summary>
  [PlayStep("next")]
  public static void Next(float bets) {
    LevelEngineBoss.Instance._testNasobok = bets;
    WishForNext(on => LevelEngineBoss.Instance.TestZadelNasobok = on);
  }

  /// <summary>The next spin of the open machine starts its feature game.</summary>
  [PlayStep("feature")]
  public static void Feature() => WishForNext(on => LevelEngineBoss.Instance.TestZadelFeatureGame = on);

  /// <summary>The next spin completes the meter of the open machine.</summary>
  [PlayStep("collect")]
  public static void Collect() {
    if (!Open.Rules.CollectWithNextSpin()) throw new PlayException("the machine has no meter");
    Ledger.Keep();
    if (Open.collecting != null) Open.collecting.Redraw();
    if (Open.featureGame != null) Open.featureGame.Redraw();
  }

  /// <summary>The machine has so many free spins waiting when it is opened next.</summary>
  [PlayStep("free-spins")]
  private static void GiveFreeSpins(string slotId, int spins) =>
    ProfileHelper.FreeSpinsSet(slotId, spins, ProfileHelper.GetMaxBetByPlayerLevel(ProfileHelper.GetPlayerLevel(), slotId), totalWin: 0);

  /// <summary>For a step of one kind of machine.</summary>
  public static T OpenRules<T>() where T : MachineRules =>
    Open.Rules as T ?? throw new PlayException($"the open machine isn't one with {typeof(T).Name}");

  /// <param name="wish">Is made for the next spin, and taken back as soon as that has its result.</param>
  public static void WishForNext(Action<bool> wish) {
    Open.OnCylinderStop.AddOnce(_ => wish(false));
    wish(true);
  }

  /// <summary>
  /// Does what leads on in a window: presses its main button, or else the first one that the pointer could press. False when there is none.
  /// </summary>
  public static bool PressOn(SceneObject window) {
    var usable = window.AllInChildren<Button>().FindAll(button => button.Interactable && HitTest.Reaches(button));
    if (usable.Count > 0) usable[Math.Max(usable.FindIndex(button => button.IsMain), 0)].Press();
    return usable.Count > 0;
  }

  private bool GoOn() {
    if (Clock.UnscaledNow > _lastSpin + Patience) throw new PlayException($"the machine is stuck with {_left} spins left");
    if (ScreenHolder.Instance._openedPopups is [.., var popup]) GetPast(popup);
    else if (Shown == null || Shown.SlotsDefinition._SlotId != _slotId) OpenAgain();
    else return Play(Shown);
    return true;
  }

  private void GetPast(ScreenItem popup) {
    if (popup != _popup) (_popup, _presses, _lastEvent) = (popup, 0, Clock.UnscaledNow);
    if (!HasPaused) return;
    _lastEvent = Clock.UnscaledNow;
    if (++_presses <= BackPresses) ScreenHolder.Instance.NavigationBackClicked();
    else if (popup.Screen != null) PressOn(popup.Screen.Object);
  }

  private void OpenAgain() {
    if (!HasPaused) return;
    _lastEvent = Clock.UnscaledNow;
    LevelScreenView.OpenSlot(_slotId);
  }

  private bool Play(MasterEngine engine) {
    _popup = null;
    if (!ReferenceEquals(engine, _engine)) Follow(engine);
    if (engine.IsAtRest && _left <= 0) return !HasPaused;
    if (!engine.WaitsForPress) {
      GetPastWindows(engine);
      return true;
    }
    _lastEvent = Clock.UnscaledNow;
    if (Pointer.IsBlocked || ++_waits < Reaction) return true;
    _waits = 0;
    if (!engine.IsAtRest) engine.SpinButtonClick();
    else if (ProfileHelper.GetSoftCurrency() >= engine.Bet || ProfileHelper.FreeSpinsHasAny(_slotId)) engine.StartAutoSpin();
    else throw new PlayException($"the coins have run out with {_left} spins left");
    return true;
  }

  /// <summary>A module that has covered or hidden the spin button waits for a press of its own.</summary>
  private void GetPastWindows(MasterEngine engine) {
    if (engine.IsSpinning) _lastEvent = Clock.UnscaledNow;
    if (!HasPaused) return;
    _lastEvent = Clock.UnscaledNow;
    if (!HitTest.Reaches(engine.ListaBot.SpinButtonScript.SpinButton)) PressOn(engine.Object);
  }

  private void Follow(MasterEngine? engine) {
    if (_engine != null) {
      _engine.OnSpinStart.Remove(OnSpinStart);
      _engine.OnSpinEnd.Remove(OnSpinEnd);
    }
    _engine = engine;
    if (engine == null) return;
    engine.OnSpinStart.Add(OnSpinStart);
    engine.OnSpinEnd.Add(OnSpinEnd);
    if (_left <= 0) engine.StopAutoSpin();
    KeepBet();
  }

  private void OnSpinStart(SpinType type) {
    _lastSpin = Clock.UnscaledNow;
    if (type == SpinType.NormalSpinStart && --_left <= 0) _engine!.StopAutoSpin();
  }

  private void OnSpinEnd() {
    _lastEvent = Clock.UnscaledNow;
    KeepBet();
  }

  /// <summary>A new level may have raised it.</summary>
  private void KeepBet() {
    if (!_engine!.IsFeatureSpin && _engine.Bet != _bet && _bet >= ProfileHelper.BetInfo.MinBet) _engine.ChooseBet(_bet);
  }
}
