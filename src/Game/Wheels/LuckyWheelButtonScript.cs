using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Device;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.City.Wheel;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Notifications;

namespace Morvane.Game.Wheels;

/// <summary>The way to the lucky wheel: a free spin when its time has come, and until then a countdown and a spin to buy.</summary>
public sealed partial class LuckyWheelButtonScript : Component {
  public const int STATE_SPIN = 0, STATE_RESPIN = 1, STATE_DEAL_OF_FUN = 2;

  private const int LastNewSession = 2, Hour = 3600;

  // Hours from one reminder to the next
  private static readonly long[] GapsOfNewPlayers = [3, 6, 24, 3, 24, 3, 24, 24, 36, 48], Gaps = [5, 24, 5, 24, 5, 24, 24, 36, 48, 48];

  private long[] m_Times = Gaps;
  private int m_LastState = -1;
  private long _secondsShown = -1;

  public Button SpinButton, RespinButton;
  public SceneObject RespinContainer, WheelContainer, CoinStartPosition;
  public Label TimerRespinText;

  /// <summary>Null until the city is opened for the first time.</summary>
  public static LuckyWheelButtonScript Instance { get; private set; }

  private static ref int FirstReminder => ref GameModel.Instance.GameState.LastNotificationLuckySpinBonusId;

  /// <summary>A new player who gets coins has the next machine choose a bet that suits them.</summary>
  public static void SetBet() => ProfileHelper.LetMachineChooseBet();

  public Vector3 GetCoinPosition() => CoinStartPosition.Position;

  public int GetState() => m_LastState;

  public void SetState(int state) {
    if (state == m_LastState) return;
    m_LastState = state;
    if (state is not (STATE_SPIN or STATE_RESPIN)) return;
    SpinButton.Object.Active = WheelContainer.Active = state == STATE_SPIN;
    RespinContainer.Active = state == STATE_RESPIN;
  }

  public void CancelNotification() {
    for (int i = 0; i <= m_Times.Length; i++) NotificationWrapper.CancelNotification(FirstReminder + i);
  }

  protected override void OnCreate() {
    Instance = this;
    m_Times = Profile.SessionCounter <= LastNewSession ? GapsOfNewPlayers : Gaps;
    RefreshOnTimeManagerInit();
    SpinButton.Click.Add(SpinButtonClick);
    RespinButton.Click.Add(() => {
      ButtonClick.Report(this, "RespinButtonClick");
      GameActionListenerManager.Instance.ActionRespinButttonClick();
    });
  }

  protected override void OnEnable() => OnFrame();

  protected override void OnFrame() {
    SetState(IsReady() ? STATE_SPIN : STATE_RESPIN);
    if (m_LastState == STATE_SPIN || (long)GetLuckyTimerFloat() == _secondsShown) return;
    _secondsShown = (long)GetLuckyTimerFloat();
    TimerRespinText.Text = GetLuckyTimer();
  }

  private void SpinButtonClick() {
    if (!IsReady()) return;
    SetBet();
    AnalyticsWrapper.TrackSpin();
    TimeManager.Instance.CreateTimer(LUCKY_SPIN_TIMER_ID, GetTimeToHourBonus());
    Profile.HoldsFreeWheelSpin = true;
    Ledger.Keep();
    CreateNewNotification();
    GameModel.Instance.Save(instantSave: false);
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<LuckyWheelPopUpView>();
  }

  private void CreateNewNotification() {
    CancelNotification();
    FirstReminder += m_Times.Length + 1;
    long seconds = (long)GetTimeToHourBonus();
    for (int i = 0; i <= m_Times.Length; i++) {
      if (i > 0) seconds += m_Times[i - 1] * Hour;
      NotificationWrapper.Notification(seconds, GameSettings.Current.Title, "Collect Your BIG Lucky Spin Bonus!", FirstReminder + i,
        NotificationWrapper.Types.Wheel);
    }
  }
}
