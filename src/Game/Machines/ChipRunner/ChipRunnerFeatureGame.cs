/*
 * Process runs the feature as a coroutine: it starts the lights, waits two seconds, fills the
 * wheel popup, and stays in its Show before it puts the lights out.
 */
using System.Collections;
using Morvane.Game.Foundation;

namespace Morvane.Game.Machines.ChipRunner;

/// <summary>Lights run over the lines, then the wheel comes.</summary>
public sealed class ChipRunnerFeatureGame : BonusGame {
  private const double LightsSeconds = 2;

  public ChipRunnerLineSelector _ChipRunnerLineSelector;
  public ChipRunnerNewFeatureGamePopup ChipRunnerPopup;

  protected override TextHelper NamedWin => ChipRunnerPopup.WinText;

  protected override void OnInit() {
    base.OnInit();
    ChipRunnerPopup.Object.MoveToLast();
  }

  protected override void OnDeinit() => ChipRunnerPopup.Object.DestroySave();

  protected override IEnumerator Process() {
    _ChipRunnerLineSelector.ShowAnimation();
    yield return Wait.Seconds(LightsSeconds);
    // Must precede Show, since it hands the popup the engine from which the bet and the win are
    // read.
    ChipRunnerPopup.SetupBeforeShow(engine);
    yield return ChipRunnerPopup.Show();
    _ChipRunnerLineSelector.Finish();
  }
}
