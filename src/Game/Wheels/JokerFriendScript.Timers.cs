using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Wheels;

/// <summary>The joker who helps at the lucky wheel for some days. His timers work also while he isn't on the screen.</summary>
public sealed partial class JokerFriendScript {
  public const string JOKER_FRIED_ACTIVE_TIME_ID = "JokerFriendActiveTimerId";
  public const string JOKER_FRIED_NON_ACTIVE_TIME_ID = "JokerFriendNonActiveTimerId";

  public static bool IsJokerFriendActiveZone() => TimeManager.Instance.IsRunning(JOKER_FRIED_ACTIVE_TIME_ID);

  /// <summary>Starts the days that were bought, and makes the wheel ready.</summary>
  public static void Activate() {
    JokerFriendDefinition joker = AllDefinitions.InAppPurchases.GetJokerFriendDefinition();
    TimeManager.Instance.CreateTimer(JOKER_FRIED_ACTIVE_TIME_ID, joker._ActiveTime);
    TimeManager.Instance.CreateTimer(JOKER_FRIED_NON_ACTIVE_TIME_ID, joker._ActiveTime + joker._DeactiveTimeAfter);
    LuckyWheelButtonScript.SetReadyHourlyBonus();
  }

  /// <summary>Hands out a joker friend that was paid for.</summary>
  public static void Deliver(GameProductVo product) {
    if (PaidGoods.Take(product.GameProductId)) Activate();
  }
}
