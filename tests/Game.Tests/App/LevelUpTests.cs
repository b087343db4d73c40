/*
 * Feeds experience to the profile of a PlayerFixture through ProfileHelper and checks what a
 * level-up leaves behind: the signal with its levels, the reward that stays owed until it is
 * taken, and the LastLevelUpInfo that grows until it is marked as shown.
 */
namespace Morvane.Tests.Game.App;

public sealed class LevelUpTests : IDisposable {
  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  private UserProfileVo Profile => _player.Profile;

  private static long Need(int level) => ProfileHelper.GetExperienceNeedForNextLevel(level);

  private static long Reward(params int[] levels) => levels.Sum(ProfileHelper.GetLevelUpRewardByPlayerLevel);

  [Fact]
  public void One_bet_may_bring_several_levels_and_their_reward_once() {
    var heard = new List<LevelUpVo>();
    ProfileHelper.SIGNAL_LEVEL_UP.Add(heard.Add);
    Profile.PlayerLevel = 5;
    ProfileHelper.AddExperience(Need(5) - 1);
    Assert.Empty(heard);

    // The 1 completes level 5, the two needs carry the player through 6 and 7, and 30 are left
    // over in level 8.
    ProfileHelper.AddExperience(1 + Need(6) + Need(7) + 30);
    LevelUpVo levelUp = Assert.Single(heard);
    Assert.Equal([6, 7, 8], levelUp.Levels);
    Assert.Equal((8, 30), (Profile.PlayerLevel, Profile.ExperienceCurrentLevel));
    Assert.Equal(Reward(6, 7, 8), StartedGame.Profile.OwedLevelUpReward);
    Assert.Equal(Reward(6, 7, 8), ProfileHelper.TakeLevelUpReward());
    Assert.Equal(0, ProfileHelper.TakeLevelUpReward());
  }

  [Fact]
  public void A_level_of_few_spins_is_quiet_and_none_is_forgotten() {
    Gain(level: 1, spins: 5);
    Assert.True(ProfileHelper.LastLevelUpInfo is { IsQuietLevelUp: true, IsFirstLevelUpThisSession: true, IsLevelUp: true });

    // Not shown yet when the next one comes: the two are shown together.
    Gain(level: 2, spins: 10);
    Assert.True(ProfileHelper.LastLevelUpInfo is { IsQuietLevelUp: false, IsFirstLevelUpThisSession: true, FirstLevel: 2, LastLevel: 3 });

    // Marks the level-up as shown. The next one then begins anew at level 4 instead of joining 2
    // and 3.
    ProfileHelper.LastLevelUpInfo.IsLevelUp = false;
    Gain(level: 3, spins: 5);
    Assert.True(ProfileHelper.LastLevelUpInfo is { IsQuietLevelUp: true, IsFirstLevelUpThisSession: false, FirstLevel: 4 });
    // Showing a level-up pays nothing by itself, so all three rewards are still owed here.
    Assert.Equal(Reward(2, 3, 4), ProfileHelper.TakeLevelUpReward());
  }

  private void Gain(int level, int spins) {
    Assert.Equal(level, Profile.PlayerLevel);
    // Level 1 needs 25,000, so five gains of 5,000 complete it. The division drops a remainder, so
    // choose spins that divide the need, or the level is not reached.
    for (int i = 0; i < spins; i++) ProfileHelper.AddExperience(Need(level) / spins);
  }
}
