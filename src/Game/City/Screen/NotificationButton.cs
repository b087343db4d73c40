namespace Morvane.Game.City.Screen;

/// <summary>A button with a badge that counts something.</summary>
public sealed class NotificationButton : Component {
  public Button Button;
  public SceneObject _Notification;
  public Label _NotificationText;

  public void SetNotifications(int count) {
    _Notification.Active = count > 0;
    _NotificationText.Text = count.ToString();
  }
}
