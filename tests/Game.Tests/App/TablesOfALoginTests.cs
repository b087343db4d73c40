using Morvane.Game.Data;
using static Morvane.Game.Data.LevelProgressIntervalVo;

namespace Morvane.Tests.Game.App;

public sealed class TablesOfALoginTests {
  [Fact]
  public void A_variant_replaces_a_table_and_an_empty_one_stops_nothing() {
    using var game = new StartedGame().ToMenu();
    AllDefinitions.OverrideConfigsForGroup(1);
    Assert.Equal(2, Assert.IsType<AdvertisementsA>(AllDefinitions.Advertisements).LEVEL_UP_DOUBLE);

    AllDefinitions.Economy = new Bare().Init();
    Assert.Equal((50, 0), (ProfileHelper.GetLastUsedBet("default"), ProfileHelper.GetLevelUpRewardByPlayerLevel(7)));
    Assert.EndsWith("/ error: no interval definition7", Assert.Single(game.Reports));
  }

  [Fact]
  public void A_list_is_made_once_unless_that_is_insisted_on() {
    var economy = new Economy();
    var first = economy.GetShopProgressIntervals();
    Assert.Same(first, economy.GetShopProgressIntervals());
    Assert.NotSame(first, economy.GetShopProgressIntervals(forceRegen: true));
  }

  [Fact]
  public void A_first_row_with_steps_counts_whole_for_the_rows_after_it() {
    LevelProgressIntervalVo[] table = [new(5, 2, 5), new(15, 4, 1)];
    Assert.Equal([0, 10, 11, 12, 12], new[] { 5, 6, 10, 15, 99 }.Select(level => GetIntervalValueByPlayerLevel(level, table)));
    Assert.Equal((-1, -1, -1), (GetIntervalIndexByPlayerLevel(16, table), GetSegmentsCountByIntervalIndexFromIntervalList(2, table),
      GetStepIncreaseLimitByIntervalIndex(2, table)));
  }

  private sealed class Bare : Economy {
    public override IReadOnlyList<BetsConfigVo> GetBetsConfigList(string slotDefinitionId, bool forceRegen = false) => [];

    public override IReadOnlyList<LevelProgressIntervalVo> GetIncomeLevelUpProgressIntervals(bool forceRegen = false) => [];
  }
}
