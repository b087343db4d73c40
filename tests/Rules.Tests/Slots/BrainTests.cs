/*
 * Tests two ways in which a player's state steers the draws: a losing phase for the rich, and wins
 * or features granted at a set point within a level. The losing phase is remembered in the player,
 * so the calls in its test build on one another and their order matters. SlotIntroduction goes by
 * the experience that a spin adds, and remembers that a level has had its win.
 */
using Morvane.Game.App.Profile;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class BrainTests {
  [Fact]
  public void Rich_players_lose_more_often_until_the_coins_are_nearly_gone() {
    const int level = 40;
    long maxBet = ProfileHelper.GetMaxBetByPlayerLevel(level, "default");
    var player = new UserProfileVo();

    // The phase begins at 50 of the highest bets and lasts down to 5; between the two the answer
    // depends on what came before.
    Assert.False(IsLoose(50 * maxBet - 1));
    Assert.True(IsLoose(50 * maxBet));
    Assert.True(IsLoose(5 * maxBet));
    Assert.False(IsLoose(5 * maxBet - 1));
    Assert.False(IsLoose(49 * maxBet));

    // A purchase ends it too, and nobody up to level 30 knows it.
    Assert.True(IsLoose(50 * maxBet));
    player.SpinsAfterPurchaseCounter = 1;
    Assert.False(IsLoose(50 * maxBet));
    player.SpinsAfterPurchaseCounter = 0;
    // Six bets lie within the range that would keep a phase going, but the purchase has ended it.
    Assert.False(IsLoose(6 * maxBet));
    Assert.False(IsLoose(50 * maxBet, 30));
    Assert.True(IsLoose(50 * maxBet, 31));

    // Without figures the player's own count. The jackpot machine never takes back.
    player = new() { PlayerLevel = level, SoftCurrency = 50 * maxBet };
    Assert.True(BrainScript.IsRecomendingLooseBrain("Sizzling", player: player));
    Assert.False(BrainScript.IsRecomendingLooseBrain("SizzlingJackpotNew", player: player));

    bool IsLoose(long credit, int atLevel = level) {
      bool isLoose = BrainScript.IsRecomendingLooseBrain("Sizzling", atLevel, credit, player);
      Assert.Equal(isLoose, player.LooseBrainActive);
      return isLoose;
    }
  }

  [Theory]
  [InlineData(3, 16)]    // 15 is wished: of 12 and 16 the latter is nearer
  [InlineData(7, 32)]    // 30 is wished: of 28 and 32 the higher
  [InlineData(150, 32)]
  public void Some_levels_bring_one_great_win_each(int level, float expected) {
    new WinPrototypes().InitWinData("Sizzling");
    var introduction = new SlotIntroduction();
    // The win falls due halfway through the level: 499 more leaves the player one short of it, 500
    // gets there.
    long half = ProfileHelper.GetExperienceNeedForNextLevel(level) / 2;
    var player = new UserProfileVo { PlayerLevel = level, ExperienceCurrentLevel = half - 500 };

    Assert.Null(introduction.GetPrototype(499, "Sizzling", player));
    Assert.Equal(expected, introduction.GetPrototype(500, "Sizzling", player)!.BetWinMultiplier);
    Assert.Null(introduction.GetPrototype(500, "Sizzling", player));
    player.PlayerLevel = 4;
    // Level 4 has no such win. Half of the largest long leaves room to add the experience to it.
    Assert.Null(introduction.GetPrototype(long.MaxValue / 2, "Sizzling", player));
  }

  [Theory]
  [InlineData("Sizzling", 100)]
  [InlineData("Multiplay81", 60)]
  [InlineData("Vampire", 0)]
  [InlineData("Books", null)]
  public void A_level_can_start_the_feature_or_bring_what_stands_for_it(string machine, int? win) {
    new WinPrototypes().InitWinData(machine);
    // The indexer in the initializer sets the entry for level 4 and keeps the others.
    var introduction = new SlotIntroduction { FEATURE_GAME_LEVEL_EXPERIENCE_LIST = { [4] = 100 } };
    var grid = introduction.GetPrototype(100, machine, new() { PlayerLevel = 4 })!;
    if (win is null) Assert.True(WinPrototypes.Instance.SlotsData[machine].IsStartingPrototype(grid));
    else Assert.Equal((float)win, grid.BetWinMultiplier);
  }
}
