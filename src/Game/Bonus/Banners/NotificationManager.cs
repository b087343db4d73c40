using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Bonus.Banners;

/// <summary>The queue of banners. At most one opens in a second, and each only where its conditions let it.</summary>
public sealed class NotificationManager : Component {
  public const string NOTIFICATION_SAVE_ID = "Notifications";
  private const float NOTIFICATION_UPDATE_INTERVAL = 1;

  /// <summary>Seconds after a lesson in which the next one may begin.</summary>
  private const double BetweenLessons = 5;

  private double _heldUntil;

  public JackpotNotification JackpotNotificationTemplate;

  public readonly Signal<NotificationVo> ON_NOTIFICATION_QUEUED = new(), ON_NOTIFICATION_OPENED = new(), ON_NOTIFICATION_CLOSED = new();

  public static NotificationManager? Instance { get; private set; }

  /// <summary>Those that are shown and those that wait, the oldest first.</summary>
  public List<NotificationVo> NotificationList { get; private set; } = [];

  /// <param name="maxQueued">With so many of its kind in the queue it is dropped.</param>
  public void QueueNotification(
    NotificationVo notification, List<NotifCondition> conditions, int maxQueued, int maxPerScreen,
    float stayTime = NotificationVo.UntilItGoes, bool saveToProfile = false
  ) {
    if (NotificationList.Count(queued => queued.Equals(notification)) >= maxQueued) return;
    (notification.IsActive, notification.TargetGo, notification.Conditions) = (false, null, conditions);
    (notification.MaxPerScreen, notification.StayTime, notification.SaveToProfile) = (maxPerScreen, stayTime, saveToProfile);
    NotificationList.Add(notification);
    ON_NOTIFICATION_QUEUED.Dispatch(notification);
    Save();
  }

  /// <summary>No banner comes during a lesson, nor between two that follow each other.</summary>
  public void Hold(bool isLesson) {
    if (isLesson) _heldUntil = double.PositiveInfinity;
    else if (double.IsInfinity(_heldUntil)) _heldUntil = Clock.Now + BetweenLessons;
  }

  public void Clear() {
    NotificationList.Clear();
    LocalStorage.Clear(NOTIFICATION_SAVE_ID);
  }

  /// <summary>Those that are shown, or those that wait, as far as they may be here.</summary>
  public List<NotificationVo> GetNotifications(bool isActive) =>
    NotificationList.FindAll(notification => notification.IsActive == isActive && IsScreenAllowed(notification));

  public static bool IsScreenAllowed(NotificationVo notification) => notification.Conditions.TrueForAll(condition => condition.IsTrue());

  protected override void OnCreate() {
    if (Instance != null) return;
    Instance = this;
    Load();
    UserModel.SignalProfileReplaced.Add(Load);
    UserModel.SignalProfileCleared.Add(Clear);
    CallBackManager.Instance.AddUpdate(UpdateNotifications, NOTIFICATION_UPDATE_INTERVAL);
  }

  private void Load() {
    NotificationList = LocalStorage.Load<List<NotificationVo>>(NOTIFICATION_SAVE_ID) ?? [];
    foreach (var notification in NotificationList) notification.IsActive = false;
  }

  private void Save() => LocalStorage.Save(NotificationList.FindAll(notification => notification.SaveToProfile), NOTIFICATION_SAVE_ID);

  private void UpdateNotifications() {
    if (NotificationList.Count == 0) return;
    if (DequeueNotification() is { } next) {
      if (next is NotificationVo.JackpotNotificationVo jackpot) next.TargetGo = JackpotNotificationTemplate.ShowNotification(jackpot);
      ON_NOTIFICATION_OPENED.Dispatch(next);
    }
    TickNotifications();
  }

  /// <summary>Popups and a machine's own windows reach to the edge. Only the one that tells of a jackpot leaves room for its banner.</summary>
  private static bool IsPlaceTaken =>
    SlotPopup.OnTop != null || ScreenHolder.Instance._openedPopups.Count > 0 && !(ScreenHolder.Instance.FrontView is JackpotWinPopUpView);

  private NotificationVo? DequeueNotification() {
    if (Clock.Now < _heldUntil || IsPlaceTaken) return null;
    List<NotificationVo> shown = GetNotifications(isActive: true), waiting = GetNotifications(isActive: false);
    if (waiting is not [var next, ..]) return null;
    if (shown is [var first, ..] && (shown.Count >= first.MaxPerScreen || !waiting.Exists(each => each.GetType() == first.GetType())))
      return null;
    next.IsActive = true;
    return next;
  }

  private void TickNotifications() {
    foreach (var shown in GetNotifications(isActive: true)) {
      if (shown.StayTime == 0 || shown.TargetGo == null) Close(shown);
      else if (shown.StayTime > NotificationVo.UntilItGoes) shown.StayTime = Math.Max(0, shown.StayTime - NOTIFICATION_UPDATE_INTERVAL);
    }
  }

  private void Close(NotificationVo notification) {
    ON_NOTIFICATION_CLOSED.Dispatch(notification);
    if (notification.TargetGo != null) notification.TargetGo.Destroy();
    NotificationList.Remove(notification);
    Save();
  }
}
