namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>
/// A progress from 0 to 1 that repeats, with a wait before the first loop and a pause after each.
/// Unlike <see cref="BasicT"/> the run ends only after its last pause.
/// </summary>
public sealed class ProgressInTimeInterval {
  private int _times = -1, _timesLeft = -1;
  private float _delay, _delayLeft, _firstDelay, _firstDelayLeft;
  private float _progress;
  private bool _completed;

  /// <summary>Called when a loop is followed by another.</summary>
  public Action? _callBackCurrentTimeCompleted;

  /// <param name="times">Loops; a negative number repeats for ever.</param>
  public void SetSettings(int times, float firstTimeDelay, float delayTime) {
    (_times, _firstDelay, _delay) = (times, firstTimeDelay, delayTime);
    Reset(resetFirstDelay: true);
  }

  public void Reset(bool resetFirstDelay) {
    if (resetFirstDelay) _firstDelayLeft = _firstDelay;
    _timesLeft = _times;
    _delayLeft = _delay;
    _progress = 0;
    _completed = false;
  }

  /// <param name="speed">The progress to add, normally the elapsed time divided by the duration of a loop.</param>
  public float Update(float speed, float deltaTime) {
    if (_completed || _times == 0) {
      _completed = true;
      return GetT();
    }
    _firstDelayLeft -= deltaTime;
    if (_firstDelayLeft > 0) return GetT();
    if (_progress > 1) PassLoopEnd(deltaTime);
    _progress += speed;
    return GetT();
  }

  public float GetT() => Math.Min(_progress, 1);

  public bool IsProgressing() => _progress is > 0 and < 1;

  public bool IsCompleted() => _completed;

  /// <summary>Goes on from a place within the loop.</summary>
  public void SetT(float t) => (_progress, _completed) = (t, false);

  /// <summary>Goes on as if a share of the first wait had passed already.</summary>
  public void SetFirstTimeProgress(float time) => (_firstDelayLeft, _completed) = ((1 - time) * _firstDelay, false);

  private void PassLoopEnd(float deltaTime) {
    _delayLeft -= deltaTime;
    if (_delayLeft > 0) return;
    if (_timesLeft is >= 2 or < 0) {
      _progress = 0;
      _timesLeft--;
      _delayLeft = _delay;
      _callBackCurrentTimeCompleted?.Invoke();
    } else {
      _completed = true;
      _progress = 1;
    }
  }
}
