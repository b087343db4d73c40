/*
 * Pins the level arithmetic of ProfileHelper, experience and bets alike, at the points where its
 * rules change.
 */
using Morvane.Game.App.Profile;

namespace Morvane.Tests.Rules.App;

public class LevelTests {
  [Fact]
  public void Experience_leads_through_as_many_levels_as_it_covers() {
    long five = ProfileHelper.GetExperienceNeedForNextLevel(5), six = ProfileHelper.GetExperienceNeedForNextLevel(6);
    long rewards = ProfileHelper.GetLevelUpRewardByPlayerLevel(6) + ProfileHelper.GetLevelUpRewardByPlayerLevel(7);
    // One point short of the need of level 5 gains no level, pays no reward and uses up nothing.
    Assert.Equal(new(0, 5, 0, 0), ProfileHelper.GetExperienceInfo(5, five - 1));
    // Starting at 5, the sum pays for levels 5 and 6 and leaves one point: two levels gained,
    // level 7 reached, with the rewards of 6 and 7 added up.
    Assert.Equal(new(2, 7, rewards, five + six), ProfileHelper.GetExperienceInfo(5, five + six + 1));

    // Beyond the first thirty levels a curve takes over; after level 1000 it stays flat.
    Assert.Equal(2_000_000_000, ProfileHelper.GetExperienceNeedForNextLevel(100));
    Assert.InRange(ProfileHelper.GetExperienceNeedForNextLevel(1001), 999_999_000_000, 1_000_000_000_000);
  }

  [Fact]
  public void A_level_opens_its_part_of_the_bets() {
    Assert.Equal([5_000, 10_000], ProfileHelper.GetAcutalBetListWithoutSuperBet(2, "default"));
    Assert.Equal(5_000, ProfileHelper.GetMaxBetByPlayerLevel(0, "default"));
    Assert.Equal(1_000_000_000_000, ProfileHelper.GetMaxBetByPlayerLevel(2000, "default"));
    Assert.Equal([1_000_000, 10_000_000, 100_000_000], ProfileHelper.GetBetListConfig("SlotDefSizzlingJackpotSmallNew"));
  }
}
