using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Machines.Angel;

/// <summary>Shows each winning line and lets it fly to its symbol; then the mini jackpots, and at last the mystic box.</summary>
public sealed class AngelCollecting : Collecting {
  /// <summary>The symbols of the layout stay lit for as long, so that lights and ribbon go in step.</summary>
  private const double LineSeconds = 3.4;

  public AngelJackpotComponentScript AngelJackpotComponent;
  public AngelLineCounter AngelLineCounterComponent;
  public AngelLineAnimator AngelLineAnimator;
  public AnimationBasic IntroCloud;

  private AngelRules Rules => (AngelRules)engine.Rules;

  public override void Redraw() {
    AngelJackpotComponent.Init(this, Rules.Record.AngelJackpotCollectedSymbols);
    AngelLineCounterComponent.Init(Rules);
  }

  protected override void OnInit() {
    Redraw();
    engine.CanProccessWinState = false;
    engine.OnCylinderStop.Add(GreetSymbols);
    if (ProfileHelper.GetSessionOpens(engine.SlotsDefinition._SlotId) != 1) return;
    IntroCloud.Object.MoveToLast();
    IntroCloud.Object.Active = true;
    IntroCloud.PlayOnIndex(0, force: true);
    SoundModelNew.Instance.Play(AngelSounds.Clouds);
  }

  protected override void OnEnter() => Hold(Process());

  protected override bool OnSpinPressed() {
    engine.RefreshTimeScale(isFastMode: true);
    return engine.WinShow.Lines.Count > 0;
  }

  protected override void OnDeinit() {
    engine.CanProccessWinState = true;
    engine.OnCylinderStop.Remove(GreetSymbols);
  }

  /// <summary>The next spin fills the reels with this symbol, which completes all its lines.</summary>
  [PlayStep("angel")]
  public static void FillWith(int symbol) {
    var full = AutomaticTest.OpenRules<AngelRules>().FullOf(symbol);
    AutomaticTest.WishForNext(on => LevelEngineBoss.Instance.WinPrototype = on ? full : null);
  }

  /// <summary>The first symbol's table lets one line blink and lights another, to judge them. Nothing is stored.</summary>
  [PlayStep("angel-table")]
  private static void TryTable() => ((AngelCollecting)MasterEngine.Ins.collecting!).AngelLineCounterComponent.ItemList[0].TestCollectLine();

  private void GreetSymbols(bool isLast) {
    foreach (var symbol in engine.Cylinders[engine.StoppedReels - 1].Shown) AngelLineCounterComponent.Greet(symbol.Type);
  }

  /// <summary>Books the lines and begins to show them, in place of the engine. True when a celebration comes first.</summary>
  private bool ProcessWinStateDefault() {
    engine.ShowGrid();
    return engine.WinLinesAnimator.IsLeadingIn;
  }

  private IEnumerator Process() {
    var plan = (AngelPlan)engine.Plan!;
    if (ProcessWinStateDefault()) yield return Wait.While(() => engine.WinLinesAnimator.IsLeadingIn);
    foreach (var line in engine.WinShow.Lines) {
      AngelLineAnimator.AnimateLine(line._lineNumber, AngelLineCounterComponent.GetPosition(line._symbolType, line._lineNumber));
      AngelLineCounterComponent.CollectLine(line._symbolType, line._lineNumber);
      yield return Wait.Seconds(LineSeconds);
    }
    yield return Wait.Seconds(.1);
    if (engine.IsWin) yield return Wait.While(() => engine.WinShow.IsRunning);
    foreach (var miniWin in plan.MiniWins) yield return AngelJackpotComponent.CollectMiniJackpot(miniWin);
    engine.RefreshTimeScale(isFastMode: false);
    if (plan.Box is { } box) yield return AngelJackpotComponent.CollectJackpot(box);
    if (engine.TotalWin > 0) engine.OnWinAnimEnd.Dispatch();
  }
}
