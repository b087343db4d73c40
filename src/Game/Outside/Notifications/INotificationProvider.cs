namespace Morvane.Game.Outside.Notifications;

/// <summary>Tells the player something at a later time.</summary>
public interface INotificationProvider {
  void Initialize();

  void DeInitialize();

  void Cancel(int id);

  void CancelAll();

  /// <summary>Takes the place of one with the same id.</summary>
  /// <param name="showTime">By the PC's own clock, in its time zone.</param>
  void SendNotification(int id, string title, string text, DateTime showTime);
}
