namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>
/// The books of a session: which return it aims at and why, which it has had, how long the coins should last, and between which
/// limits they should run meanwhile. No draw depends on any of it. All it knows stands in the player's record, so one serves many.
/// </summary>
public partial class RideControler {
  /// <summary>Smaller bets, as a share of the coins, don't move the ride.</summary>
  private const double LeastRelativeBet = .01;
  private const int SessionsKept = 10;

  /// <summary>While set, the limits stay as they are: for spins that cost nothing.</summary>
  public static bool DisableRide;

  /// <summary>A tester's target for every session that begins.</summary>
  public static double? TestTarget;

  public virtual void ActionBeforeSpin(bool newGameSession, long bet, long creditBeforeSpin, int playerLevel, UserProfileVo player) {
    PlayerRideVO ride = player.PlayerRideVO;
    if (ride.Stats.RTPHistory.Count == 0) ride.Stats.RTPHistory.Add(RTP_DEFAULT_TO_HISTORY);
    if (newGameSession) {
      CloseSession(ride);
      ChooseTarget(ride, playerLevel, payer: player.ProductsOwnedList.Count > 0);
      CountFirstSpin(ride, bet, creditBeforeSpin, playerLevel);
    } else {
      CountSpin(ride, bet, creditBeforeSpin);
      CountPayment(ride);
    }
    if (ride.BetRelative >= LeastRelativeBet && !DisableRide) SetLimits(ride);
    ride.CreditPayment = ride.CreditFree = 0;
  }

  /// <summary>The return of the past sessions, weighed by how long coins last at each.</summary>
  public static double GetAvgRTP(PlayerRideVO rideVo, double upperLimit = UsualUpperLimit) {
    var history = rideVo.Stats.RTPHistory;
    return 1 - Over(history.Count, history.Sum(rtp => 1 / (1 - Math.Clamp(rtp, LOWER_LIMIT_FOR_AVGRTP, upperLimit))));
  }

  /// <summary>The least target for a bet of this share of the coins: 0.6 for small ones, nothing from a fifth on.</summary>
  public static double GetMinimalRTP(double betRelative) =>
    betRelative > .2 ? 0 : betRelative < LeastRelativeBet ? .6 : .631578947368421 - 3.1578947368421053 * betRelative;

  /// <summary>A share of nothing counts as 0, so that the last coin leaves no infinity in the profile.</summary>
  private static double Over(double amount, double whole) => whole == 0 ? 0 : amount / whole;

  private static void CloseSession(PlayerRideVO ride) {
    if (ride.RealRTP != -1) {
      var history = ride.Stats.RTPHistory;
      history.Add(ride.RealRTP);
      if (history.Count > SessionsKept) history.RemoveAt(0);
      ride.RealRTP = -1;
    }
    ride.CreditPaymentSum = ride.CreditFreeSum = ride.BetSumExceptLast = ride.PaymentCount = 0;
    ride.CreditBalance = ride.SpinCountIncomeSum = 0;
    ride.LimitLower = -1;
    ride.LimitExtreme = -.5;
    ride.LimitUpper = 0;
    ride.SuperRide = false;
    ride.CreditExtra.Clear();
    ride.Stats.GameSession++;
  }

  private void ChooseTarget(PlayerRideVO ride, int playerLevel, bool payer) {
    double activity = ride.Stats.PlayerActivity;
    int definedProgress = (int)Math.Floor(35 + 2 * activity * activity * ride.Stats.DaysSinceFirstSession);
    SetConditionsForRTP(ride, playerLevel, definedProgress, payer, GetAvgRTP(ride, UPPER_LIMIT_FOR_AVGRTP));
    OverrideRTPInOnboarding(ride, playerLevel);
    CountPayment(ride);
    ride.RTP = TestTarget ?? ride.RTP;
  }

