/*
 * Shows the total of the free spins in steps: the panel grows, the amount counts up, and the
 * collect button closes it again. SizzlingJackpotFeatureGame opens it and waits until its object
 * is inactive, so that flag is what lets the machine go on.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>Tells what all free spins have won. The machine pays it when this has closed.</summary>
public sealed class SizzlingJackpotFGWindowScript : Component {
  private const double OpensAt = .1, OpenSeconds = .5, CloseSeconds = .4;

  public Image BgImage;
  public SceneObject PanelEnd;
  public Button CollectButton;
  public TextHelper WinCreditText;

  public void ShowFinalWinWindow(long winCredit) {
    Log.Debug($"ShowFinalWinWindow:{winCredit}");
    CollectButton.Interactable = false;
    WinCreditText.SetText("");
    ScreenHolder.Instance.Afterimage.Leave();
    BgImage.Picture = PopupBackdrop.Blurred();
    Object.Active = true;
    SoundModelNew.Instance.Play(AudioConstants.Free_end);
    // Flat in x and y but not in z, so the panel starts out of sight and grows to 1.
    PanelEnd.LocalScale = Vector3.UnitZ;
    Tweens.Sequence()
      .Insert(OpensAt, PanelEnd.ScaleTo(1, OpenSeconds).Ease(Eases.OutBack))
      .InsertCallback(OpensAt + OpenSeconds, () => SetFinalWinCredit(winCredit))
      .Named(MasterEngine.TweensId);
  }

  protected override void OnCreate() => CollectButton.Click.Add(CollectButtonClick);

  private void SetFinalWinCredit(long winCredit) => FinalCount.Start(WinCreditText, winCredit, CollectButton);

  private void CollectButtonClick() {
    ButtonClick.Report(this);
    // Off before the closing starts, so a second click can't start it again.
    CollectButton.Interactable = false;
    PanelEnd.ScaleTo(0, CloseSeconds).Ease(Eases.InExpo).Named(MasterEngine.TweensId).OnComplete(() => {
      ScreenHolder.Instance.Afterimage.Leave();
      // Only now, after the panel has shrunk, does the feature game's wait end.
      Object.Active = false;
      BgImage.Picture = null;
    });
  }
}
