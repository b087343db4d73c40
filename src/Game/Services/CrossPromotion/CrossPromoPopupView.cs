/*
 * Shows the record that CrossPromo has picked and reports what the player does with it. Init
 * fetches it and counts the showing, FadeIn reports the impression when its animation ends, and
 * either button closes the popup. Without a record the reward stays hidden and nothing is counted
 * or reported.
 */
using Morvane.Engine.Window;
using Morvane.Game.Foundation.Screens.Images;

namespace Morvane.Game.Services.CrossPromotion;

/// <summary>Recommends another program, and names the coins for installing it.</summary>
[ScreenViewPath("CrossPromoPopup")]
public sealed class CrossPromoPopupView : ScreenView {
  private CrossPromoAppVO? m_CrossPromoApp;

  public SceneObject Panel, PromoImage, RewardPanel;
  public Button Install, Later;
  public Label RewardText;
  public LoadExternalTexture _LoadExternalTexture;

  public override void Init() {
    m_CrossPromoApp = CrossPromo.Instance.GetActiveLocalPromo();
    RewardPanel.Active = m_CrossPromoApp is not null;
    if (m_CrossPromoApp is { } app) {
      // Counted before FadeIn reports, so the first impression is sent as number 1.
      CrossPromo.Instance.TrackShowCross(app);
      RewardText.Text = StringHelper.FormatCurrency(CrossPromo.RewardOf(app), prefix: true);
    }
    string picture = m_CrossPromoApp?._LastServerPictureURL ?? "";
    _LoadExternalTexture.SetTextureAsych(picture, picture == "" ? null : GrowPicture);
    base.Init();
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel).OnComplete(() => Report("impression"));

  public override void FadeOut() {
    // After a press on Install the flag is set, so that closing is reported as a click and not as
    // a close too.
    if (m_CrossPromoApp is { _InstallAccepted: false }) Report("close");
    base.FadeOut();
  }

  protected override void OnCreate() {
    Later.Click.Add(LaterClick);
    Install.Click.Add(InstallAppClick);
  }

  private void GrowPicture() {
    Tweens.Kill(PromoImage);
    PromoImage.LocalScale = Vector3.One;
    PromoImage.ScaleFrom(.1f, 1).Ease(Eases.OutBack);
  }

  private void InstallAppClick() {
    if (m_CrossPromoApp is { } app) {
      // Set before the popup closes, because FadeOut reads it, and saved because Earned pays only
      // for accepted records.
      app._InstallAccepted = true;
      UserModel.Instance.UserProfileVo.Save(byPlayer: true);
      Desktop.OpenPage(CrossPromo.PageOf(app._PackageName, app._UrlCustomLink));
    }
    ButtonClick.Close(this);
    Report("click");
  }

  private void LaterClick() => ButtonClick.Close(this);

  private void Report(string info) {
    if (m_CrossPromoApp is { } app) CrossPromo.Instance.Report(info, app);
  }
}
