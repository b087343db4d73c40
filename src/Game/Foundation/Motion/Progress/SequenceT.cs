/*
 * Update drives a BasicT until its loops are done, then lets RunRepeats count down the pause and
 * restarts the BasicT when that says so. A repeat count of 2 therefore gives three runs.
 */
namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>Repeats a whole run of loops, with a pause of its own between the runs.</summary>
public sealed class SequenceT {
  private readonly BasicT _run = new();
  private RunRepeats _repeats, _allRepeats;

  /// <param name="repeatAnimationSequence">Runs after the first one; -1 repeats for ever.</param>
  public void SetSettings(
    int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence, float delayOnAnimationSequence,
    bool randomFirstTimeDelay, bool randomDelay) {
    // RunRepeats is a struct, so _allRepeats stays an untouched copy from which Reset restores the
    // count and the pause.
    _repeats = _allRepeats = new(repeatAnimationSequence, delayOnAnimationSequence);
    _run.SetSettings(timesAnimate, firstTimeDelay, delayOnAnimation, randomFirstTimeDelay, randomDelay);
  }

  /// <summary>
  /// The call that restarts a run returns 0, and the next one moves it. Restarted runs skip the
  /// first wait and any random start.
  /// </summary>
  public float Update(float increment, float deltaTime) {
    if (!_run.IsCompleted()) _run.Update(increment, deltaTime);
    else if (_repeats.Await(deltaTime)) _run.Reset(resetFirstDelay: false);
    return _run.GetT();
  }

  public void Reset(bool resetFirstDelay) {
    _run.Reset(resetFirstDelay);
    _repeats = _allRepeats;
  }

  public float GetT() => _run.GetT();

  public bool WaitingForSequenceDalay() => _repeats.HasPauseLeft;

  /// <summary>
  /// Between runs the BasicT is completed too, so the repeats must be used up as well.
  /// </summary>
  public bool IsCompleted() => _run.IsCompleted() && _repeats.IsOver;

  public bool IsProgressing() => _run.IsProgressing();

  public BasicT GetBasicT() => _run;
}
