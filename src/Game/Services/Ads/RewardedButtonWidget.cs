/*
 * Switches a button between an active look and a waiting one that counts a timer down. Init stores
 * the settings and adds the click handler; UpdateUi then derives the look anew on enabling and on
 * each frame. That is why the setters only store a value and leave showing it to the next frame.
 */
namespace Morvane.Game.Services.Ads;

/// <summary>A button that pays for watching something. After each time it shows how long it has to wait.</summary>
public sealed class RewardedButtonWidget : Component {
  private string m_TimerId = "";
  private bool m_ShowAmount;
  private int m_Amount;
  /// <summary>
  /// The amount last written; null at first, so that even 0 gets its text.
  /// </summary>
  private int? _shownAmount;
  private long _shownSeconds = -1;

  public SceneObject ActiveObject, DisabledObject;
  public Button ActiveButton;
  public Label DisabledTimerText;
  public Label? AmountText;
  public bool m_Interactable = true;
  public Action? OnButtonClicked;

  /// <param name="timerId">While this timer runs, the button waits; empty for one that never waits.</param>
  public void Init(string timerId, bool showAmount, int amount) {
    m_TimerId = timerId;
    m_ShowAmount = showAmount;
    m_Amount = amount;
    m_Interactable = true;
    UpdateUi();
    ActiveButton.Click.Add(ActiveButtonClicked);
  }

  public void SetInteractable(bool interactable) => m_Interactable = interactable;

  public void SetAmount(int amount) => m_Amount = amount;

  protected override void OnEnable() => UpdateUi();

  protected override void OnFrame() => UpdateUi();

  private void UpdateUi() {
    if (!TimeManager.IsReady) return;
    // Null means ready: either no timer was named or it isn't running.
    TimerInfoVO? timer = m_TimerId != "" && TimeManager.Instance.IsRunning(m_TimerId) ? TimeManager.Instance.GetTimerInfo(m_TimerId) : null;
    bool isReady = timer is null;
    ActiveObject.Active = isReady;
    ActiveButton.Interactable = isReady && m_Interactable;
    DisabledObject.Active = !isReady;
    if (AmountText != null) {
      AmountText.Object.Active = isReady && m_ShowAmount;
      if (m_Amount != _shownAmount) AmountText.Text = $"+{m_Amount:#,##0}";
      _shownAmount = m_Amount;
    }
    if (timer is null) return;
    long seconds = (long)TimeManager.Instance.GetTimerInfoExpireteTime(timer);
    // The label is written only when the whole second changes, not each frame.
    if (seconds == _shownSeconds) return;
    _shownSeconds = seconds;
    DisabledTimerText.Text = DateTimeHelper.FormatDigital(seconds);
  }

  private void ActiveButtonClicked() {
    // Asked again because ActiveButton follows m_Interactable only at the next UpdateUi.
    if (m_Interactable) OnButtonClicked?.Invoke();
  }
}
