using Morvane.Game.Lobby.Popups;

namespace Morvane.Game.Start;

/// <summary>The door of the house: the player comes in with his account or as a guest. Offline, it stays shut.</summary>
[ScreenViewPath("LoadGame/LoadGameLogin")]
[Alone(Never = "it is a step of the start")]
public sealed class LoadGameLoginScript : ScreenView {
  public SceneObject Logo, MemberPlace, MemberCard, GuestCard, OfflineSign;
  public Button SocialLoginButton, GuestButton;

  public override void Init() {
    base.Init();
    MemberPlace.Active = MainContextBootstrap.HasAccounts;
    ResetButtons();
  }

  public override void FadeIn() {
    Logo.ScaleFrom(1.5f, .45).Ease(Eases.OutBack);
    MemberCard.MoveYFrom(-420, .5).Ease(Eases.OutBack);
    GuestCard.MoveYFrom(-420, .5).Ease(Eases.OutBack).Delay(.08);
  }

  public override void NavigationBackClicked() => ScreenHolder.Instance.ShowScreen<ExitGamePopupView>();

  public void ResetButtons() => HandlerSignalStatusChanged(InternetChecker.Instance.IsInternetAvailable);

  public void HandlerSignalStatusChanged(bool isOnline) {
    SetButtons(isOnline);
    OfflineSign.Active = !isOnline;
  }

  public void HandlerSocialLoginButtonClick() {
    ButtonClick.Report(this);
    SetButtons(interactable: false);
    UserModel.Instance.SocialLoginButtonClick();
  }

  public void HandlerGuestButtonClick() {
    ButtonClick.Report(this);
    SetButtons(interactable: false);
    UserModel.Instance.LoginAnonymous();
  }

  protected override void OnCreate() {
    SocialLoginButton.Click.Add(HandlerSocialLoginButtonClick);
    GuestButton.Click.Add(HandlerGuestButtonClick);
    InternetChecker.Instance.SignalStatusChanged.Add(HandlerSignalStatusChanged);
  }

  protected override void OnDestroy() => InternetChecker.Instance.SignalStatusChanged.Remove(HandlerSignalStatusChanged);

  private void SetButtons(bool interactable) => SocialLoginButton.Interactable = GuestButton.Interactable = interactable;
}
