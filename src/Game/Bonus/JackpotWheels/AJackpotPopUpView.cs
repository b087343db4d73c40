using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Wheels.Popups;
using Morvane.Game.Wheels.Turning;

namespace Morvane.Game.Bonus.JackpotWheels;

/// <summary>
/// Shows one turn of a jackpot wheel, and opens the popup of what it has brought; that closes both. By itself it is the minor wheel
/// with a single, short turn.
/// </summary>
[ScreenViewPath("JackpotShortWheelPopUp")]
[Alone(Machine = SlotsFactory.SlotDefSizzlingJackpotSmallNew)]
public class AJackpotPopUpView : ScreenView {
  protected const int FieldCount = 24;
  private const double SecondsOnField = 2.5;

  private JackpotWheelTurn? _turn;
  private string slotId = "";
  private bool m_IntroCompleted;

  /// <summary>The entrance; the wheel can't be turned before its end.</summary>
  public AnimationBasic AnimationBasic;

  /// <summary>Lights the field that has won. It lies on the wheel, over the first field.</summary>
  public SceneObject WinAnimation;
  public List<JackpotItemOnWheel> _JackpotItemOnWheel = [];
  public Button SpinButton;

  /// <summary>Covers the turning wheel; a press begins its last turn.</summary>
  public Button HurryButton;
  public JackpotWheel _WheelEngine;

  /// <summary>For the jackpots on this wheel, the highest first.</summary>
  public List<JackpotCounterComponent> Counters = [];
  public string Music = "";

  /// <summary>The wheel stands: coins and free spins. Its listeners are forgotten when the popup closes.</summary>
  public Signal<long, int> OnSpinCompleted { get; } = new();

  protected virtual int JackpotType => JackpotManazer.TYPE_MINOR;

  /// <summary>From the field under the pointer on, against the clock.</summary>
  protected static IEnumerable<int> FieldIds => Enumerable.Range(1, FieldCount).Reverse();

  public static Type Of(int jackpotType) => jackpotType switch {
    JackpotManazer.TYPE_MINOR => typeof(JackpotMinorWheelPopUpView),
    JackpotManazer.TYPE_MAJOR => typeof(JackpotMajorWheelPopUpView),
    _ => typeof(JackpotGrantWheelPopUpView),
  };

  /// <param name="turn">Its prize is owed already.</param>
  public void SetParams(long currentBet, string currentSlotId, JackpotWheelTurn turn) {
    (_turn, slotId, m_IntroCompleted) = (turn, currentSlotId, false);
    WinAnimation.Active = HurryButton.Object.Active = false;
    SpinButton.Object.Active = true;
    JackpotManazer.Instance.Pause(turn.Jackpots);
    SetSettings();
    _WheelEngine.BodyWheel.LocalTurn = 0;
    _WheelEngine._DefitionList =
      [new(turn.Drawn._Id, probability: 1, turn.Drawn._BaseCreditsMultiplicator, turn.Drawn._FreeSpin, turn.Drawn._JackpotId)];
    foreach (var (label, id) in _JackpotItemOnWheel.Zip(_WheelEngine._Ids))
      label._InfoText.Text = WordsOn(turn.Fields.Find(field => field._Id == id)!, currentBet);
    for (int i = 0; i < Counters.Count; i++) Counters[i].SetJackpotId(JackpotBets.IdOf(turn.Type - i), slotId, currentBet);
  }

  public override void SetSampleParams() {
    const string machine = SlotsFactory.SlotDefSizzlingJackpotSmallNew;
    long bet = new JackpotBets(machine)[JackpotType];
    var turn = JackpotWheelTurn.Draw(JackpotType, isFirst: false, machine, bet);
    Ledger.Owe(turn.Prize);
    SetParams(bet, machine, turn);
  }

  public override void FadeIn() {
    SoundModelNew.Instance.Play(Music);
    AnimationBasic.PlayOnIndexForce();
  }

  public override void FadeOut() {
    _WheelEngine.Halt();
    // Closed by force, before a popup could pay it.
    Once.Take(ref _turn)?.Prize.Pay();
    OnSpinCompleted.RemoveAll();
    JackpotManazer.Instance.Continue();
    base.FadeOut();
  }

