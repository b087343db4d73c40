namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>Repeats a whole run of loops, with a pause of its own between the runs.</summary>
public sealed class ProgressIntervalWithSequence {
  private readonly ProgressInTimeInterval _run = new();
  private RunRepeats _repeats, _allRepeats;

  /// <param name="repeatAnimationSequence">Runs after the first one; -1 repeats for ever.</param>
  public void SetSettings(
    int timesAnimate, float delayOnAnimation, float firstTimeDelay, int repeatAnimationSequence, float delayOnAnimationSequence
  ) {
    _run.SetSettings(timesAnimate, firstTimeDelay, delayOnAnimation);
    _repeats = _allRepeats = new(repeatAnimationSequence, delayOnAnimationSequence);
  }

  public void Reset(bool resetFirstDelay) {
    _run.Reset(resetFirstDelay);
    _repeats = _allRepeats;
  }

  public bool IsProgressing() => _run.IsProgressing();

  public float Update(float speed, float deltaTime) {
    if (!_run.IsCompleted()) _run.Update(speed, deltaTime);
    else if (_repeats.Await(deltaTime)) _run.Reset(resetFirstDelay: false);
    return _run.GetT();
  }

  public bool IsCompleted() => _run.IsCompleted() && _repeats.IsOver;

  public void SetT(float time) => _run.SetT(time);

  public void SetFirstTimeDelay(float progress) => _run.SetFirstTimeProgress(progress);
}
