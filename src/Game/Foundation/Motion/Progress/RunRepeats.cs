namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>Counts how often a whole run of loops is repeated, with a pause before each time.</summary>
/// <param name="times">Runs after the first one; -1 repeats for ever.</param>
internal struct RunRepeats(int times, float pause) {
  private readonly bool _isEndless = times == -1;
  private readonly float _pause = pause;
  private int _left = times;
  private float _pauseLeft = pause;

  public readonly bool HasPauseLeft => _pauseLeft > 0;

  public readonly bool IsOver => _left < 1 && !_isEndless && _pauseLeft <= 0;

  /// <summary>Lets some seconds pass after a run, and tells whether the next one begins.</summary>
  public bool Await(float seconds) {
    if (_left <= 0 && !_isEndless) return false;
    _pauseLeft -= seconds;
    if (_pauseLeft > 0) return false;
    _left--;
    _pauseLeft = _left > 0 || _isEndless ? _pause : 0;
    return true;
  }
}
