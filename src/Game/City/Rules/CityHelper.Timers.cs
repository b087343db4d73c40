using Morvane.Game.App.Device;
using Morvane.Game.City.Catalogue;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Notifications;

namespace Morvane.Game.City.Rules;

public static partial class CityHelper {
  private const double UsualWait = 10_800;

  public static bool IsRewardReady(string uniqId) => BuildingFactory.GetVO<IncomeBuildingVO>(uniqId) is { } record && IsReady(record);

  public static bool IsAnyRewardReady() => Incomes.Exists(IsReady);

  /// <summary>Ends a building's wait. False when it has no income.</summary>
  public static bool SetRewardReadyIncome(string buildingUniqId) {
    if (BuildingFactory.GetVO<IncomeBuildingVO>(buildingUniqId) is not { } record) return false;
    TimeManager.Instance.SetExpiredIfRunning(record.TimerUniqId);
    return true;
  }

  /// <summary>How a building pays. If it is ready, its next wait begins; the paying is for the caller.</summary>
  public static InComeBuildingDefinition? GetIncomeRewardIsReady(string uniqId) {
    if (BuildingFactory.GetVO<IncomeBuildingVO>(uniqId) is not { } record || IncomeOf(record) is not { } income) return null;
    if (IsReady(record)) TimeManager.Instance.CreateTimer(record.TimerUniqId, income._Time);
    return income;
  }

  /// <summary>A building's countdown. One that was lost comes back as run out.</summary>
  public static TimerInfoVO TimerOf(IncomeBuildingVO record) {
    var timers = TimeManager.Instance;
    if (timers.GetTimerInfo(record.TimerUniqId) is { } timer) return timer;
    Log.Info("income timer id missing in storage");
    AnalyticsWrapper.TrackCityMissingTimerError();
    timers.CreateTimer(record.TimerUniqId, 0);
    timers.SetExpiredIfRunning(record.TimerUniqId);
    return timers.GetTimerInfo(record.TimerUniqId)!;
  }

  /// <summary>Seconds until every building is ready.</summary>
  public static double GetCityReadyForRewardTime() {
    if (Incomes.Count == 0) return UsualWait;
    double longest = 0;
    foreach (var record in Incomes)
      if (TimerOf(record) is { _IsExpired: false } timer) longest = Math.Max(longest, TimeManager.Instance.GetTimerInfoExpireteTime(timer));
    return longest;
  }

  /// <summary>Has the player told when every building is ready, in place of what he would have been told before.</summary>
  public static void CreateCityNotification() {
    long seconds = (long)GetCityReadyForRewardTime();
    if (seconds <= 0) return;
    var state = GameModel.Instance.GameState;
    NotificationWrapper.CancelNotification(state.LastNotificationCityBonusId++);
    GameModel.Instance.Save(instantSave: false);
    NotificationWrapper.Notification(seconds, GameSettings.Current.Title, "Your city has coins for you!", state.LastNotificationCityBonusId,
      NotificationWrapper.Types.Coin);
  }

  /// <summary>A city that earns nothing has nothing to remind of.</summary>
  public static void PlanReminderAnew() {
    if (Incomes.Count > 0) CreateCityNotification();
  }

  private static bool IsReady(IncomeBuildingVO record) => TimeManager.Instance.IsExpired(record.TimerUniqId);
}
