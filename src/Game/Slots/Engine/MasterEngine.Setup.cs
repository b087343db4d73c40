using System.Collections;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Engine.Reels;

namespace Morvane.Game.Slots.Engine;

// What the machine's layout adds to the engine: modules, ways for the reels to run, a welcome.
public sealed partial class MasterEngine {
  private const int WelcomeRuns = 3;
  private const double WelcomeSeconds = .8;

  private bool IsWelcomeDue =>
    welcomePopupPrefab != "" && SlotStatsInfo.OpenGameOnceInSession <= WelcomeRuns
      && ProfileHelper.GetSessionOpens(SlotsDefinition._SlotId) == 1;

  /// <summary>Lets a module take part in the spins, in place of the one of its kind that did.</summary>
  public void Attach(MachineModule module) {
    MachineModule? before = module is Collecting ? collecting : featureGame;
    if (before != null) before.Object.Destroy();
    if (module is Collecting collection) collecting = collection;
    else featureGame = (FeatureGame)module;
    module.Init(this);
  }

  private void InitCollecting() {
    if (collectingPrefab != null) Attach(Layouts.Copy(collectingPrefab, Object));
  }

  private void InitFeatureGame() {
    if (_featureGamePrefab != null) Attach(Layouts.Copy(_featureGamePrefab, Object));
  }

  private void ResizeSpinningSetups() {
    ResizeSetup(SpinningSetup, Cylinders.Count);
    foreach (var variation in SpinningOverride.Variations) ResizeSetup(variation.Setup, Cylinders.Count);
    if (SpinningOverride.Variations.Sum(variation => (decimal)variation.Chance) > 1) Report("ERROR: More than 100% chance in variations");
  }

  /// <summary>A reel of which the layout says nothing runs by default.</summary>
  private void ResizeSetup(SpinningSetup setup, int desiredCount) {
    var reels = setup.CylindersSetup;
    while (reels.Count < desiredCount) reels.Add(new());
    reels.RemoveRange(desiredCount, reels.Count - desiredCount);
    foreach (var reel in reels.Where(reel => reel.speed == 0)) reel.speed = ReelWeight.Speed;
  }

  private IEnumerator Welcome() {
    // The player sees the machine before its welcome covers it.
    yield return Wait.While(() => ScreenHolder.Instance.IsLoading);
    yield return Wait.Seconds(WelcomeSeconds);
    yield return Wait.Until(() => ScreenHolder.Instance.IsFree);
    if (ComponentTypes.Find(welcomePopupPrefab) is { } popup) ScreenHolder.Instance.ShowScreen(popup);
    else Report($"there is no popup '{welcomePopupPrefab}'");
  }
}
