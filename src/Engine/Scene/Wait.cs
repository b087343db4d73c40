using Morvane.Engine.Time;

namespace Morvane.Engine.Scene;

/// <summary>What a routine can wait for. Each lasts at least until the next frame.</summary>
public sealed class Wait {
  private readonly double _seconds;
  private readonly bool _real;
  private readonly Func<bool>? _until;
  private double _end;

  private Wait(double seconds, bool real, Func<bool>? until) => (_seconds, _real, _until) = (seconds, real, until);

  /// <summary>Seconds of game time, which runs faster while the game is hurried.</summary>
  public static Wait Seconds(double seconds) => new(seconds, false, null);

  public static Wait RealSeconds(double seconds) => new(seconds, true, null);

  public static Wait Until(Func<bool> condition) => new(0, false, condition);

  public static Wait While(Func<bool> condition) => new(0, false, () => !condition());

  private double Now => _real ? Clock.UnscaledNow : Clock.Now;

  internal void Start() => _end = Now + _seconds;

  internal bool IsOver() => _until is null ? Now >= _end - 1e-9 : _until();
}
