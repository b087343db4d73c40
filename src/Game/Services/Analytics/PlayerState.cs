/*
 * Builds the player parameters that AnalyticsWrapper.EventTrack puts after an event's own ones.
 * Describe keeps nothing: at each call it reads the profile, the bet, the timers and the clock
 * afresh, and takes the start of the session from its caller. The profile has to be initialized by
 * then, which EventTrack checks first.
 */
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Outside.Cloud;
using static Morvane.Game.Services.Analytics.AnalyticsParameters;

namespace Morvane.Game.Services.Analytics;

/// <summary>What every event tells about the player, in this order.</summary>
internal static class PlayerState {
  /// <summary>
  /// The list is built in full before it returns, so a fault in a getter surfaces inside the try of
  /// AnalyticsWrapper.Send.
  /// </summary>
  public static IEnumerable<EventParameter> Describe(double sessionStart) {
    UserProfileVo profile = UserModel.Instance.UserProfileVo;
    const string anyMachine = SlotsFactory.SlotDefDefault;
    // Level 12 with a progress of .34567 is told as 12.3457. The session's duration loses its
    // fraction: from 1000.0 to 1090.7 it is 90.
    return [
      new("device_id", CloudDatabase.DeviceId),
      new("level", (long)profile.PlayerLevel),
      new(ParameterPlayerLevelProgress, Math.Round(profile.PlayerLevel + ProfileHelper.GetLevelProgress(), 4, MidpointRounding.AwayFromZero)),
      new(ParameterPlayerCredits, profile.SoftCurrency),
      new(ParameterPlayerSession, (long)profile.SessionCounter),
      new(ParameterPlayerMinBet, ProfileHelper.GetMinBetByPlayerLevel(profile.PlayerLevel, anyMachine)),
      new(ParameterPlayerMaxBet, ProfileHelper.GetMaxBetByPlayerLevel(profile.PlayerLevel, anyMachine)),
      new(ParameterPlayerCurrentBet, GameModel.Instance.GameState.CurrentSelectedBet),
      new(ParameterTotalSpin, ProfileHelper.GetTotalSpins()),
      new(ParameterPurchaseTier, (long)ProfileHelper.GetCurrentPurchaseTier()),
      new(ParameterTimeToFreeCoins, (long)TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat("LuckySpinTimerId")),
      new(ParameterSessionDuration, (long)(Clock.RealNow - sessionStart)),
      new(ParameterAppVersion, (long)SettingsConstats.APP_VERSION),
    ];
  }
}
