/*
 * Runs the privacy popup. OnCreate binds the buttons and Init prepares a showing. Three buttons
 * open a page and leave the popup standing, while accept and close both go through Leave, which
 * stores the same flag for either and differs only in the action it tracks.
 */
using System.Runtime.CompilerServices;
using Morvane.Engine.Window;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Services.Consent;

/// <summary>Tells what the game keeps about the player, and leads to the pages that say more. Only its two buttons close it.</summary>
[ScreenViewPath("GDPRScreen")]
public sealed class GDPRScreenView : ScreenView {
  private Action? onCloseAction;

  public SceneObject Panel;
  public Button CloseButton, AcceptButton, GDPRButton, TermsOfServiceByutton, PrivacyPolicyButton;

  public override void Init() {
    base.Init();
    // Drops the action of an earlier showing, so SetOnCloseAction has to be called after Init.
    onCloseAction = null;
    GDPRButton.Interactable = SettingsConstats.GDPRUrl != "";
    TermsOfServiceByutton.Interactable = SettingsConstats.TermsOfServiceUrl != "";
    PrivacyPolicyButton.Interactable = SettingsConstats.PrivacyPolicyUrl != "";
    AnalyticsWrapper.TrackGDPR("impression");
  }

  public void SetOnCloseAction(Action onCloseAction) => this.onCloseAction = onCloseAction;

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  public override bool CanClose() => false;

  protected override void OnCreate() {
    CloseButton.Click.Add(OnCloseButtonClick);
    AcceptButton.Click.Add(OnAcceptClick);
    GDPRButton.Click.Add(OpenGDPR);
    TermsOfServiceByutton.Click.Add(OpenTermsOfService);
    PrivacyPolicyButton.Click.Add(OpenPrivacyPolicy);
  }

  private void OpenGDPR() => Open(SettingsConstats.GDPRUrl);

  private void OpenTermsOfService() => Open(SettingsConstats.TermsOfServiceUrl);

  private void OpenPrivacyPolicy() => Open(SettingsConstats.PrivacyPolicyUrl);

  private void OnAcceptClick() => Leave("accept_button_pressed");

  private void OnCloseButtonClick() => Leave("close_button_pressed");

  /// <summary>
  /// The compiler fills in the calling method's name, such as OpenGDPR, so renaming a handler
  /// changes the name that is passed on.
  /// </summary>
  private void Open(string address, [CallerMemberName] string handler = "") {
    ButtonClick.Report(this, handler);
    Desktop.OpenPage(address);
  }

  private void Leave(string action, [CallerMemberName] string handler = "") {
    ButtonClick.Report(this, handler);
    // Stored before the popup closes, so that whatever onCloseAction starts already finds the flag
    // set.
    UserModel.Instance.UserProfileVo.GDPRPopupDisplayed = true;
    UserModel.Instance.SaveProfile();
    AnalyticsWrapper.TrackGDPR(action);
    // Forced, because CanClose refuses. The action runs afterwards: a popup it opened earlier
    // would be the last one, and be closed instead of this.
    ScreenHolder.Instance.CloseLastPopup(forceClose: true);
    onCloseAction?.Invoke();
  }
}
