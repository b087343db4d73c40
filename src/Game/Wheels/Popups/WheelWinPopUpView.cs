/*
 * Shows what a stopped wheel has won and passes the news on once it is collected. SetParams has to
 * be called first: it takes the prize and then runs the base Init, which this class's own Init
 * leaves out. LieOver may follow, to copy the wheel's look and have that wheel closed together
 * with this popup.
 */
namespace Morvane.Game.Wheels.Popups;

/// <summary>What the lucky or the golden wheel has brought.</summary>
[ScreenViewPath("WheelWinPopUp")]
public sealed class WheelWinPopUpView : WheelResultView {
  private int m_WheelType;

  public SceneObject Panel;
  public Button _Collect;
  public Label _WinText;

  /// <summary>The wheel as it has stopped.</summary>
  public Image Frame, Disc, Pointer;

  /// <summary>The wheel's button, where the screen beneath has it.</summary>
  protected override Vector3 FlightStart =>
    LuckyWheelButtonScript.Instance is var button && button != null
    && button.Object.GetInParents<ScreenView>() == ScreenHolder.Instance._currentScreenItem?.Screen
      ? button.GetCoinPosition() : base.FlightStart;

  /// <summary>
  /// A golden wheel matches neither case and tells nothing, just as its StartSpin makes no promise.
  /// WheelPopupView.FadeOut calls this too, when it pays without showing the win.
  /// </summary>
  public static void TellJokerFriend(int wheelType) {
    if (wheelType == WheelPopupView.SPIN) JokerFriendScript.ActionAfterSpin();
    else if (wheelType == WheelPopupView.RESPIN) JokerFriendScript.ActionAfterReSpin();
  }

  /// <summary>It is ready only with its prize.</summary>
  public override void Init() { }

  public void SetParams(Due winCredits, int wheelType) {
    Award(winCredits);
    m_WheelType = wheelType;
    _WinText.Text = StringHelper.FormatCurrency(Prize, prefix: true);
    base.Init();
  }

  public void LieOver(WheelPopupView wheel) {
    Wheel = wheel;
    SceneObject body = wheel._WheelEngine.BodyWheel;
    (Frame.Picture, Disc.Picture, Pointer.Picture) =
      (wheel.SpinButton.Get<Image>()!.Picture, body.Get<Image>()!.Picture, wheel.Pointer.Picture);
    // The picture alone would lie unturned; with the angle copied, the field that has won stays
    // under the pointer.
    Disc.Object.LocalTurn = body.LocalTurn;
  }

  /// <summary>For coins that aren't owed yet.</summary>
  public void InitOverride(long winCredits, int wheelType) => SetParams(Ledger.Owe(winCredits), wheelType);

  public override void SetSampleParams() => InitOverride(LuckyWheelButtonScript.GetHourlyIncomeValue(), WheelPopupView.SPIN);

  public override void FadeIn() => PopupEntrance.SpringIn(Panel, AudioConstants.Prize);

  protected override void OnCreate() {
    base.OnCreate();
    _Collect.Click.Add(CollectButtonClick);
  }

  protected override void OnCollected(long coins) => TellJokerFriend(m_WheelType);
}
