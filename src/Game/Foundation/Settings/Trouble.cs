namespace Morvane.Game.Foundation.Settings;

/// <summary>How a stand-in is told to misbehave, as the service that it stands for might.</summary>
public enum Trouble {
  None,
  Fails,
  Slow,
  /// <summary>It never answers.</summary>
  Silent,
  Nonsense,
}
