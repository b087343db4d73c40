using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>The basic rules for a session's target; the derived classes have others.</summary>
public partial class RideControler {
  protected const string Onboarding = "onboarding", RetentionBoost = "retention_delay_boost";
  protected const string HistoryBoost = "rtp_history_boost", HistoryLimit = "rtp_history_limit";
  private const double LOWER_LIMIT_FOR_AVGRTP = 0, UsualUpperLimit = .95;

  /// <summary>The one past session of a player who has had none.</summary>
  protected virtual double RTP_DEFAULT_TO_HISTORY => .85;

  /// <summary>The least that a session at level 1 is taken to begin with.</summary>
  protected virtual long ONBOADING_FAKE_CREDIT => 5000;

  protected virtual double UPPER_LIMIT_FOR_AVGRTP => UsualUpperLimit;

  /// <param name="definedProgress">The level that a player of this age and activity should have.</param>
  public virtual void SetConditionsForRTP(PlayerRideVO rideVo, int playerLevel, int definedProgress, bool payer, double avRTPn) {
    if (TakeRetentionBoost(rideVo)) Aim(rideVo, .93, RetentionBoost);
    else if (playerLevel < definedProgress - 10) Aim(rideVo, .92, "progress_boost");
    else if (avRTPn < .82) Aim(rideVo, .9, HistoryBoost);
    else if (!payer && playerLevel > definedProgress + 20) Aim(rideVo, 0, "progress_limit");
    else if (avRTPn > .93) Aim(rideVo, 0, HistoryLimit);
    else Aim(rideVo, .85, "");
  }

  public virtual void OverrideRTPInOnboarding(PlayerRideVO rideVo, int playerLevel) {
    if (IsNewcomer(rideVo, playerLevel)) Aim(rideVo, .85, Onboarding);
  }

  /// <summary>The target after a purchase.</summary>
  public virtual double GetPaymentRTP(PlayerRideVO rideVo) => rideVo.PaymentCountGlobal switch {
    <= 0 => rideVo.RTP,
    <= 2 => Raised(rideVo, .93, .95),
    _ => Raised(rideVo, .85, .95),
  };

  protected static void Aim(PlayerRideVO ride, double target, string reason) => (ride.RTP, ride.ConditionForRTP) = (target, reason);

  protected static bool IsNewcomer(PlayerRideVO ride, int playerLevel) => playerLevel <= 29 && ride.Stats.DaysSinceFirstSession <= 2;

  /// <summary>Once for each return of a player who has stayed away and comes less often than he used to.</summary>
  protected static bool TakeRetentionBoost(PlayerRideVO ride) {
    ActivityStatsVO stats = ride.Stats;
    if (stats.RetentionDelay < 1 || !stats.RetentionDelayAction || stats.PlayerActivity <= stats.PlayerActivityLastWeek) return false;
    stats.RetentionDelayAction = false;
    return true;
  }

  /// <summary>The return at which coins last a quarter longer than at the target.</summary>
  protected static double PaymentThreshold(PlayerRideVO ride) => 1 - (1 - ride.RTP) / 1.25;

  protected static double Raised(PlayerRideVO ride, double least, double most) => Math.Clamp(PaymentThreshold(ride), least, most);

  protected static double Logged(PlayerRideVO ride, double target) {
    Log.Debug("Payment - changing RTP", target, PaymentThreshold(ride));
    return target;
  }
}
