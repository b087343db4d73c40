using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Engine.Window;
using Morvane.Game.App.Device;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Sound;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Components;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Outside.Config;

namespace Morvane.Game.Lobby.Popups;

/// <summary>The settings that a player changes in the game.</summary>
[ScreenViewPath("OptionsPopup"), KeepsPictures]
public sealed class OptionsPopupView : ScreenView {
  public SceneObject Panel;
  public Button CloseButton, SoundButton, ExitButton, CopyGuidButton, TermsAndCoindtionButton;
  public ToggleButtonBezec SoundSwitch;
  /// <summary>Tells that the id can now be pasted.</summary>
  public SceneObject SuccessCopyBar;
  public Label VersionText, GUIDText;

  public override void Init() {
    SoundSwitch.SetState(GameModel.Instance.GameState.IsAudioEnabled, false);
    VersionText.Text = $"version {GameSettings.Current.Version}.{ServerModel.Instance.CurrentServerConfig.Version}";
    GUIDText.Text = $"UID:{CloudDatabase.DeviceId}";
    SuccessCopyBar.Opacity = 0;
    TermsAndCoindtionButton.Object.Active = GameSettings.Current.PrivacyPolicyUrl != "";
  }

  public override void FadeIn() => PopupEntrance.SlideIn(Panel);

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseButtonClick);
    SoundButton.Click.Add(SoundButtonClick);
    CopyGuidButton.Click.Add(CopyGuidButtonClick);
    TermsAndCoindtionButton.Click.Add(TermsAndConditionButtonClick);
    ExitButton.Click.Add(ExitButtonClick);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);

  private void SoundButtonClick() {
    ButtonClick.Report(this);
    SoundModelNew.Instance.SwitchAudio();
    SoundSwitch.SetState(GameModel.Instance.GameState.IsAudioEnabled, true);
  }

  private void CopyGuidButtonClick() {
    ButtonClick.Report(this);
    Desktop.Copy(CloudDatabase.DeviceId);
    Tweens.Kill(SuccessCopyBar);
    SuccessCopyBar.Opacity = 1;
    SuccessCopyBar.FadeTo(0, .7).Delay(1);
  }

  private void TermsAndConditionButtonClick() {
    ButtonClick.Report(this);
    Desktop.OpenPage(GameSettings.Current.PrivacyPolicyUrl);
  }

  private void ExitButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<ExitGamePopupView>();
  }
}
