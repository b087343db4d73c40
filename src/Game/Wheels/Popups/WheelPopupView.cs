using Morvane.Game.Data.Products;
using Morvane.Game.Foundation;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Products;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Wheels.Turning;

namespace Morvane.Game.Wheels.Popups;

/// <summary>A wheel beside the list of its prizes, for one spin that is free or bought. The prize is the player's as soon as it turns.</summary>
public abstract class WheelPopupView : ScreenView {
  public const int SPIN = 0, RESPIN = 1, DEAL_OF_FUN = 2;

  /// <summary>Of the picture behind the wheels and their gifts.</summary>
  public const uint BackdropTint = 0x5A3838CE;

  private const string SpinCaption = "<size=50>SPIN</size>";
  private const double CheerSeconds = 2.5;

  private Due? _prize;
  private double _stoppedAt;
  private bool _isLocked, _isPaidFor;

  protected int m_TypeOfWheel;
  protected string m_GameProductId = "";
  protected bool m_AllowedArrow = true;

  public SceneObject Panel, Selector, _SpinButton, _ArrowAnimation;
  public Button CloseButton, SpinButton;
  public LuckyWheel _WheelEngine;
  public Label _SpinText;
  public Image Pointer;

  /// <summary>From top to bottom.</summary>
  public WheelTableItem[] _Items;

  /// <summary>Lies on the wheel's body, and is turned to the field that has won.</summary>
  public SceneObject WonField;

  /// <summary>Confetti and coins for the moment of the stop.</summary>
  public SceneObject Cheer;

  public long _WinCredits { get; private set; }

  protected static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  private bool m_PaidMode => m_TypeOfWheel != SPIN;
  private bool HasGoldenStopped => m_TypeOfWheel == DEAL_OF_FUN && WonField.Active;

  protected bool m_LockedClick {
    get => _isLocked;
    set => (_isLocked, SpinButton.Interactable) = (value, !value);
  }

  /// <summary>The ids of the fields, the richest first.</summary>
  protected abstract IReadOnlyList<int> SortedIdsByMultyplicator();

