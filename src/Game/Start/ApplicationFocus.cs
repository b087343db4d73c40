using Morvane.Engine.Window;
using Morvane.Game.App.Accounts;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Start;

/// <summary>
/// Notices that the player leaves the window and comes back: the timers get the right time, and a long absence begins a new session.
/// </summary>
public sealed class ApplicationFocus : Component {
  private const string TimerId = "ApplicationFocusLostTimerId";
  private const double LongAbsence = 600, YoungRun = 120, ActionDelay = 2;

  private bool m_DispatchActionFocusIn;

  protected override void OnCreate() {
    Desktop.FocusChanged.Add(OnApplicationFocus);
    Desktop.WokeUp.Add(AskForTime);
  }

  protected override void OnDestroy() {
    Desktop.FocusChanged.Remove(OnApplicationFocus);
    Desktop.WokeUp.Remove(AskForTime);
  }

  private void OnApplicationFocus(bool hasFocus) {
    if (!hasFocus) {
      TimeManager.Instance.CreateTimer(TimerId, LongAbsence);
      return;
    }
    SocialLoginScript.Instance.Init();
    if (!m_DispatchActionFocusIn) CallBackManager.Instance.AddCallBack(ActionDelay, DispatchActionFocusIn);
    m_DispatchActionFocusIn = true;
    AskForTime();
    InternetChecker.Instance.SignalRefreshServerTime.AddOnce(CountAbsence);
  }

  private static void AskForTime() {
    InternetChecker.Instance.SignalRefreshServerTime.AddOnce(SetTimers);
    InternetChecker.Instance.CheckConnection();
  }

  private static void SetTimers() => TimeManager.Instance.SynchServerTime(InternetChecker.Instance.ServerTimeUtc);

  private static void CountAbsence() {
    TimeManager timers = TimeManager.Instance;
    bool wasLong = timers.GetTimerInfo(TimerId) is { } absence && timers.GetTimerInfoExpireteTime(absence) <= 0;
    if (!wasLong || Clock.RealNow < YoungRun) return;
    GameActionListenerManager.Instance.ActionStartApplicationVirtual();
    AnalyticsWrapper.TrackSpinEnd("start_virtual_session");
  }

  private void DispatchActionFocusIn() {
    m_DispatchActionFocusIn = false;
    GameActionListenerManager.Instance.ActionFocusedApplication();
  }
}
