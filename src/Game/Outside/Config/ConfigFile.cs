namespace Morvane.Game.Outside.Config;

/// <summary>A file that may be there or not; without it, the one that is shipped with the game, if there is one.</summary>
public sealed class ConfigFile(string path) : StandIn("Config"), IConfigSource {
  public async Task<string> Fetch() {
    await Reach();
    string? file = new[] { path, ContentFolder.Path("server_config.json") }.FirstOrDefault(File.Exists);
    return TalksNonsense ? "<html>" : file is null ? "" : await Background.Run(() => File.ReadAllText(file));
  }
}
