using Morvane.Game.Foundation.Storage;
using Morvane.Game.Services.Analytics;
using static Morvane.Game.Foundation.Settings.SettingsConstats;

namespace Morvane.Game.Outside.Config;

/// <summary>Brings the configuration into the game: first the one that held in the last run, then the latest.</summary>
public sealed class CloudRemoteConfig(IConfigSource source) {
  public void InitializeRemoteConfig() {
    ServerModel.Instance.InitConfig(SimpleLocalStorage.Get<string>(DEFAULT_SERVER_CONFIG_KEY) ?? "");
    FetchData();
  }

  private async void FetchData() {
    string latest;
    try {
      latest = await source.Fetch();
    } catch (Exception error) {
      string how = error is OperationCanceledException ? "IsCanceled" : "IsFaulted";
      AnalyticsWrapper.TrackException($"{nameof(CloudRemoteConfig)}/{nameof(FetchData)}/FetchComplete task.{how} error: {error.Message}");
      return;
    }
    if (ServerModel.Instance.UpdateConfig(latest)) SimpleLocalStorage.Set(DEFAULT_SERVER_CONFIG_KEY, latest);
  }
}
