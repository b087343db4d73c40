namespace Morvane.Game.Wheels;

// Whether the free spin is ready is known also while its button isn't there.
public sealed partial class LuckyWheelButtonScript {
  public const string LUCKY_SPIN_TIMER_ID = "LuckySpinTimerId";

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public static bool IsReady() => !TimeManager.Instance.IsRunning(LUCKY_SPIN_TIMER_ID);

  /// <summary>Seconds until the next free spin; -1 without a timer.</summary>
  public static float GetLuckyTimerFloat() => TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(LUCKY_SPIN_TIMER_ID);

  public static string GetLuckyTimer() => DateTimeHelper.FormatDigital(GetLuckyTimerFloat());

  public static void SetReadyHourlyBonus() => TimeManager.Instance.SetExpiredIfRunning(LUCKY_SPIN_TIMER_ID);

  /// <summary>Seconds from one free spin to the next.</summary>
  public static float GetTimeToHourBonus() => JokerFriendScript.IsJokerFriendActiveZone()
    ? AllDefinitions.InAppPurchases.GetJokerFriendDefinition()._OverrideTimeForLuckyWheelSeconds
    : AllDefinitions.Economy.GetTimeForLuckyWheelSeconds();

  public static long GetHourlyIncomeValue() => ProfileHelper.GetIncomecHourlyCreditsBasic();

  public static string GetHourlyIncome() => StringHelper.FormatCurrency(GetHourlyIncomeValue(), prefix: false);

  /// <summary>A new player's first spin is ready at once.</summary>
  public static void RefreshOnTimeManagerInit() {
    if (TimeManager.Instance.IsExist(LUCKY_SPIN_TIMER_ID)) return;
    TimeManager.Instance.CreateTimer(LUCKY_SPIN_TIMER_ID, GetTimeToHourBonus());
    SetReadyHourlyBonus();
  }

  /// <summary>A free spin that was taken and never turned, because the game or its popup ended, is ready again.</summary>
  public static void GiveBackFreeSpin() {
    if (!Profile.HoldsFreeWheelSpin) return;
    Profile.HoldsFreeWheelSpin = false;
    SetReadyHourlyBonus();
    Ledger.Keep();
  }
}
