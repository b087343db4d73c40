using Morvane.Engine.Time;

namespace Morvane.Game.Outside.Config;

/// <summary>Gives the latest configuration.</summary>
public interface IConfigSource {
  /// <summary>The JSON of a <see cref="ServerConfingVO"/>; empty when nothing differs from what the game brings along.</summary>
  Task<string> Fetch();
}

/// <summary>A file that may be there or not.</summary>
public sealed class ConfigFile(string path) : IConfigSource {
  public Task<string> Fetch() => Background.Run(() => File.Exists(path) ? File.ReadAllText(path) : "");
}
