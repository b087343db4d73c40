/*
 * Sends updates to one run of loops until that run completes, then uses them to count down a pause
 * and restart it. SetSettings loads the run and both counters, and TimingWrapper applies any
 * random start through SetT or SetFirstTimeDelay only after it. Update returns the run's progress
 * in either phase.
 */
namespace Morvane.Game.Foundation.Motion;

/// <summary>Repeats a whole run of loops, with a pause of its own between the runs.</summary>
public sealed class ProgressIntervalWithSequence {
  private readonly ProgressInTimeInterval _run = new();
  private int _repeats, _repeatsLeft;
  private float _delay, _delayLeft;

  /// <param name="repeatAnimationSequence">Runs after the first one; -1 repeats for ever.</param>
  public void SetSettings(int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence, float delayOnAnimationSequence) {
    _run.SetSettings(timesAnimate, firstTimeDelay, delayOnAnimation);
    (_repeats, _delay) = (repeatAnimationSequence, delayOnAnimationSequence);
    (_repeatsLeft, _delayLeft) = (_repeats, _delay);
  }

  public float Update(float speed, float deltaTime) {
    if (!_run.IsCompleted()) _run.Update(speed, deltaTime);
    else if (_repeatsLeft > 0 || _repeats == -1) AwaitNextRun(deltaTime);
    return _run.GetT();
  }

  public bool IsCompleted() => _run.IsCompleted() && _repeatsLeft < 1 && _repeats != -1 && _delayLeft <= 0;

  public void SetT(float time) => _run.SetT(time);

  public void SetFirstTimeDelay(float progress) => _run.SetFirstTimeProgress(progress);

  private void AwaitNextRun(float deltaTime) {
    _delayLeft -= deltaTime;
    if (_delayLeft > 0) return;
    _repeatsLeft--;
    // No pause is loaded for the last repeat, so IsCompleted can turn true as soon as that run
    // ends: 2 repeats give three runs with two pauses.
    _delayLeft = _repeatsLeft > 0 || _repeats == -1 ? _delay : 0;
    _run.Reset(resetFirstDelay: false);
  }
}
