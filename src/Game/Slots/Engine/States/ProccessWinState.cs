using System.Collections;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Data;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>Counts what the grid pays and shows it line by line.</summary>
public sealed class ProccessWinState(MasterEngine engine) : SlotState(engine) {
  private const double HurriedScale = 5;
  private const float DoublingSeconds = .4f;

  /// <summary>Seconds of game time between the second press and the end.</summary>
  private const double SkipDelay = .5;

  private readonly List<WinLineVo> winLines = [];
  private bool canSkip, isSpeededUpActive;
  private Routine? skipCoroutine;

  protected override void OnEnter() {
    if (!engine.CanProccessWinState) {
      IsFinished = true;
      return;
    }
    canSkip = false;
    engine.IsCountingWin = true;
    engine.CountWin(winLines);
    decimal multiplier = WinAmount.TotalMultiplier(winLines);
    engine.TotalWinMultiplier += (float)multiplier;
    var popup = engine.IsFeatureSpin ? EWinPopup.None : AllDefinitions.Economy.GetWinPopup((int)Math.Min(multiplier, int.MaxValue));
    engine.WinLinesAnimator.CalculateWin(engine.CurrentWin, winLines, popup, () => canSkip = true, OnShown);
    engine.CurrentWin += WinAmount.Coins(engine.Bet, winLines);
    engine.TotalWin = engine.CurrentWin;
    engine.IsWin = engine.TotalWin > 0;
  }

  protected override void OnExit() {
    Clock.Scale = 1;
    isSpeededUpActive = false;
    skipCoroutine?.Stop();
    skipCoroutine = null;
    engine.WinLinesAnimator.StopAndClear();
    // It may be more than the lines: a video doubles a great win.
    engine.ListaBot.RefreshWin(true, DoublingSeconds);
  }

  /// <summary>The first press hurries the lines, the second ends them.</summary>
  protected override void OnSpinPressed() {
    if (CheckDisableAutoSpin() || !canSkip || skipCoroutine is not null) return;
    if (isSpeededUpActive) skipCoroutine = engine.Coroutines.StartRoutine(SkipAnim());
    Clock.Scale = HurriedScale;
    isSpeededUpActive = true;
  }

  private IEnumerator SkipAnim() {
    yield return Wait.Seconds(SkipDelay);
    engine.WinLinesAnimator.Skip();
  }

  private void OnShown() {
    IsFinished = true;
    if (engine.TotalWin >= 1) engine.OnWinAnimEnd.Dispatch();
  }
}
