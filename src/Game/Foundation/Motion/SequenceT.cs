/*
 * Drives one run of loops for TimeControler and, once it completes, spends further updates on a
 * pause before restarting it. SetSettings refills the counters and the run together; Update then
 * takes the same step twice, as a share of a loop for the run and in seconds for the pause.
 */
namespace Morvane.Game.Foundation.Motion;

/// <summary>Repeats a whole run of loops, with a pause of its own between the runs.</summary>
public sealed class SequenceT {
  private readonly BasicT _run = new();
  private int _repeats, _repeatsLeft;
  private float _delay, _delayLeft;

  /// <param name="repeatAnimationSequence">Runs after the first one; -1 repeats for ever.</param>
  public void SetSettings(
    int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence, float delayOnAnimationSequence,
    bool randomFirstTimeDelay, bool randomDelay) {
    (_repeats, _delay) = (repeatAnimationSequence, delayOnAnimationSequence);
    (_repeatsLeft, _delayLeft) = (_repeats, _delay);
    _run.SetSettings(timesAnimate, firstTimeDelay, delayOnAnimation, randomFirstTimeDelay, randomDelay);
  }

  public float Update(float increment, float deltaTime) {
    if (!_run.IsCompleted()) _run.Update(increment, deltaTime);
    else if (_repeatsLeft > 0 || _repeats == -1) AwaitNextRun(deltaTime);
    return _run.GetT();
  }

  /// <summary>
  /// Tests _repeats separately because an endless sequence starts with _repeatsLeft at -1, which is
  /// already below 1.
  /// </summary>
  public bool IsCompleted() => _run.IsCompleted() && _repeatsLeft < 1 && _repeats != -1 && _delayLeft <= 0;

  public bool IsProgressing() => _run.IsProgressing();

  public BasicT GetBasicT() => _run;

  private void AwaitNextRun(float deltaTime) {
    _delayLeft -= deltaTime;
    // The update that ends the pause only restarts the run; progress resumes with the next one,
    // and time beyond the pause is dropped.
    if (_delayLeft > 0) return;
    _repeatsLeft--;
    _delayLeft = _repeatsLeft > 0 || _repeats == -1 ? _delay : 0;
    _run.Reset(resetFirstDelay: false);
  }
}
