using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Wheels;

namespace Morvane.Game.Tester;

public static class TutorialTools {
  /// <summary>The player has been shown everything, has had his welcomes and has just taken wheel and gift: only offers come by themselves.</summary>
  public static void Graduate() {
    var player = UserModel.Instance.UserProfileVo;
    player.TutorialFirstSpin = player.TutorialBuyBuilding = player.TutorialCollectBuildingCoins = true;
    player.TutorialShowRepair = player.TutorialShowRepairSaloon = player.TutorialShowRepairChurch = player.TutorialShowRepairStore = true;
    (player.WelcomeBonusCollected, player.ShopBonusCollected) = (6, 1);
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, LuckyWheelButtonScript.GetTimeToHourBonus());
    TimeManager.Instance.CreateTimer(DailyShopBonusScript.DAILY_SHOP_BONUS_TIMER_ID, LuckyWheelButtonScript.GetTimeToHourBonus());
  }

  [PlayStep("taught")]
  private static IEnumerator Taught() {
    yield return Wait.Until(() => UserModel.Instance._isProfileInitialized);
    Graduate();
  }
}
