using Morvane.Game.City.Wheel;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Wheels;

/// <summary>The way to the lucky wheel: a free spin when its time has come, and until then a countdown and a spin to buy.</summary>
public sealed partial class LuckyWheelButtonScript : Component {
  public const int STATE_SPIN = 0, STATE_RESPIN = 1, STATE_DEAL_OF_FUN = 2;

  private int m_LastState = -1;
  private long _secondsShown = -1;

  public Button SpinButton, RespinButton;
  public SceneObject RespinContainer, WheelContainer, CoinStartPosition;
  public Label TimerRespinText;

  /// <summary>Null until the city is opened for the first time.</summary>
  public static LuckyWheelButtonScript Instance { get; private set; }

  /// <summary>A new player who gets coins has the next machine choose a bet that suits them.</summary>
  public static void SetBet() => ProfileHelper.LetMachineChooseBeginnersBet();

  public Vector3 GetCoinPosition() => CoinStartPosition.Position;

  public int GetState() => m_LastState;

  public void SetState(int state) {
    if (state == m_LastState) return;
    m_LastState = state;
    if (state is not (STATE_SPIN or STATE_RESPIN)) return;
    SpinButton.Object.Active = WheelContainer.Active = state == STATE_SPIN;
    RespinContainer.Active = state == STATE_RESPIN;
  }

  protected override void OnCreate() {
    Instance = this;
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
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<LuckyWheelPopUpView>();
  }
}
