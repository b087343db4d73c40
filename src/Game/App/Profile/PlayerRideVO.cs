namespace Morvane.Game.App.Profile;

/// <summary>What the outcome brain remembers of the player's way through the coins: sums, averages and limits of the session.</summary>
public sealed class PlayerRideVO {
  public ActivityStatsVO Stats = new();
  public long SessionDuration;
  public List<CreditExtraVo> CreditExtra = [];
  public long CreditPaymentSum;
  public long CreditPayment;
  public long CreditFreeSum;
  public long CreditFree;
  public long CreditMax;
  public long CreditStart;
  public long CreditStartTotal;
  public double CreditBalance;
  public string ConditionForRTP = "";
  public int PaymentCountGlobal;
  public int PaymentCount;
  public int SpinIndex;
  public int SpinIndexReal;
  public double SpinIndexRate;
  public double SpinIndexCorr;
  public double SpinCountTeor;
  public double SpinCountIncomeSum;
  public double BetRelative;
  public long BetSumExceptLast;
  public double BetRelativeSum;
  public long BetPrevious;
  public double BetRelativeAvg;
  public double RTP = 0.9;
  public double RealRTP = -1;
  public double LimitExtreme = -0.5;
  public double LimitLower = -1;
  public double LimitUpper;
  public bool SuperRide;
  public bool LimitDowngrade;
  public bool LimitDowngradeEver;
  public bool LimitUpgrade;
  public bool LimitMegaUpgrade;
  public bool LimitUpgradeEver = true;
}

/// <summary>Coins that came from outside the machines during a session.</summary>
public sealed class CreditExtraVo {
  public bool IsPayment;
  public int Index;
  /// <summary>The player's level, with the progress inside it as hundredths.</summary>
  public float Level;
  public long Credit;
}
