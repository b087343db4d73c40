namespace Morvane.Game.Outside.Config;

/// <summary>Gives the latest configuration.</summary>
public interface IConfigSource {
  /// <summary>The JSON of a <see cref="ServerConfingVO"/>; empty when nothing differs from what the game brings along.</summary>
  Task<string> Fetch();
}
