namespace Morvane.Game.Foundation.Motion;

/// <summary>A timed component that can start over.</summary>
public interface IResetTimers {
  void ResetTimers();
}
