namespace Morvane.Game.Tournaments;

/// <summary>
/// The lock of a tournament. A plain one would go straight back to the worker after each step, and keep the game waiting for a whole
/// run; at this one the worker lets whoever waits go first.
/// </summary>
public sealed class StepGate {
  private readonly Lock _lock = new();
  private int _waiting;

  public Lock.Scope Hold() {
    Interlocked.Increment(ref _waiting);
    var held = _lock.EnterScope();
    Interlocked.Decrement(ref _waiting);
    return held;
  }

  /// <summary>For the worker.</summary>
  public Lock.Scope HoldAfterOthers() {
    for (var patience = new SpinWait(); Volatile.Read(ref _waiting) > 0;) patience.SpinOnce(sleep1Threshold: -1);
    return _lock.EnterScope();
  }
}
