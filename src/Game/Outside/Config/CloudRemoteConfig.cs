using Morvane.Engine;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Config;

/// <summary>Brings the configuration into the game: first the one that held in the last run, then the latest.</summary>
public static class CloudRemoteConfig {
  private const string DEFAULT_SERVER_CONFIG_KEY = "server_config";

  public static async Task Load(IConfigSource source) {
    ServerModel model = ServerModel.Instance;
    model.InitConfig(SimpleLocalStorage.Get<string>(DEFAULT_SERVER_CONFIG_KEY) ?? "");
    try {
      string latest = await source.Fetch();
      if (model.UpdateConfig(latest)) SimpleLocalStorage.Set(DEFAULT_SERVER_CONFIG_KEY, latest);
    } catch (Exception error) {
      Faults.Report(error, nameof(CloudRemoteConfig));
    }
  }
}
