using Morvane.Game.Foundation.Timing;

namespace Morvane.Game.Wheels;

/// <summary>The free spin of the lucky wheel. Whether it is ready is known also while its button isn't there.</summary>
public sealed partial class LuckyWheelButtonScript {
  public const string LUCKY_SPIN_TIMER_ID = "LuckySpinTimerId";

  public static bool IsReady() => !TimeManager.Instance.IsRunning(LUCKY_SPIN_TIMER_ID);

  public static void SetReadyHourlyBonus() => TimeManager.Instance.SetExpiredIfRunning(LUCKY_SPIN_TIMER_ID);
}
