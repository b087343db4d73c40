using Morvane.Game.Outside.Config;

namespace Morvane.Game.Shop.Chests;

// What the chests hold.
public sealed partial class ChestAdRewardPopup {
  private static UserProfileVo m_Data => UserModel.Instance.UserProfileVo;

  /// <summary>Before the bonus of the chests' level.</summary>
  public static long GetChestReward(int chestId) => AtPlayerLevel(AllDefinitions.Economy.ChestRewards(chestId));

  public static long GetMysteryChestReward() => AtPlayerLevel(AllDefinitions.Economy.ChestMysteryRewards);

  public static decimal GetChestRewardMultiplier(int chestAdLevel) => 1 + (chestAdLevel - 1) * .05m;

  public static long CalculateRewardBonus(long chestReward, int chestAdLevel) => (long)(chestReward * GetChestRewardMultiplier(chestAdLevel));

  public static int GetChestsPerLevel(int chestAdLevel) => 2 * chestAdLevel + 3;

  public static float GetLevelProgress() => (float)m_Data.ChestAdOpenedInLevelCount / GetChestsPerLevel(m_Data.ChestAdLevel);

  private static long DrawMysteryReward() {
    long middle = GetMysteryChestReward();
    long reach = (long)(middle * Math.Clamp(ServerModel.Instance.CurrentServerConfig.ChestMysteryRewardRandomCoefficient, 0, 1));
    return (long)MathHelper.RoundToSignificantDigits(reach == 0 ? middle : Randomizer.LongRandom(middle - reach, middle + reach), 2);
  }

  private static long AtPlayerLevel(IReadOnlyList<LevelProgressIntervalVo> rewards) =>
    (long)MathHelper.RoundToSignificantDigits(LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(m_Data.PlayerLevel, rewards), 4);
}
