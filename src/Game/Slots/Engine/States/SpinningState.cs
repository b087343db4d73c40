using Morvane.Game.Slots.Engine.Reels;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>The reels run until the last of them has come to its result.</summary>
public sealed class SpinningState : SlotState {
  private readonly ReelPlanner planner;

  public SpinningState(MasterEngine engine) : base(engine) {
    planner = new(engine);
    for (int reel = 0; reel < engine.Cylinders.Count; reel++) engine.Cylinders[reel].Init(engine, this, reel, OnCylinderSpinComplete);
    engine.Cylinders[0].CylinderItems[0].LoadPictures();
    planner.ShowLosingGrid();
  }

  /// <summary>Some symbol fills several cells; then the strips can't be cut short.</summary>
  public bool IsAnySymbolStackable => planner.IsAnySymbolStackable;

  protected override void OnEnter() {
    engine.StoppedReels = 0;
    planner.PlanSpin(engine.LastPrototype!);
    for (int reel = 0; reel < engine.Cylinders.Count; reel++) engine.Cylinders[reel].Rotate(planner.SpinningSetup[reel].Speed);
    engine.IsSpinning = true;
  }

  protected override void OnUpdate() => IsFinished = engine.Cylinders.TrueForAll(static cylinder => cylinder.IsAtRest);

  protected override void OnExit() => engine.IsSpinning = false;

  protected override bool OnSpinPressed() {
    if (engine.StoppedReels == engine.Cylinders.Count) {
      // All is seen, and they only swing a little.
      engine.RefreshTimeScale(isFastMode: true);
      return false;
    }
    bool isHurried = false;
    foreach (var cylinder in engine.Cylinders) isHurried |= cylinder.Stop(planner.SpinningSetup.SkipType);
    if (isHurried) SoundModelNew.Instance.Play(AudioConstants.Reel_hurry);
    return true;
  }

  private void OnCylinderSpinComplete(DefaultCylinder cylinder) {
    engine.StoppedReels++;
    engine.OnCylinderStop.Dispatch(engine.StoppedReels == engine.Cylinders.Count);
  }
}
