namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>The limits are shares of the ride's reference credit: 0 is that credit, -1 is nothing left.</summary>
public partial class RideControler {
  private const double P1_SPIN_INDEX_RATE_LOWER = .25, P2_SPIN_INDEX_RATE_LOWER = 1, P0_LOWER_LIMIT = -1, P2_LOWER_LIMIT = -1;
  private const double P1_SPIN_INDEX_RATE_UPPER = .35, P2_SPIN_INDEX_RATE_UPPER = 1, P2_UPPER_LIMIT = -1;
  private const double P1_SPIN_INDEX_RATE_EXTREME = .4, P2_SPIN_INDEX_RATE_EXTREME = .7;
  private const double P0_EXTREME_LIMIT = -.6, P1_EXTREME_LIMIT = -.6, P2_EXTREME_LIMIT = -1;

  /// <summary>The height at some x of the curve that three points span; not a number where it never comes.</summary>
  public static double Besier(double spinIndexRate, double x0, double x1, double x2, double y0, double y1, double y2) {
    double bend = x0 - 2 * x1 + x2 is not 0 and var a ? a : .01, start = x1 - x0;
    double t = (Math.Sqrt(start * start + bend * (spinIndexRate - x0)) - start) / bend;
    return (1 - t) * (1 - t) * y0 + 2 * t * (1 - t) * y1 + t * t * y2;
  }

  /// <summary>The balance at which a limit lies.</summary>
  public static long CoinsAt(PlayerRideVO ride, double limit) => (long)Math.Round((limit + 1) * ride.CreditStartTotal);

  private static void SetLimits(PlayerRideVO ride) {
    double swing = Over(ride.BetRelativeAvg, 1 - ride.RTP);
    ride.LimitLower = Limit(P1_SPIN_INDEX_RATE_LOWER, P2_SPIN_INDEX_RATE_LOWER, P0_LOWER_LIMIT, 4 * swing, P2_LOWER_LIMIT);
    ride.LimitUpper = Limit(P1_SPIN_INDEX_RATE_UPPER, P2_SPIN_INDEX_RATE_UPPER, 4 * swing, 20 * swing, P2_UPPER_LIMIT);
    ride.LimitExtreme = Limit(P1_SPIN_INDEX_RATE_EXTREME, P2_SPIN_INDEX_RATE_EXTREME, P0_EXTREME_LIMIT, P1_EXTREME_LIMIT, P2_EXTREME_LIMIT);
    if (ride.SuperRide) MoveLimits(ride);

    // Where a curve has ended, nothing is left either.
    double Limit(double x1, double x2, double y0, double y1, double y2) =>
      double.MaxNumber(-1, Besier(ride.SpinIndexRate, 0, x1, x2, y0, y1, y2));
  }

  /// <summary>On a super ride, coins that touch one limit are meant to swing over to the other.</summary>
  private static void MoveLimits(PlayerRideVO ride) {
    if (ride.CreditBalance >= ride.LimitUpper || ride.LimitDowngrade) {
      (ride.LimitDowngradeEver, ride.LimitUpgrade, ride.LimitMegaUpgrade) = (true, false, false);
      ride.LimitUpper = ride.LimitLower;
      ride.LimitDowngrade = ride.CreditBalance > ride.LimitLower;
    }
    if (ride.CreditBalance <= ride.LimitLower && ride.LimitUpgradeEver || ride.LimitUpgrade)
      (ride.LimitUpgrade, ride.LimitLower) = (true, ride.LimitUpper);
    if (ride.SpinIndexRate > .5 && !ride.LimitDowngradeEver || ride.LimitMegaUpgrade)
      (ride.LimitMegaUpgrade, ride.LimitExtreme) = (true, ride.LimitUpper);
  }
}
