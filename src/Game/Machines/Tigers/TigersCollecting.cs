using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Tigers;

/// <summary>Shows the jackpot grow and the eyes open, and pays it in a window of its own.</summary>
public sealed class TigersCollecting : Collecting {
  private const double PauseSeconds = 1, OpenSeconds = .5, AdmireSeconds = 3;

  /// <summary>What the player has seen of his record so far, which is ahead of the reels.</summary>
  private readonly TigersCollectingVo tigersData = new();

  public Image BgImage;
  public Button ButtonCollectJackpot;
  public TextHelper TigerEyeJackpotWindowText;
  public SceneObject TigerEyeJackpotWindow;
  public TigerEyeScript TigerEye;

  private TigersRules Rules => (TigersRules)engine.Rules;

  public override void Redraw() {
    CatchUp();
    TigerEye.RefreshClear();
  }

  /// <summary>The tiger roars, and the eyes stay as many as they are.</summary>
  public void AddTigerEye() => engine.Coroutines.StartRoutine(TigerEye.AddTigerEyeWithAnimation());

  protected override void OnInit() {
    CatchUp();
    TigerEyeJackpotWindowText.SetPrefix("$");
    ButtonCollectJackpot.Click.Add(OnCollectJackpotClicked);
    TigerEye.Init(tigersData);
  }

  protected override void OnEnter() {
    tigersData.Jackpot += Rules.Growth;
    TigerEye.RefreshJackpot();
    if (engine.Plan is TigerEyePlan plan) Hold(Process(plan));
    else CanContinue = true;
  }

  protected override bool OnSpinPressed() {
    engine.RefreshTimeScale(isFastMode: tigersData.JackpotCounter < TigersRules.EyesToWin);
    return true;
  }

  [PlayStep("roar")]
  private static void Roar() => ((TigersCollecting)MasterEngine.Ins.collecting!).AddTigerEye();

  private void CatchUp() => (tigersData.Jackpot, tigersData.JackpotCounter) = (Rules.Record.Jackpot, Rules.Record.JackpotCounter);

  private IEnumerator Process(TigerEyePlan plan) {
    tigersData.JackpotCounter++;
    yield return TigerEye.AddTigerEyeWithAnimation();
    if (plan.Jackpot is { } jackpot) yield return ShowTigerEyeJackpotWindow(jackpot.Coins);
  }

  private IEnumerator ShowTigerEyeJackpotWindow(long jackpot) {
    engine.RefreshTimeScale(isFastMode: false);
    ButtonCollectJackpot.Interactable = false;
    TigerEyeJackpotWindowText.SetNumber(0);
    yield return Wait.Seconds(PauseSeconds);
    RenderBackground();
    TigerEyeJackpotWindow.Active = true;
    TigerEyeJackpotWindow.ScaleFrom(0, OpenSeconds).Ease(Eases.OutBack).Named(MasterEngine.TweensId);
    yield return Wait.Seconds(PauseSeconds);
    FinalCount.Start(TigerEyeJackpotWindowText, jackpot, ButtonCollectJackpot, AdmireSeconds);
    yield return Wait.While(() => TigerEyeJackpotWindow.Active);
  }

  private void OnCollectJackpotClicked() {
    if (!TigerEyeJackpotWindow.Active) return;
    ButtonClick.Report(this);
    engine.PayPrize(((TigerEyePlan)engine.Plan!).Jackpot!, TigerEye.JackpotText.Object.Position);
    WindowsHide();
    ShowTigerEyeJackpotWindowComplete();
  }

  private void ShowTigerEyeJackpotWindowComplete() {
    if (engine.IsCountingWin) engine.ListaBot.RefreshWin(withAnimation: true, timeAnim: .4f);
    Redraw();
    engine.OnCollectingEnd.Dispatch();
  }

  private void RenderBackground() {
    ScreenHolder.Instance.Afterimage.Leave();
    BgImage.Picture = PopupBackdrop.Blurred();
    (BgImage.Object.Active, engine.ListaBot.Object.Active) = (true, false);
  }

  private void WindowsHide() {
    ScreenHolder.Instance.Afterimage.Leave();
    BgImage.Picture = null;
    (TigerEyeJackpotWindow.Active, BgImage.Object.Active, engine.ListaBot.Object.Active) = (false, false, true);
  }
}
