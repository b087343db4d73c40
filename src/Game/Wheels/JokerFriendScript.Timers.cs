using Morvane.Game.Data.Products;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.Wheels;

// His timers work also while he isn't on the screen.
public sealed partial class JokerFriendScript {
  public const string JOKER_FRIED_ACTIVE_TIME_ID = "JokerFriendActiveTimerId";
  public const string JOKER_FRIED_NON_ACTIVE_TIME_ID = "JokerFriendNonActiveTimerId";

  public static JokerFriendDefinition m_Definition => AllDefinitions.InAppPurchases.GetJokerFriendDefinition();

  /// <summary>How long he stays, in words.</summary>
  public static string TimeLeft =>
    TimeManager.Instance.GetTimerInfoExpireteTimeFormat(JOKER_FRIED_ACTIVE_TIME_ID, DateTimeHelper.FormatType.SORT);

  public static bool IsJokerFriendActiveZone() => TimeManager.Instance.IsRunning(JOKER_FRIED_ACTIVE_TIME_ID);

  /// <summary>He is here, or has left so lately that he still offers to come back.</summary>
  public static bool IsJokerFriendDeactiveZone() => TimeManager.Instance.IsRunning(JOKER_FRIED_NON_ACTIVE_TIME_ID);

  /// <summary>Starts the days that were bought, and makes the wheel ready.</summary>
  public static void Activate() => Stay(m_Definition._ActiveTime, m_Definition._DeactiveTimeAfter);

  public static void FreeActivation() {
    UserModel.Instance.UserProfileVo.JokerFriendFreeActivations++;
    float seconds = AllDefinitions.Economy.GetTimeForJokerFriendFree();
    Stay(seconds, offersFor: seconds);
  }

  public static void Deactivate() {
    TimeManager.Instance.SetExpiredIfRunning(JOKER_FRIED_ACTIVE_TIME_ID);
    TimeManager.Instance.SetExpiredIfRunning(JOKER_FRIED_NON_ACTIVE_TIME_ID);
  }

  /// <summary>Hands out a joker friend that was paid for.</summary>
  public static void Deliver(GameProductVo product) {
    if (PaidGoods.Take(product.GameProductId)) Activate();
  }

  private static void Stay(float seconds, float offersFor) {
    TimeManager.Instance.CreateTimer(JOKER_FRIED_ACTIVE_TIME_ID, seconds);
    TimeManager.Instance.CreateTimer(JOKER_FRIED_NON_ACTIVE_TIME_ID, seconds + offersFor);
    LuckyWheelButtonScript.SetReadyHourlyBonus();
    Ledger.Keep(byPlayer: true);
  }
}
