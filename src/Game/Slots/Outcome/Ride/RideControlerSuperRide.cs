/*
 * Replaces the onboarding and payment targets with its own and marks the player's SuperRide flag
 * whenever it does so.
 */
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>The basic rules, with swinging limits for newcomers and after every purchase.</summary>
public sealed class RideControlerSuperRide : RideControler {
  public RideControlerSuperRide() => Log.Debug("init Ride Controller SuperRide");

  public override void OverrideRTPInOnboarding(PlayerRideVO rideVo, int playerLevel) {
    // Session 2 gets .9 and other newcomer sessions .85; for anyone else both RTP and the flag
    // stay as they were.
    if (IsNewcomer(rideVo, playerLevel)) (rideVo.RTP, rideVo.SuperRide) = (rideVo.Stats.GameSession == 2 ? .9 : .85, true);
  }

  public override double GetPaymentRTP(PlayerRideVO rideVo) {
    // Set before the payments are looked at, so a player without any gets the flag too.
    rideVo.SuperRide = true;
    // Payments 3 and 7 give 0 without going through Raised; the last arm covers 5, 9 and
    // everything from 11 on.
    return rideVo.PaymentCountGlobal switch {
      <= 0 => rideVo.RTP,
      1 or 2 or 4 or 10 => Raised(rideVo, .93, .95),
      3 or 7 => 0,
      6 or 8 => Raised(rideVo, .9, .95),
      _ => Raised(rideVo, .85, .95),
    };
  }
}
