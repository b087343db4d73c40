/*
 * Tells the player there is nothing to watch: its panel slides in, and a click on OkButton closes
 * it.
 */
namespace Morvane.Game.Services.Ads;

/// <summary>There is nothing to watch right now.</summary>
[ScreenViewPath("NoAdsPopup")]
public sealed class NoAdsPopupView : ScreenView {
  public SceneObject Panel;
  public Button OkButton;

  public override void FadeIn() => PopupEntrance.SlideIn(Panel);

  protected override void OnCreate() => OkButton.Click.Add(YesButtonClick);

  private void YesButtonClick() => ButtonClick.Close(this);
}
