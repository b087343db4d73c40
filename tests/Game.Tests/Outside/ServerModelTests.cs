/*
 * Checks how a configuration from the server is laid over the built-in one and what becomes of it
 * when the text is damaged. InitConfig and UpdateConfig feed texts to the shared
 * ServerModel.Instance, and a new Economy then shows the rewards that result. Errors are gathered
 * through Faults.Sink.
 */
using Morvane.Engine;
using Morvane.Game.Data;
using Morvane.Game.Outside.Config;

namespace Morvane.Tests.Game.Outside;

public class ServerModelTests : IDisposable {
  private readonly List<string> _reports = [];

  /// <summary>
  /// Instance and Sink are static, so each test starts with a fresh model and its own list, and
  /// Dispose leaves nothing behind for the next.
  /// </summary>
  public ServerModelTests() {
    ServerModel.Instance = new();
    Faults.Sink = (error, where) => _reports.Add($"{where} {error.Message}");
  }

  public void Dispose() {
    ServerModel.Instance = new();
    Faults.Sink = null;
  }

  /// <summary>
  /// An empty text counts as no configuration and isn't reported. The others give one report per
  /// text, not per mistake: the fifth row has three bad members and still expects 1.
  /// </summary>
  [Theory]
  [InlineData("", 0)]
  [InlineData("null", 1)]
  [InlineData("{\"BannerEnab", 1)]
  [InlineData("""{"ShopAdRewards":"many"}""", 1)]
  [InlineData("""{"ShopAdRewards":[1,2,3],"AdChestMysteryRewards":null,"ExtraCurrencyAdRewards":[300,-1,400,600,1000,1500,2000,2700,3500,4200,5000]}""", 1)]
  [InlineData("""{"AdChestRewards":[{"Value":[1]},null,{},{},{}]}""", 1)]
  public void A_damaged_configuration_leaves_the_built_in_rewards_and_is_reported_once(string text, int reports) {
    string builtIn = Rewards();
    ServerModel.Instance.InitConfig(text);
    Assert.Equal(builtIn, Rewards());
    Assert.Equal(reports, _reports.Count);
  }

  [Fact]
  public void A_fetched_value_counts_and_the_others_stay() {
    ServerModel.Instance.InitConfig("""{"BannerEnabled":false,"ShopAdRewards":[7,0,0,0,0,0,0,0,0,0]}""");
    ServerConfingVO config = ServerModel.Instance.CurrentServerConfig;
    Assert.Equal((false, 12, 120), (config.BannerEnabled, config.Version, config.AdCoinsShopTimer));
    // The 7 of the text comes out as 700, a hundred times as much. The version and the timer above
    // aren't in the text and keep their built-in values.
    Assert.Equal(700, LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(1, new Economy().ShopAdBonusRewards));
    Assert.Empty(_reports);
  }

  [Fact]
  public void Two_chests_are_enough_and_listeners_hear_of_every_fetch() {
    int told = 0;
    ServerModel.Instance.SignalServerConfigChanged.Add(() => told++);
    ServerModel.Instance.UpdateConfig("""{"AdChestRewards":[{"Value":[1,0,0,0,0,0,0,0,0,0]},{"Value":[2,0,0,0,0,0,0,0,0,0]}]}""");
    // Listeners are told even of a text that can't be read, hence 2, but it doesn't undo the last
    // good one: chest level 4 still gets the second chest, whose 2 makes 200.
    ServerModel.Instance.UpdateConfig("nonsense");
    Assert.Equal((200, 2, true), (new Economy().ChestRewards(chestLevel: 4)[0].StepIncrease, told, ServerModel.Instance.ConfigFetched));
  }

  /// <summary>
  /// Puts the steps of all tables into one text, so that a single comparison finds a change in any
  /// of them. Levels 0, 4 and 5 stand for the chests.
  /// </summary>
  private static string Rewards() {
    var economy = new Economy();
    var tables = new[] { economy.ChestMysteryRewards, economy.ShopAdBonusRewards, economy.ChestRewards(chestLevel: 0),
      economy.ChestRewards(4), economy.ChestRewards(5) };
    return string.Join(' ', tables.SelectMany(table => table).Select(row => row.StepIncrease))
      + string.Join(' ', economy.ExtraCurrencyAdRewards.Select(row => row.Value));
  }
}
