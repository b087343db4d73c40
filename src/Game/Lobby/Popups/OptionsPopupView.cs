/*
 * Shows the switches, the account, the version and the player's id, and passes each press on to
 * the service or screen that deals with it. No setting is kept here: Refresh reads them anew in
 * Init, on enabling and at each signal of a changed profile. A press on a switch changes the
 * service first, then ShowSwitches draws what the service says. OnCreate binds the buttons once,
 * while OnEnable and OnDisable are a pair that must add and remove the same handlers.
 */
using Morvane.Engine.Window;
using Morvane.Game.App.Accounts;
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Components;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Tournaments.Popups;

namespace Morvane.Game.Lobby.Popups;

/// <summary>The settings that a player changes in the game, and his account.</summary>
[ScreenViewPath("OptionsPopup"), KeepsPictures]
public sealed class OptionsPopupView : ScreenView {
  public SceneObject Panel;
  public Button CloseButton, SoundButton, NotifButton, SocialLoginButton, ExitButton, CopyGuidButton, TermsAndCoindtionButton;
  public ToggleButtonBezec SoundSwitch, NotifSwitch;
  public ToggleButton SoundIcon, NotifIcon;

  /// <summary>Tell that the id can now be pasted.</summary>
  public SceneObject SuccessCopyBar, SuccessCopyText;
  public Label SocialLoginText, PlayerName, VersionText, GUIDText;
  public Image PlayerFace;
  public Picture GuestFace;

  /// <summary>The name under which the player's copy lies in the cloud.</summary>
  public static string GetInfo(bool getPackageName) =>
    getPackageName ? $"{GameSettings.Current.PackageName}: {CloudDatabase.DataId}" : CloudDatabase.DataId;

  public override void Init() {
    base.Init();
    Refresh();
    // Both signs start unseen; Flash alone lights them.
    SuccessCopyBar.Opacity = SuccessCopyText.Opacity = 0;
    // The button shows only when there is a page to open.
    TermsAndCoindtionButton.Object.Active = SettingsConstats.TermsAndCondtionUrl != "";
  }

  public override void FadeIn() => PopupEntrance.SlideIn(Panel);

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseButtonClick);
    SoundButton.Click.Add(SoundButtonClick);
    NotifButton.Click.Add(NotifButtonClick);
    SocialLoginButton.Click.Add(SocialLoginButtonClick);
    CopyGuidButton.Click.Add(CopyGuidButtonClick);
    TermsAndCoindtionButton.Click.Add(TermsAndConditionButtonClick);
    ExitButton.Click.Add(ExitButtonClick);
  }

  // The profile changes with every spin: it is followed only while this is seen.
  protected override void OnEnable() {
    base.OnEnable();
    // Catches up on what changed while the handlers were off.
    Refresh();
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Add(Refresh);
    SocialLoginScript.Instance.SignalSocialProfileChanged.Add(Refresh);
  }

  protected override void OnDisable() {
    base.OnDisable();
    // Remove finds the handler because Refresh is named in both places; a lambda in OnEnable would
    // have to be kept in a field to be taken off again.
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Remove(Refresh);
    SocialLoginScript.Instance.SignalSocialProfileChanged.Remove(Refresh);
  }

  private void Refresh() {
    // No slide, since this also runs at profile signals that have nothing to do with the switches.
    ShowSwitches(slide: false);
    VersionText.Text = $"version {GameSettings.Current.Version}.{ServerModel.Instance.CurrentServerConfig.Version}";
    GUIDText.Text = $"UID:{GetInfo(getPackageName: false)}";
    SocialLoginScript account = SocialLoginScript.Instance;
    SocialLoginButton.Object.Active = account.IsOffered;
    // The first state of the button stands for logged out, hence the negation.
    SocialLoginButton.Get<ToggleButton>()!.SetIsFirstStateActive(!account.LoggedIn);
    SocialLoginText.Text = account.LoggedIn ? "LOG OUT" : "CONNECT";
    // Three cases: "Guest" when logged out, the social name when there is one, and "Connected" for
    // a login whose name is empty.
    PlayerName.Text = !account.LoggedIn ? "Guest" : account.SocialName != "" ? account.SocialName : "Connected";
    // An account without a picture gets the guest's face too, even when logged in.
    PlayerFace.Picture = account.ProfilePictureSprite ?? GuestFace;
  }

  /// <summary>
  /// Reads the states back from their owners instead of flipping what is drawn, so a change that
  /// didn't take leaves its switch where it was. With slide the knob moves, as after a press;
  /// without it, it jumps.
  /// </summary>
  private void ShowSwitches(bool slide) {
    bool hasSound = GameModel.Instance.GameState.IsAudioEnabled;
    SoundSwitch.SetState(hasSound, slide);
    SoundIcon.SetIsFirstStateActive(hasSound);
    NotifSwitch.SetState(NotificationWrapper.NotificationsEnabled, slide);
    NotifIcon.SetIsFirstStateActive(NotificationWrapper.NotificationsEnabled);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);

  private void SoundButtonClick() {
    ButtonClick.Report(this);
    SoundModelNew.Instance.SwitchAudio();
    ShowSwitches(slide: true);
  }

  private void NotifButtonClick() {
    NotificationWrapper.SetNotificationsActive(!NotificationWrapper.NotificationsEnabled);
    ShowSwitches(slide: true);
    AnalyticsWrapper.TrackButtonClick($"{nameof(OptionsPopupView)}/{nameof(NotifButtonClick)}");
  }

  private void SocialLoginButtonClick() {
    ButtonClick.Report(this);
    // Logging out is only asked for here; the Yes of LogOutPopupView does it.
    if (SocialLoginScript.Instance.LoggedIn) {
      ScreenHolder.Instance.ShowScreen<LogOutPopupView>();
      return;
    }
    // A machine or the city would go on with the profile that the login replaces.
    if (!ScreenHolder.Instance._currentScreenItem!.IsScreen<MainMenuScreenView>()) {
      // The order matters: first to the main menu, then the options again on top of it, so that
      // the player finds the popup in which he pressed.
      ScreenHolder.Instance.GoTo<MainMenuScreenView>();
      ScreenHolder.Instance.ShowScreen<OptionsPopupView>();
    }
    ScreenHolder.Instance.ClosePopup<SocialSelectionPopupView>();   // the next player hasn't asked for it
    UserModel.Instance.SocialLoginButtonClick();
  }

  private void CopyGuidButtonClick() {
    ButtonClick.Report(this);
    // The copied text has the package name in front, "package: id", while the label shows the id
    // alone.
    Desktop.Copy(GetInfo(getPackageName: true));
    Flash(SuccessCopyBar, fadeSeconds: .7);
    Flash(SuccessCopyText, fadeSeconds: 1);

    static void Flash(SceneObject sign, double fadeSeconds) {
      // A second press during the fade starts afresh from full light. Each sign stands for a
      // second, so the bar is gone after 1.7 seconds and the text after 2.
      Tweens.Kill(sign);
      sign.Opacity = 1;
      sign.FadeTo(0, fadeSeconds).Delay(1);
    }
  }

  private void TermsAndConditionButtonClick() {
    ButtonClick.Report(this);
    Desktop.OpenPage(SettingsConstats.TermsAndCondtionUrl);
  }

  private void ExitButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<ExitGamePopupView>();
  }
}
