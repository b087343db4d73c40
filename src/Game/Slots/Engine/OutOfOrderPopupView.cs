namespace Morvane.Game.Slots.Engine;

/// <summary>Tells that a machine can't be opened because its data is damaged.</summary>
[ScreenViewPath("OutOfOrderPopup")]
public sealed class OutOfOrderPopupView : ScreenView {
  public SceneObject Panel;
  public Button ContinueButton;

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  protected override void OnCreate() => ContinueButton.Click.Add(ContinueButtonClick);

  private void ContinueButtonClick() => ButtonClick.Close(this);
}
