/*
 * Update is called once a frame and takes one step: it uses up the first wait, closes a loop that
 * has run past 1, starts the next when its pause is over, and then adds the increment. Flags keep
 * each start and end from being told twice. GetT hides the overshoot, so callers see 1 during a
 * pause.
 */
namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>One run of loops: a progress from 0 to 1 that repeats, and tells of each start and end.</summary>
public sealed class BasicT {
  public enum ActionTypes { FirstTimeDelayStart, ProgressStart, ProcessEnd, ProgressCompleted }

  public Action<ActionTypes>? Action;

  private int _loops = -1, _loopsLeft = -1;
  private float _delay, _delayLeft, _firstDelay, _firstDelayLeft;
  private float _progress, _start;
  private bool _startTold, _endTold, _completed;

  /// <param name="randomFirstTimeDelay">Shortens the first wait at random.</param>
  /// <param name="randomDelay">Starts at a random place within the first loop.</param>
  public void SetSettings(int loops, float firstTimeDelay, float delayTime, bool randomFirstTimeDelay, bool randomDelay) {
    (_loops, _firstDelay, _delay) = (loops, firstTimeDelay, delayTime);
    // Must come before the random values, which it would overwrite.
    Reset(resetFirstDelay: true);
    if (randomFirstTimeDelay) _firstDelayLeft = (1 - Randomizer.Value()) * firstTimeDelay;
    // Both fields get the same value, as their equality is what lets ProgressStart be told; later
    // loops start from 0.
    if (randomDelay) _progress = _start = Randomizer.Value();
  }

  public void Reset(bool resetFirstDelay) {
    if (resetFirstDelay) _firstDelayLeft = _firstDelay;
    (_loopsLeft, _delayLeft) = (_loops, _delay);
    (_progress, _start) = (0, 0);
    (_startTold, _endTold, _completed) = (false, false, false);
  }

  public float Update(float increment, float deltaTime) {
    if (_completed || _loops == 0) {
      _completed = true;
      return GetT();
    }
    if (_firstDelayLeft != 0 && _firstDelayLeft == _firstDelay) Action?.Invoke(ActionTypes.FirstTimeDelayStart);
    _firstDelayLeft -= deltaTime;
    if (_firstDelayLeft > 0) return GetT();

    // An end is noticed one call late: with increments of .4 and no pause, the calls return .4,
    // .8, 1, and the fourth tells the end, starts the next loop and returns .4.
    if (_progress > 1) {
      _delayLeft -= deltaTime;
      if (!_endTold) EndLoop();
      if (_delayLeft <= 0 && _loopsLeft is >= 2 or < 0) StartNextLoop();
    }
    if (!_startTold && _progress == _start) {
      _startTold = true;
      Action?.Invoke(ActionTypes.ProgressStart);
    }
    _progress += increment;
    return GetT();
  }

  public float GetT() => Math.Min(_progress, 1);

  public bool IsProgressing() => _startTold && _progress != _start;

  public bool IsCompleted() => _completed;

  private void EndLoop() {
    (_endTold, _startTold, _progress) = (true, false, 1);
    // Listeners of ProcessEnd still see IsCompleted as false in the last loop; those of
    // ProgressCompleted see it as true.
    Action?.Invoke(ActionTypes.ProcessEnd);
    if (_loopsLeft != 1) return;
    _completed = true;
    Action?.Invoke(ActionTypes.ProgressCompleted);
  }

  private void StartNextLoop() {
    (_progress, _start, _endTold) = (0, 0, false);
    // An endless run starts at a negative count and only moves further from 0.
    _loopsLeft--;
    _delayLeft = _delay;
  }
}
