/*
 * Chooses a player's RTP target from payment count, session number and average return, taking the
 * first check that matches, so the order of the checks is their priority.
 */
namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>The rules that the game plays by.</summary>
public sealed class RideControlerForCity : RideControler {
  protected override long ONBOADING_FAKE_CREDIT => 0;

  /// <summary>
  /// The HistoryLimit check sets a target of 0 above .93; an average of exactly .82 or .93 falls to
  /// the last branch and gets .85.
  /// </summary>
  public override void SetConditionsForRTP(PlayerRideVO rideVo, int playerLevel, int definedProgress, bool payer, double avRTPn) {
    if (rideVo.PaymentCountGlobal == 0 && rideVo.Stats.GameSession % 6 == 0) Aim(rideVo, .95, "non-payers_boost");
    else if (TakeRetentionBoost(rideVo)) Aim(rideVo, .95, RetentionBoost);
    else if (avRTPn < .82) Aim(rideVo, .9, HistoryBoost);
    else if (avRTPn > .93) Aim(rideVo, 0, HistoryLimit);
    else Aim(rideVo, .85, "");
  }

  /// <summary>
  /// In session 3 a player above level 15 drops to the second check and gets .85. Session 0 and
  /// sessions after 3 change nothing.
  /// </summary>
  public override void OverrideRTPInOnboarding(PlayerRideVO rideVo, int playerLevel) {
    if (rideVo.Stats.GameSession == 3 && playerLevel <= 15) Aim(rideVo, .9, "level_15_boost");
    else if (rideVo.Stats.GameSession is >= 1 and <= 3) Aim(rideVo, .85, Onboarding);
  }

  /// <summary>
  /// Arms are tried in order, so the second one means 1 or 2 payments and the last means 3 or more.
  /// </summary>
  public override double GetPaymentRTP(PlayerRideVO rideVo) => Logged(rideVo, rideVo.PaymentCountGlobal switch {
    <= 0 => rideVo.RTP,
    <= 2 => Raised(rideVo, .93, .98),
    _ => Raised(rideVo, .85, .98),
  });
}
