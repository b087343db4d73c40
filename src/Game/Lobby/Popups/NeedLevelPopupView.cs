/*
 * Shows a level and a text that one of the two SetParams fills in, and closes on the button.
 */
namespace Morvane.Game.Lobby.Popups;

/// <summary>Says which level opens what the player has pressed.</summary>
[ScreenViewPath("NeedLevelPopup")]
public sealed class NeedLevelPopupView : ScreenView {
  public SceneObject Panel;
  public Button ContinueButton;
  public Label LevelText, MainText;

  public void SetParams(int requiredLevel, string mainText) {
    LevelText.Text = $"{requiredLevel}";
    // Only an empty text picks the wording for machines, so 25 with "" gives "Level 25 unlocks
    // this machine."; null doesn't count as empty.
    MainText.Text = mainText == "" ? $"Level {requiredLevel} unlocks this machine.\nKeep playing!" : mainText;
  }

  public void SetParams(int requiredLevel) => SetParams(requiredLevel, $"You need level {requiredLevel}.\nKeep playing!");

  public override void SetSampleParams() => SetParams(25);

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, "not_allowed");

  protected override void OnCreate() => ContinueButton.Click.Add(ContinueButtonClick);

  private void ContinueButtonClick() => ButtonClick.Close(this);
}
