/*
 * Shows what the rules have already decided about collecting. SolveCylinderSetup puts the wreath
 * on the planned symbol and on some decoys in the setup of the reels. On entry, Process flies the
 * planned symbol to its bar and pays out a full bar; if the plan holds a jackpot, it then
 * dispatches OnCollectingEnd, without which AphroditeFeatureGame doesn't begin. A change of the
 * bet sets the lamps and the prizes of the bars anew.
 */
using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Effects;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>Shows which reels collect, lets each wreathed symbol fly to its bar, and pays a bar that is full.</summary>
public sealed class AphroditeCollecting : Collecting {
  private const double BeforeFlight = .5;

  public AphroditeJackpotPopup jackpotPopup;
  public List<CollectableItem> CollectableItems = [];

  /// <summary>One for each reel, lit while the bet opens it.</summary>
  public List<SceneObject> collectingCylinderIndicator = [];

  private AphroditeRules Rules => (AphroditeRules)engine.Rules;
  private int Target => Rules.DataInfo.NumberOfCollectsPerItem;

  public override void Redraw() => RefreshTopBar();

  /// <summary>Wreaths also rush past, and land on closed reels to show what a higher bet would bring. Those are never collected.</summary>
  public override CylinderSetup[] SolveCylinderSetup(CylinderSetup[] cylindersSetup) {
    if (engine.IsFeatureSpin || !engine.IsSpinUnderWay) return cylindersSetup;
    float chance = Rules.DataInfo.ChanceToDisplayPerCylinder;
    int open = Rules.OpenReels(engine.SpinBet);
    // A planned drop rules out the decoy on a closed reel in the same spin.
    if (engine.Plan is AphroditePlan { Drop: { } drop }) {
      Wreathe(cylindersSetup[drop.CylinderIndex].FinalItems[drop.DesiredIndexInCylinder]);
    } else if (Randomizer.Value() < chance * (cylindersSetup.Length - open)) {
      // Only reels from the index open upwards are closed. With five reels and two open, the
      // chance is three times that of one reel; with all five open it is zero.
      Wreathe(Randomizer.RandomFromList(cylindersSetup[Randomizer.Range(open, cylindersSetup.Length)].FinalItems));
    }
    foreach (var reel in cylindersSetup) {
      if (reel.RotateItems.Count == 0 || Randomizer.Value() > chance) continue;
      Wreathe(Randomizer.RandomFromList(reel.RotateItems));
      if (Randomizer.Value() <= chance) Wreathe(reel.LastItem!);
    }
    return cylindersSetup;

    static void Wreathe(CylinderItemSetting item) => item.ModuleType = ModuleType.Collecting;
  }

  protected override void OnInit() {
    OnBetChanged();
    engine.OnBetChanged.Add(OnBetChanged);
    RefreshTopBar();
  }

  protected override void OnEnter() {
    if (!engine.IsFeatureSpin && engine.Plan is AphroditePlan plan) Hold(Process(plan));
    else CanContinue = true;
  }

  protected override bool OnSpinPressed() {
    engine.RefreshTimeScale(isFastMode: true);
    return true;
  }

  protected override void OnDeinit() {
    if (jackpotPopup != null) jackpotPopup.Object.Destroy();
  }

  /// <summary>Each bar lacks one symbol.</summary>
  [PlayStep("bars")]
  private static void FillBars() {
    AutomaticTest.OpenRules<AphroditeRules>().SetAllSymbolsRemainOneToCollect();
    Ledger.Keep();
    MasterEngine.Ins.collecting!.Redraw();
  }

  private void OnBetChanged() {
    int open = Rules.OpenReels(engine.Bet);
    // Reels count from zero: with two open, reels 0 and 1 are lit.
    foreach (var (reel, lamp) in collectingCylinderIndicator.Index()) Lingering.Switch(lamp, on: reel < open);
    foreach (var row in Rules.DataInfo.SymbolDropChance) {
      var bar = BarOf(row.SymbolType);
      if (bar != null) bar.SetPrize(AphroditeRules.BarPrize(row.BetMultiplierSymbolCollected, engine.Bet));
    }
  }

  private void RefreshTopBar() {
    foreach (var bar in CollectableItems) {
      // A symbol that has not been collected yet has no saved item, so a fresh one stands in for
      // it.
      var item = Rules.Progress(bar.SymbolType) ?? new();
      bar.SetProgress(Share(item.CurrentCount), item.Completed);
    }
  }

  /// <summary>
  /// A count above the target still shows a full bar, and a target of zero is divided by as one. 3
  /// of 10 gives 0.3.
  /// </summary>
  private float Share(int count) => Math.Min(1, (float)count / Math.Max(Target, 1));

  private CollectableItem? BarOf(int symbolType) => CollectableItems.Find(bar => bar.SymbolType == symbolType);

  private IEnumerator Process(AphroditePlan plan) {
    if (plan.Drop is { } drop) {
      var bar = BarOf(drop.SymbolType);
      var item = engine.GetValecItemScript(new(drop.CylinderIndex, drop.DesiredIndexInCylinder));
      SoundModelNew.Instance.Play("goddess_wreath");
      yield return Wait.Seconds(BeforeFlight);
      item.SetType(item.Type, ModuleType.Non);
      // Takes the count from the plan, because the rules have already set the saved one back to
      // zero if the bar is full.
      if (bar != null) yield return bar.AnimateFill(item.Object.Position, Share(plan.Count));
      // Ends the fast mode that a press may have set in OnSpinPressed, before the popup opens.
      engine.RefreshTimeScale(isFastMode: false);
      if (plan.BarPrize is { } prize) {
        yield return jackpotPopup.Pay(prize, engine.CylinderPrefab.GetDefaultSprite(drop.SymbolType));
        if (bar != null) bar.SetProgress(0, alreadyFinished: true);
      }
    }
    // Comes after the bar has been paid, so that the free spins don't open over its popup.
    if (plan.Jackpot is not null) OnCollectingCompleted();
  }

  private void OnCollectingCompleted() {
    // The rules cleared the completed marks when they planned the free spins; the bars show it
    // only now, after the last flight.
    RefreshTopBar();
    engine.OnCollectingEnd.Dispatch();
  }
}
