using Morvane.Engine.Window;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Services.Rating;

/// <summary>Asks for a rating on the game's page.</summary>
[ScreenViewPath("RateUsPopup")]
public sealed class RateUsPopupView : ScreenView {
  public SceneObject Panel;
  public Button CloseButton, RateButton, LaterButton;

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  public override bool CanClose() => false;

  public override void NavigationBackClicked() {
    ButtonClick.Report(this);
    RateUsMediator.Instance.NeverClicked();
    Close();
  }

  protected override void OnCreate() {
    CloseButton.Click.Add(NavigationBackClicked);
    LaterButton.Click.Add(LaterButtonClick);
    RateButton.Click.Add(RateButtonClick);
  }

  private void LaterButtonClick() {
    ButtonClick.Report(this);
    RateUsMediator.Instance.LaterClicked();
    Close();
  }

  private void RateButtonClick() {
    ButtonClick.Report(this);
    RateUsMediator.Instance.RateClicked();
    Desktop.OpenPage(GameSettings.Current.StoreUrl);
    Close();
  }
}
