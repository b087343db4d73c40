/*
 * Chooses RTP targets from session, average return and payment count, and leaves the onboarding
 * targets to the subclasses through FirstTarget. SetConditionsForRTP stops at its first match, so
 * a retention boost outranks the average return. GetPaymentRTP steps down as payments add up: .95,
 * .93, then .9 from the third on.
 */
namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>More generous rules, of which there are two kinds: they differ in a player's first three sessions.</summary>
public abstract class RideControlerForEco : RideControler {
  protected override double RTP_DEFAULT_TO_HISTORY => .9;
  protected override double UPPER_LIMIT_FOR_AVGRTP => .97;

  /// <summary>
  /// Averages from .9 to .95, both ends included, reach the last branch.
  /// </summary>
  public override void SetConditionsForRTP(PlayerRideVO rideVo, int playerLevel, int definedProgress, bool payer, double avRTPn) {
    if (TakeRetentionBoost(rideVo)) Aim(rideVo, .96, RetentionBoost);
    else if (avRTPn < .9) Aim(rideVo, .95, HistoryBoost);
    else if (avRTPn > .95) Aim(rideVo, 0, HistoryLimit);
    else Aim(rideVo, .9, "");
  }

  public override void OverrideRTPInOnboarding(PlayerRideVO rideVo, int playerLevel) {
    if (rideVo.Stats.GameSession is >= 1 and <= 3) Aim(rideVo, FirstTarget(rideVo.Stats.GameSession), Onboarding);
  }

  public override double GetPaymentRTP(PlayerRideVO rideVo) => Logged(rideVo, rideVo.PaymentCountGlobal switch {
    <= 0 => rideVo.RTP,
    1 => Raised(rideVo, .95, .98),
    2 => Raised(rideVo, .93, .98),
    _ => Raised(rideVo, .9, .98),
  });

  /// <summary>
  /// Asked for sessions 1 to 3 only, because the caller checks that range first.
  /// </summary>
  protected abstract double FirstTarget(int session);
}

public sealed class RideControlerForNewEco : RideControlerForEco {
  /// <summary>
  /// The last arm therefore stands for session 3, and the target falls by .01 a session.
  /// </summary>
  protected override double FirstTarget(int session) => session switch { 1 => .95, 2 => .94, _ => .93 };
}

public sealed class RideControlerForOldEco : RideControlerForEco {
  protected override double FirstTarget(int session) => .93;
}
