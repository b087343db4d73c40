/*
 * Serves both ends of the free spins with one popup. The caller first runs InitBeforeStart or
 * InitBeforeShowFinal, which picks the panel, its decoration and its sound, and then Show; OnShow
 * reads isFinalWindow to decide whether to wake the spin button after a pause or to start the
 * final count. Either button switches both panels off and closes the popup.
 */
using System.Collections;
using System.Globalization;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.BonusSpins;

/// <summary>Announces free spins on one panel and counts up their win on the other. A button wakes only when there was time to read.</summary>
public abstract class FreeSpinsFeaturePopup : SlotPopup {
  private const double CountSeconds = 1, LookSeconds = 1.2, ReadSeconds = 2;

  public SceneObject PanelStart, PanelEnd;
  public TextHelper WinCreditText;
  public Label WinSpinsText;
  public Button ButtonCollectSpin, ButtonCollectWin;

  /// <summary>What celebrates, and what stands in its place beside the $0 of spins that have won nothing.</summary>
  public List<SceneObject> Cheers = [], Comforts = [];

  private long winCredit;
  private bool isFinalWindow;

  /// <summary>The player has seen the sum grow already, and only has it confirmed.</summary>
  protected virtual bool IsSumKnown => false;

  public void InitBeforeStart(int spins) {
    // Has to be set before Prepare, which chooses the sound by it.
    isFinalWindow = false;
    Prepare(PanelStart, isGoodNews: true);
    WinSpinsText.Text = spins.ToString(CultureInfo.InvariantCulture);
  }

  public void InitBeforeShowFinal(long winCredit) {
    (isFinalWindow, this.winCredit) = (true, winCredit);
    Prepare(PanelEnd, isGoodNews: winCredit > 0);
    // A known sum stands there from the start; otherwise the label stays empty until the count
    // begins, so no earlier win shows through.
    if (IsSumKnown) WinCreditText.SetNumber(winCredit);
    else WinCreditText.SetText("");
  }

  protected override void OnCreate() {
    base.OnCreate();
    WinCreditText.SetPrefix("$");
    ButtonCollectSpin.Click.Add(ButtonCollectSpinCliked);
    ButtonCollectWin.Click.Add(ButtonCollectWinClicked);
  }

  protected override IEnumerator OnShow() {
    if (isFinalWindow) SetFinalWinCredit(winCredit);
    else Tweens.Pause(ReadSeconds).Named(MasterEngine.TweensId).OnComplete(ShowPanelStartComplete);
    yield return null;
  }

  private void Prepare(SceneObject panel, bool isGoodNews) {
    ShowOnly(panel);
    Cheers.ForEach(cheer => cheer.Active = isGoodNews);
    Comforts.ForEach(comfort => comfort.Active = !isGoodNews);
    Object.Active = true;
    SoundModelNew.Instance.Play(isFinalWindow ? AudioConstants.Free_end : AudioConstants.Free_start);
  }

  /// <summary>
  /// A known sum gets a count of 0 seconds, but the look time of 1.2 seconds is passed either way.
  /// </summary>
  private void SetFinalWinCredit(long winCredit) =>
    FinalCount.Start(WinCreditText, winCredit, ButtonCollectWin, LookSeconds, IsSumKnown ? 0 : CountSeconds);

  private void ShowPanelStartComplete() => ButtonCollectSpin.Interactable = true;

  private void ButtonCollectSpinCliked() {
    ButtonClick.Report(this);
    Close();
  }

  private void ButtonCollectWinClicked() {
    ButtonClick.Report(this);
    Close();
  }

  private void Close() {
    ShowOnly(panel: null);
    ClosePopup();
  }

  /// <summary>
  /// Puts both buttons to sleep at each change of panel, so that a click has to wait for what
  /// OnShow starts; null matches neither panel and hides both.
  /// </summary>
  private void ShowOnly(SceneObject? panel) {
    ButtonCollectSpin.Interactable = ButtonCollectWin.Interactable = false;
    (PanelStart.Active, PanelEnd.Active) = (panel == PanelStart, panel == PanelEnd);
  }
}

public sealed class DeepSeaFeaturePopup : FreeSpinsFeaturePopup;

public sealed class JewelleryNewFeaturePopup : FreeSpinsFeaturePopup;

public sealed class LuckyFeaturePopup : FreeSpinsFeaturePopup {
  protected override bool IsSumKnown => true;
}