  /// <summary>For a spin that was paid for while no wheel waited for it.</summary>
  public static void Deliver<T>(GameProductVo product) where T : WheelPopupView =>
    ScreenHolder.Instance.ShowScreen<T>(view => view.TakePayment(product));

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, BackdropTint);

  /// <summary>An offer can be turned down, and the golden wheel left once it stands.</summary>
  public override bool CanClose() => CloseButton.Object.Active && !m_LockedClick || HasGoldenStopped;

  /// <summary>Closed before the win was shown, it pays all the same: at once, or by the win that follows a golden wheel's stop.</summary>
  public override void FadeOut() {
    base.FadeOut();
    _WheelEngine.Halt();
    Tweens.Kill(this);
    Tweens.Kill(_WheelEngine.WheelContainer);
    if (Once.Take(ref _prize) is not { } prize) return;
    if (HasGoldenStopped) {
      ScreenHolder.Instance.ShowWhenFree(_stoppedAt + CheerSeconds - Clock.Now, () => ShowWin(prize));
      return;
    }
    prize.Pay();
    WheelWinPopUpView.TellJokerFriend(m_TypeOfWheel);
  }

  protected static List<int> RichestFirst(IEnumerable<WheelDefinition> fields) =>
    fields.OrderByDescending(field => field._BaseCreditsMultiplicator).ToList().ConvertAll(field => field._Id);

  protected override void OnCreate() {
    base.OnCreate();
    CloseButton.Click.Add(CloseButtonClick);
    SpinButton.Click.Add(SpinButtonClick);
    _WheelEngine._SIGNAL_COMPLETED.Add(SpinCompleted);
  }

  /// <summary>Chooses the type of the wheel and what it sells.</summary>
  protected abstract void SetSettings();

  /// <summary>The name under which what it sells is reported.</summary>
  protected abstract string GetTypeAnalyticsString();

  /// <summary>Puts back what the last spin has left, and makes the offer.</summary>
  protected void Reset() {
    SetSettings();
    AnalyticsWrapper.TrackOfferConversion(GetTypeAnalyticsString(), m_GameProductId, "show");
    if (m_PaidMode) ProfileHelper.AddImpressionBuySomething();
    (_WinCredits, m_LockedClick, _isPaidFor) = (0, false, false);
    _SpinText.Text = m_PaidMode ? $"{SpinCaption}\n{PurchaseHelper.GetLocalizedPriceStringByGameProcutId(m_GameProductId).Price}" : SpinCaption;
    m_AllowedArrow = m_PaidMode || Profile.SpinCollected == 0;
    (CloseButton.Object.Active, SpinButton.TakesSpace) = (m_PaidMode, !m_PaidMode);
    _SpinButton.Active = true;
    _ArrowAnimation.Active = Selector.Active = WonField.Active = Cheer.Active = false;
    _WheelEngine.BodyWheel.LocalTurn = 0;
    foreach (var row in _Items) Tweens.Kill(row.Object);
  }

  /// <summary>From now on the wheel only waits to be turned.</summary>
  protected virtual void TakePayment(GameProductVo product) {
    (m_GameProductId, _isPaidFor, _SpinText.Text) = (product.GameProductId, true, SpinCaption);
    (CloseButton.Object.Active, SpinButton.TakesSpace) = (false, true);
  }

  /// <summary>Lets the wheel come in, and points at its button when it has.</summary>
  protected void OpenWheel(Action? then = null) => _WheelEngine.OpenAnimation(() => {
    _ArrowAnimation.Active = m_AllowedArrow && _SpinButton.Active;
    then?.Invoke();
  });

  protected void RollUpPanel(float x) {
    Tweens.Kill(Panel);
    Panel.At = new(x, 0);
    Panel.MoveYFrom(-600, .65).Ease(Eases.OutBackBy(.6f)).Delay(.2);
  }

  protected virtual void StartSpin() {
    m_LockedClick = true;
    _WheelEngine.Spin();
    _WinCredits = GetCurrencyFromTableById(_WheelEngine.DrawnId);
    _prize = Ledger.Owe(_WinCredits);
    Profile.SpinCollected++;
    if (m_TypeOfWheel != DEAL_OF_FUN) JokerFriendScript.Promise();
    Selector.Active = _ArrowAnimation.Active = _SpinButton.Active = CloseButton.Object.Active = false;
  }

  protected virtual void SpinCompleted(int id) {
    foreach (var row in _Items) row.ShowResult(hasWon: row._Id == id);
    WonField.LocalTurn = _WheelEngine.FieldDegrees * _WheelEngine._Ids.IndexOf(id);
    WonField.Active = Cheer.Active = true;
    _WheelEngine.WheelContainer.ScaleFrom(1.06f, .8).Ease(Eases.OutElastic);
    Report(id);
    _stoppedAt = Clock.Now;
    After(CheerSeconds, () => ShowWin(Once.Take(ref _prize)!));
  }

  protected WheelTableItem? RowOf(int id) => Array.Find(_Items, row => row._Id == id);

  /// <summary>Lays the frame behind a row, so far beside its place.</summary>
  protected void Select(WheelTableItem row, float y, float shift) {
    (Selector.At, Selector.Active) = (new(row.Object.At.X + shift, y), true);
    Selector.MoveToLast();
    row.Object.MoveToLast();
  }

  private long GetCurrencyFromTableById(int id) => RowOf(id) is var row && row != null ? row._Currency : 0;

  private void SpinButtonClick() {
    if (m_LockedClick) return;
    ButtonClick.Report(this);
    if (!m_PaidMode) {
      Profile.HoldsFreeWheelSpin = false;
      StartSpin();
    } else if (_isPaidFor) SpinBought(m_GameProductId, isBought: true);
    else {
      // Until the store answers, nothing is bought twice and the wheel stays open for its spin.
      m_LockedClick = true;
      AnalyticsWrapper.TrackOfferConversion(GetTypeAnalyticsString(), m_GameProductId, "click");
      PurchaseScript.Instance.BuyProductById(m_GameProductId, SpinBought);
    }
  }

  private void SpinBought(string productId, bool isBought) {
    if (!ScreenHolder.Instance._openedPopups.Exists(popup => popup.Screen == this)) {
      if (isBought) PaidGoods.DeliverAll();
      return;
    }
    if (isBought && PaidGoods.Take(productId)) {
      // Only a note in the profile, of how far off the free spin was: nothing waits for this timer.
      TimeManager.Instance.CreateTimer("ZmazatLuckySpinTimerId", Math.Max(0, LuckyWheelButtonScript.GetLuckyTimerFloat()));
      StartSpin();
    } else (m_LockedClick, CloseButton.Object.Active) = (false, true);
  }

  private void CloseButtonClick() {
    if (!m_LockedClick && CanClose()) ButtonClick.Close(this);
  }

  private void Report(int id) {
    if (!m_PaidMode) {
      BrainScript.TrackFreeAddCredit(_WinCredits);
      AnalyticsWrapper.TrackSpinCompleted(_WinCredits, id);
      return;
    }
    if (AnalyticsWrapper.LastRealPaymentData is { } payment) (payment["win_credit"], payment["win_id"]) = (_WinCredits, id);
    AnalyticsWrapper.TrackOfferConversion(GetTypeAnalyticsString(), m_GameProductId, "buy");
    BrainScript.TrackRealPaymentAddCredit(_WinCredits);
  }

  private void ShowWin(Due prize) => ScreenHolder.Instance.ShowScreen<WheelWinPopUpView>(view => {
    view.SetParams(prize, m_TypeOfWheel);
    view.LieOver(this);
  });
}
