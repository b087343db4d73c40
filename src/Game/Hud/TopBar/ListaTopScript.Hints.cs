using Morvane.Game.App.PiggyBank;
using Morvane.Game.Shop.Piggy;

namespace Morvane.Game.Hud.TopBar;

// Two hints, each once in a player's life: where an offer waits, and then where the piggy bank does.
public sealed partial class ListaTopScript {
  private const double OfferHintSeconds = 12, PiggyHintSeconds = 20, HintGrows = .35;
  private const int OfferStep = 0, PiggyStep = 1;

  /// <summary>Hangs below the button of which it tells.</summary>
  public SceneObject _TutorialInfo;
  public SceneObject OfferHint, PiggyHint;

  /// <summary>The popup of a timed offer has closed for the first time since the offer began.</summary>
  public void ShowOfferHint() => ShowHint(OfferStep, specialOfferComponent, OfferHintSeconds);

  private void PopupClosed(ScreenItem popup, bool actionCloseAll) {
    HideHint();
    if (!popup.IsScreen<PigyEmptyPopupView>() && !popup.IsScreen<PigyFullPopupView>()) return;
    if (PiggyBankHelper.IsPiggyBankFull()) ShowHint(PiggyStep, PigyButton, PiggyHintSeconds);
  }

  private void ShowHint(int step, Button button, double seconds) {
    UserProfileVo profile = UserModel.Instance.UserProfileVo;
    if (profile.TutorialListaTopStep != step) return;
    profile.TutorialListaTopStep++;
    profile.Save();

    HideHint();
    OfferHint.Active = step == OfferStep;
    PiggyHint.Active = step == PiggyStep;
    _TutorialInfo.Position = _TutorialInfo.Position with { X = button.Object.Position.X };
    _TutorialInfo.Active = true;
    _TutorialInfo.LocalScale = new(0, 0, 1);
    _TutorialInfo.ScaleTo(1, HintGrows).Ease(Eases.OutBack);
    Tweens.Pause(seconds, _TutorialInfo).OnComplete(HideHint);
  }

  public void HideHint() {
    Tweens.Kill(_TutorialInfo);
    _TutorialInfo.Active = false;
  }
}