  private void CountPayment(PlayerRideVO ride) {
    if (ride.CreditPayment >= 1) Aim(ride, GetPaymentRTP(ride), ride.ConditionForRTP + ", payment");
  }

  private void CountFirstSpin(PlayerRideVO ride, long bet, long credit, int playerLevel) {
    ride.SpinIndexReal = 1;
    ride.CreditMax = Math.Max(0, credit);
    ride.CreditStartTotal = ride.CreditStart = playerLevel == 1 ? Math.Max(credit, ONBOADING_FAKE_CREDIT) : credit;
    ride.BetPrevious = bet;
    ride.BetRelative = Over(bet, credit);
    ride.SpinIndex = ride.BetRelative >= LeastRelativeBet ? 1 : 0;
    ride.BetRelativeAvg = ride.BetRelativeSum = ride.SpinIndex * ride.BetRelative;
    ride.SpinIndexCorr = 1;
    ride.SpinCountTeor = Over(Turnover(ride, ride.BetRelative), ride.BetRelative);
    ride.SpinIndexRate = Over(ride.SpinIndex, ride.SpinCountTeor);
  }

  private static void CountSpin(PlayerRideVO ride, long bet, long credit) {
    ride.SpinIndexReal++;
    ride.CreditMax = Math.Max(ride.CreditMax, credit);
    long income = ride.CreditPayment + ride.CreditFree;
    if (income >= 1) {
      long withRest = (long)(ride.CreditPayment + (1 - ride.SpinIndexRate) * ride.CreditStartTotal + ride.CreditFree);
      ride.CreditStartTotal = ride.SpinIndexRate >= 1 ? income : Math.Max(withRest, ride.CreditStartTotal);
    }
    ride.BetSumExceptLast += ride.BetPrevious;
    ride.BetPrevious = bet;
    long loss = ride.CreditStart + ride.CreditFreeSum + ride.CreditPaymentSum - credit;
    if (ride.BetSumExceptLast > 0) ride.RealRTP = 1 - (double)loss / ride.BetSumExceptLast;
    ride.BetRelative = Over(bet, credit);
    if (ride.BetRelative >= LeastRelativeBet) Advance(ride, bet, credit, income);
    else ride.SpinIndexCorr = Math.Min(ride.SpinIndexCorr, ride.SpinCountTeor) + 1;
    ride.SpinIndexRate = Over(ride.SpinIndexCorr, ride.SpinCountTeor);
    if (ride.SpinIndexRate > 1) ride.LimitUpgradeEver = false;
  }

  /// <summary>The ride's length follows the average bet, and the way that was made is measured anew against it.</summary>
  private static void Advance(PlayerRideVO ride, long bet, long credit, long income) {
    ride.SpinIndex++;
    ride.BetRelativeSum += ride.BetRelative;
    ride.BetRelativeAvg = ride.BetRelativeSum / ride.SpinIndex;
    double turnover = Turnover(ride, ride.BetRelativeAvg), oldLength = ride.SpinCountTeor, incomeSpins = turnover * income / bet;
    ride.SpinCountTeor = turnover / ride.BetRelativeAvg;
    ride.SpinCountIncomeSum += incomeSpins;
    ride.CreditBalance = Over(credit - ride.CreditStartTotal, ride.CreditStartTotal);
    bool hasOutlasted = ride.SpinCountTeor <= ride.SpinIndex && ride.RealRTP > PaymentThreshold(ride);
    ride.SpinIndexCorr = ride.SpinIndex <= 1 ? 1
      : Over(ride.SpinCountTeor * (Math.Min(ride.SpinIndexCorr, oldLength) + 1), hasOutlasted ? oldLength : oldLength + incomeSpins);
  }

  /// <summary>How often a coin can be bet at the target before it is gone.</summary>
  private static double Turnover(PlayerRideVO ride, double betRelative) => Over(1, 1 - Math.Max(GetMinimalRTP(betRelative), ride.RTP));
}
