using Morvane.Engine.Time;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Game.Services.Analytics;

/// <summary>What every event tells about the player, in this order.</summary>
internal static class PlayerState {
  public static IEnumerable<EventParameter> Describe(double sessionStart) {
    UserProfileVo profile = UserModel.Instance.UserProfileVo;
    const string anyMachine = SlotsFactory.SlotDefDefault;
    return [
      new("device_id", CloudDatabase.DeviceId),
      new("level", (long)profile.PlayerLevel),
      new("player_level_progress", Math.Round(profile.PlayerLevel + ProfileHelper.GetLevelProgress(), 4, MidpointRounding.AwayFromZero)),
      new("player_credits", profile.SoftCurrency),
      new("player_session", (long)profile.SessionCounter),
      new("player_min_bet", ProfileHelper.GetMinBetByPlayerLevel(profile.PlayerLevel, anyMachine)),
      new("player_max_bet", ProfileHelper.GetMaxBetByPlayerLevel(profile.PlayerLevel, anyMachine)),
      new("player_current_bet", GameModel.Instance.GameState.CurrentSelectedBet),
      new("player_total_spins", ProfileHelper.GetTotalSpins()),
      new("purchase_tier", (long)profile.PlayerPurchaseTier),
      new("time_to_free_coins", (long)TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat("LuckySpinTimerId")),
      new("session_duration", (long)(Clock.RealNow - sessionStart)),
      new("app_version", (long)SettingsConstats.APP_VERSION),
    ];
  }
}
