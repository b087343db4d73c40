using Morvane.Game.City.Rules;
using Morvane.Game.Wheels;

namespace Morvane.Game.City.Screen;

/// <summary>The way into the city. Its badge counts what waits there: the income, once all of it is ready, and the lucky wheel.</summary>
public sealed class CityButton : Component {
  private const double RefreshSeconds = 1;

  private double m_UpdateTime;

  public Label InfoText, NotificationCounterText;
  public Button Button;
  public SceneObject Notification;

  /// <summary>The wheel stands in the city's place while it has a free spin.</summary>
  public SceneObject City, Wheel;

  public void OpenCityScreen() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>();
  }

  public void RefreshNotifications() {
    m_UpdateTime = RefreshSeconds;
    bool isWheelReady = LuckyWheelButtonScript.IsReady();
    int count = (CityHelper.GetCityReadyForRewardTime() <= 0 ? 1 : 0) + (isWheelReady ? 1 : 0);
    (City.Active, Wheel.Active) = (!isWheelReady, isWheelReady);
    InfoText.Text = isWheelReady ? "COLLECT" : "CITY";
    Notification.Active = count > 0;
    NotificationCounterText.Text = count.ToString();
  }

  protected override void OnCreate() => Button.Click.Add(OpenCityScreen);

  protected override void OnFirstFrame() => Object.MoveToLast();

  protected override void OnEnable() => RefreshNotifications();

  protected override void OnFrame() {
    if ((m_UpdateTime -= Clock.UnscaledDelta) <= 0) RefreshNotifications();
  }
}
