using System.Text.Json;
using Morvane.Engine;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Config;

/// <summary>Holds the configuration in force. Read it where a value is needed: a fetched one may replace it at any time.</summary>
public sealed class ServerModel {
  public static ServerModel Instance = new();

  public ServerConfingVO CurrentServerConfig = new();

  public Signal SignalServerConfigChanged { get; } = new();

  /// <summary>The latest configuration has been asked for and answered.</summary>
  public bool ConfigFetched { get; private set; }

  /// <summary>Takes over the latest configuration. Tells whether there was one that could be read.</summary>
  public bool UpdateConfig(string jsonString) {
    bool isRead = InitConfig(jsonString);
    SignalServerConfigChanged.Dispatch();
    ConfigFetched = true;
    return isRead && jsonString != "";
  }

  /// <summary>Takes over a configuration. What it lacks keeps its built-in value; one that can't be read changes nothing.</summary>
  public bool InitConfig(string jsonString) {
    if (jsonString == "") return true;
    try {
      ServerConfingVO config = RecordJson.Read<ServerConfingVO>(jsonString) ?? throw new JsonException("the text holds nothing");
      UseBuiltInLists(config);
      CurrentServerConfig = config;
      return true;
    } catch (JsonException error) {
      Faults.Report(error, "ServerModel InitConfig");
      return false;
    }
  }

  // The tables read these lists by place: a short one would stop the game from starting.
  private static void UseBuiltInLists(ServerConfingVO config) {
    var builtIn = new ServerConfingVO();
    var replaced = new List<string>();
    if (config.AdChestRewards.Count == 0
        || config.AdChestRewards.Exists(chest => IsWrong(chest.Value, builtIn.AdChestRewards[0].Value))) {
      config.AdChestRewards = builtIn.AdChestRewards;
      replaced.Add(nameof(config.AdChestRewards));
    }
    Check(ref config.AdChestMysteryRewards, builtIn.AdChestMysteryRewards, nameof(config.AdChestMysteryRewards));
    Check(ref config.ShopAdRewards, builtIn.ShopAdRewards, nameof(config.ShopAdRewards));
    Check(ref config.ExtraCurrencyAdRewards, builtIn.ExtraCurrencyAdRewards, nameof(config.ExtraCurrencyAdRewards));
    if (replaced.Count > 0)
      Faults.Report(new InvalidDataException($"too short or negative: {string.Join(", ", replaced)}"), "ServerModel InitConfig");

    void Check(ref List<int> list, List<int> builtInList, string name) {
      if (!IsWrong(list, builtInList)) return;
      list = builtInList;
      replaced.Add(name);
    }
  }

  private static bool IsWrong(List<int> list, List<int> builtIn) =>
    list.Count < builtIn.Count || list.Exists(value => value < 0);
}
