using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Slots.Outcome.Ride;

namespace Morvane.Game.Slots.Outcome;

/// <summary>What the brain enters in the books of the ride: every draw, and every coin that came from elsewhere.</summary>
public static partial class BrainScript {
  /// <summary>A tester may put other rules here.</summary>
  public static RideControler RideControler { get; set; } = new RideControlerForCity();

  /// <summary>Coins that were bought. The caller saves.</summary>
  public static void TrackRealPaymentAddCredit(long creditPurchased) {
    UserProfileVo player = UserModel.Instance.UserProfileVo;
    PlayerRideVO ride = player.PlayerRideVO;
    ride.PaymentCountGlobal++;
    ride.PaymentCount++;
    ride.CreditPaymentSum += creditPurchased;
    ride.CreditPayment += creditPurchased;
    AddCreditExtraToRideVo(player, creditPurchased, payment: true);
  }

  /// <summary>Coins that were given. The caller saves.</summary>
  /// <param name="player">A simulated player; none for the one who plays.</param>
  public static void TrackFreeAddCredit(long creditPurchased, UserProfileVo? player = null) {
    player ??= UserModel.Instance.UserProfileVo;
    player.PlayerRideVO.CreditFreeSum += creditPurchased;
    player.PlayerRideVO.CreditFree += creditPurchased;
    AddCreditExtraToRideVo(player, creditPurchased, payment: false);
  }

  private static void AddCreditExtraToRideVo(UserProfileVo player, long creditPurchased, bool payment) {
    float progress = (float)player.ExperienceCurrentLevel / ProfileHelper.GetExperienceNeedForNextLevel(player.PlayerLevel);
    player.PlayerRideVO.CreditExtra.Add(new() {
      IsPayment = payment,
      Index = player.PlayerRideVO.SpinIndexReal + 1,
      Level = MathF.Round(progress * 100) / 100 + player.PlayerLevel,
      Credit = creditPurchased,
    });
  }

  /// <summary>A simulated player has a clock of his own, and leaves no trace outside of his profile.</summary>
  private static void KeepRide(long bet, long credit, int playerLevel, UserProfileVo? player) {
    player ??= UserModel.Instance.UserProfileVo;
    bool isReal = player == UserModel.Instance.UserProfileVo;
    ActivityStatsVO stats = player.PlayerRideVO.Stats;
    bool isNewSession = stats.NewGameSession;
    if (isNewSession) {
      if (isReal && stats.GameSession > 0) AnalyticsWrapper.TrackGameSessionEnd();
      stats.NewGameSession = false;
      RideHelper.UpdatePlayerActivity(stats, isReal ? TimeManager.Instance.GetTimeStamp() : SimulatorClock.GetTimeStamp());
    }
    RideControler.ActionBeforeSpin(isNewSession, bet, credit, playerLevel, player);
    if (!isReal) return;
    if (isNewSession) UserSpinCreditHistory.Clear();
    UserSpinCreditHistory.AddCreditBeforeSpin(credit);
    player.Save();
  }
}
