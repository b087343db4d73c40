using System.Collections;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>
/// The showing of a grid's wins as the player meets it, whoever has counted them: celebrated when great, hurried and ended by presses.
/// </summary>
public sealed class WinShow(MasterEngine engine) {
  private const double HurriedScale = 5;

  /// <summary>Seconds of game time between the second press and the end.</summary>
  private const double SkipDelay = .5;

  private bool canSkip, isSpeededUpActive;
  private Routine? skipCoroutine;

  public bool IsRunning { get; private set; }

  /// <summary>The wins of this spin that are on show, or were last.</summary>
  public List<WinLineVo> Lines { get; internal set; } = [];

  /// <summary>What they pay together. Each spin of a feature counts for itself, or all that follow a great one would seem great.</summary>
  public float Bets { get; private set; }

  /// <summary>The first press hurries the lines, the second ends them; false when there are none.</summary>
  public bool Hurry() {
    if (!IsRunning || Lines.Count == 0) return Skip();
    if (isSpeededUpActive) skipCoroutine ??= engine.Coroutines.StartRoutine(SkipAnim());
    Clock.Scale = HurriedScale;
    // What leads up to a celebration is only hurried.
    isSpeededUpActive = canSkip;
    return true;
  }

  /// <summary>Ends the lines at once; false when there are none.</summary>
  public bool Skip() {
    if (!canSkip) return false;
    engine.WinLinesAnimator.Skip();
    return Lines.Count > 0;
  }

  /// <summary>Leaves the reels and the clock as they are at rest, whether anything was on show or not.</summary>
  public void Stop() {
    End();
    engine.WinLinesAnimator.StopAndClear();
    engine.RefreshTimeScale(isFastMode: false);
  }

  /// <param name="shown">What the win field shows already.</param>
  internal Wait Start(long shown, List<WinLineVo> wins, bool together) {
    if (IsRunning) Stop();
    decimal bets = WinAmount.TotalMultiplier(wins);
    (IsRunning, engine.IsCountingWin, Lines, Bets) = (true, true, wins, (float)bets);
    var popup = engine.IsFeatureSpin
      ? EWinPopup.None : AllDefinitions.Economy.GetWinPopup(engine.Rules.GetType(), (int)Math.Min(bets, int.MaxValue));
    engine.WinLinesAnimator.CalculateWin(shown, wins, popup, () => canSkip = true, End, together);
    return Wait.While(() => IsRunning);
  }

  private void End() {
    IsRunning = canSkip = isSpeededUpActive = false;
    skipCoroutine?.Stop();
    skipCoroutine = null;
  }

  private IEnumerator SkipAnim() {
    yield return Wait.Seconds(SkipDelay);
    Skip();
  }
}
