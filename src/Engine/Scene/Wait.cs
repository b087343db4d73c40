using Morvane.Engine.Time;

namespace Morvane.Engine.Scene;

/// <summary>What a routine can wait for. Each lasts at least until the next frame.</summary>
public sealed class Wait {
  private readonly double _seconds;
  private readonly Func<bool>? _until;
  private double _end;

  private Wait(double seconds, Func<bool>? until) => (_seconds, _until) = (seconds, until);

  /// <summary>Seconds of game time, which runs faster while the game is hurried.</summary>
  public static Wait Seconds(double seconds) => new(seconds, null);

  public static Wait Until(Func<bool> condition) => new(0, condition);

  public static Wait While(Func<bool> condition) => new(0, () => !condition());

  internal void Start() => _end = Clock.Now + _seconds;

  internal bool IsOver() => _until is null ? Clock.Now >= _end - Clock.Tolerance : _until();
}
