/*
 * Shows the open machine, sets the speed of the clock and plays spins unattended. Refresh reads
 * the state afresh from the machine, the boss and the live events, and dims the controls that have
 * nothing to act on. SwitchTest starts or stops the routine Test, which takes the automatic test
 * one step a frame and clears up at its end. The boss's IS_LOG_ENABLED serves both as the switch
 * of the log and as the sign that the test may go on.
 */
using System.Collections;
using System.Globalization;
using Morvane.Engine.Play;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Foundation.Locator;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tester.Widgets;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

namespace Morvane.Game.Tester.Pages;

/// <summary>What can be done to the open machine, and how fast its time runs.</summary>
public sealed class MachinePage : TesterPage, IInspectable {
  private Routine? _test;

  [Description("Spins")] public int Spins = 100;
  [Description("Share of coins to bet (0: as set)")] public float BetShare;

  public Inspector Switches;
  public Label MachineTitle, EventTitle;

  /// <summary>Of no use without a machine, and without live events.</summary>
  public SceneObject ForcedSpins, Events;

  public Button[] Speeds;
  public SceneObject SpeedMarker;

  [ExposeProperty, Description("The gamble is always won")]
  public bool AlwaysWin {
    get => Boss.RISK_ALWAYS_WIN;
    set => Boss.RISK_ALWAYS_WIN = value;
  }

  [ExposeProperty, DisableInInspector, Description("Spins in the log")]
  public int Logged => Boss.Logs.Count;

  private static LevelEngineBoss Boss => LevelEngineBoss.Instance;

  public void SetSpeed(string factor) {
    // The factor goes to the clock and to the boss alike; Refresh reads the boss's copy to place
    // the marker.
    Clock.Scale = Boss._timeScaleMultiplier = float.Parse(factor, CultureInfo.InvariantCulture);
    Refresh();
  }

  [ShowAsButton("Play them unattended", "START / STOP")]
  public void SwitchTest() {
    // The same button stops a test that is still running. One that has ended by itself counts as
    // none, so the next press starts a new one.
    if (_test is { IsDone: false }) {
      _test.Stop();
    } else if (MasterEngine.Ins == null || Spins < 1) {
      Switches.Object.Refuse();
    } else {
      CloseMenu();
      // Started on the menu above and not on this page, so the routine doesn't belong to the page.
      _test = Object.GetInParents<DebugMenu>()!.StartRoutine(Test());
    }
  }

  [ShowAsButton("Write the log to SpinLog.txt", "SAVE")]
  public void SaveLog() => TesterFiles.Save("SpinLog.txt", Boss.Logs);

  protected override void OnCreate() => Switches.Inspect(this);

  protected override void Refresh() {
    MasterEngine? machine = MasterEngine.Ins;
    MachineTitle.Text = machine == null ? "Open a machine first" : $"{machine.SlotsDefinition._Tittle}, at a bet of {machine.Bet:#,0}";
    var events = ServiceLocator.TryGet<ILiveOpsDebug>();
    EventTitle.Text = events?.DebugTitle ?? "No live events";
    Offer(ForcedSpins, machine != null);
    Offer(Events, events is not null);
    // Speeds are compared as text: a factor of 2 is written "2", so a chip with "2.0" wouldn't
    // match. If no chip matches, the marker stays where it was.
    string speed = Boss._timeScaleMultiplier.ToString(CultureInfo.InvariantCulture);
    foreach (var button in Speeds)
      if (button.Get<Chip>()!.Value == speed) SpeedMarker.At = SpeedMarker.At with { X = button.Object.At.X };
  }

  private static void Offer(SceneObject controls, bool isUsable) {
    controls.Opacity = isUsable ? 1 : .4f;
    foreach (var button in controls.AllInChildren<Button>(inactive: true)) button.Interactable = isUsable;
  }

  private IEnumerator Test() {
    (Boss._testCurrentSpin, Boss._testTotalSpins, Boss.IS_LOG_ENABLED) = (0, Spins - 1, true);
    IEnumerator steps = AutomaticTest.Spins(Spins);
    try {
      // The flag is tested before each step, so clearing it elsewhere ends the test on the next
      // frame.
      while (Boss.IS_LOG_ENABLED && GoOn(steps)) {
        // Set again after each step, so the share also holds if something changed it meanwhile. At
        // 0 the machine's own bet is left alone.
        if (BetShare > 0) Boss._testPercStavka = BetShare;
        yield return null;
      }
    } finally {
      ((IDisposable)steps).Dispose();
      Boss.IS_LOG_ENABLED = false;
      // The machine may have been closed during the test, so it is looked up anew here.
      if (MasterEngine.Ins != null) MasterEngine.Ins.StopAutoSpin();
    }
  }

  /// <summary>
  /// A method of its own because C# allows no yield return inside a try block that has a catch. A
  /// PlayException becomes a warning and counts as the end of the steps; other exceptions pass on
  /// to Test, whose finally still runs.
  /// </summary>
  private static bool GoOn(IEnumerator steps) {
    try {
      return steps.MoveNext();
    } catch (PlayException reason) {
      Log.Warning($"The automatic test ended early: {reason.Message}");
      return false;
    }
  }
}
