/*
 * Plays the basket bonus as one sequence: the scatters cheer, the start popup is shown, and the
 * pick popup follows, its label being the one the base class gathers the win from.
 */
using System.Collections;
using Morvane.Game.Foundation;

namespace Morvane.Game.Machines.Baskets;

/// <summary>The scarecrow announces the baskets, then the player picks.</summary>
public sealed class RezaRuzezNewFeatureGame : BonusGame {
  public RezaRuzezStartFeaturePopup StartFeaturePopup;
  public RezaRuzezPickBucketPopup PickBucketPopup;

  protected override TextHelper NamedWin => PickBucketPopup.WinCreditText;

  protected override void OnDeinit() {
    StartFeaturePopup.Object.DestroySave();
    PickBucketPopup.Object.DestroySave();
  }

  protected override IEnumerator Process() {
    yield return Cheer(RezaRuzezSymbols.Scatter);
    yield return StartFeaturePopup.Show();
    // Must come before Show, since it deals the fruits and resets the baskets.
    PickBucketPopup.InitBeforeShow(engine, RezaRuzezRules.MultiplierOf(engine.LastPrototype!));
    yield return PickBucketPopup.Show();
  }
}