  public override bool CanClose() => _turn is null;

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal: false, WheelPopupView.BackdropTint);

  protected override void OnCreate() {
    SpinButton.Click.Add(SpinButtonClick);
    HurryButton.Click.Add(HurryButtonClick);
    _WheelEngine._SIGNAL_COMPLETED.Add(SpinCompleted);
    AnimationBasic.SIGNAL_ANIMATION_COMPLETED.Add(_ => m_IntroCompleted = true);
  }

  protected virtual void SetSettings() => _WheelEngine.SetSettings(FieldIds, timesRotation: 1, rotationTimeCoef: .01f, Eases.OutCubic);

  private static string WordsOn(JackpotWheelDefinition field, long bet) =>
    field._JackpotId is { } jackpot ? jackpot["Jackpot".Length..].ToUpperInvariant()
    : field._FreeSpin != 0 ? $"{field._FreeSpin} FREE"
    : StringHelper.FormatCurrency(JackpotWheelTurn.CoinsOf(field, bet), prefix: false);

  private void SpinButtonClick() {
    if (!m_IntroCompleted || !SpinButton.Object.Active) return;
    ButtonClick.Report(this);
    StartSpin();
  }

  private void HurryButtonClick() {
    ButtonClick.Report(this);
    HurryButton.Object.Active = false;
    _WheelEngine.Hurry();
  }

  private void StartSpin() {
    SpinButton.Object.Active = false;
    HurryButton.Object.Active = true;
    _WheelEngine.Spin();
  }

  private void SpinCompleted(int id) {
    var (field, prize) = (_turn!.Drawn, _turn.Prize);
    HurryButton.Object.Active = false;
    WinAnimation.LocalTurn = _WheelEngine._Ids.IndexOf(id) * _WheelEngine.FieldDegrees;
    WinAnimation.Active = true;
    if (field._JackpotId is null) ReportWin(field._FreeSpin != 0 ? "free_games" : "price");
    After(SecondsOnField, () => {
      if (field._JackpotId is { } jackpot) ReportWin(jackpot);
      ScreenHolder.Instance.ShowScreen(PopupOf(field), view => ((WheelPrizeView)view).SetParams(prize, field._FreeSpin, wheel: this));
    });
    OnSpinCompleted.Dispatch(prize.Coins, field._FreeSpin);

    void ReportWin(string kind) =>
      AnalyticsWrapper.TrackJackpotWon(ScreenHolder.GetPathId(GetType())!, kind, prize.Coins, field._FreeSpin, slotId);
  }

  private static Type PopupOf(JackpotWheelDefinition field) =>
    field._JackpotId is not { } jackpot ? field._FreeSpin != 0 ? typeof(JackpotFreeGanesWinPopUpView) : typeof(JackpotCoinsWinPopView)
    : JackpotManazer.Instance.GetJackpotDefinition(jackpot)._JackpotType switch {
      JackpotManazer.TYPE_GRAND => typeof(JackpotGrandWinPopUp),
      JackpotManazer.TYPE_MAJOR => typeof(JackpotMajorWinPopUp),
      _ => typeof(JackpotMinorWinPopUp),
    };
}

/// <summary>The wheel that a full glass opens. It creeps to its field for half a minute, and stops anywhere in it.</summary>
public abstract class GlassWheelPopUpView : AJackpotPopUpView {
  protected override void SetSettings() {
    _WheelEngine.SetSettings(FieldIds, timesRotation: 6, rotationTimeCoef: .015f, Eases.OutQuint);
    _WheelEngine.ShiftCount = _WheelEngine.CheckMinimalSpeedWheel = true;
  }
}

[ScreenViewPath("JackpotMinorWheelPopUp")]
public sealed class JackpotMinorWheelPopUpView : GlassWheelPopUpView;

[ScreenViewPath("JackpotMajorWheelPopUp")]
public sealed class JackpotMajorWheelPopUpView : GlassWheelPopUpView {
  protected override int JackpotType => JackpotManazer.TYPE_MAJOR;
}

[ScreenViewPath("JackpotGrandWheelPopUp")]
public sealed class JackpotGrantWheelPopUpView : GlassWheelPopUpView {
  protected override int JackpotType => JackpotManazer.TYPE_GRAND;
}
