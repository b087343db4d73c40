namespace Morvane.Game.Foundation.Timing;

/// <summary>Knows what time it is, whatever the PC's owner sets.</summary>
public interface ITimeSource {
  /// <summary>UTC, or null when there is no answer: then the game counts as offline.</summary>
  Task<DateTime?> Ask();
}
