using Morvane.Engine.Window;
using Morvane.Game.Foundation.Screens.Images;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Config;

namespace Morvane.Game.Services.Updates;

/// <summary>Tells of a newer version and of the coins that come with it.</summary>
[ScreenViewPath("UpdateVersionPopup")]
public sealed class UpdateVersionPopupView : ScreenView {
  public SceneObject Panel, RewardPanel, NoRewardText;
  public Button CloseButton, UpdateButton;
  public Label RewardText;
  public LoadExternalTexture LoadExternalTexture;
  public Picture defaultReward;

  /// <summary>Flies before the default picture, and before no other.</summary>
  public SceneObject Rocket;

  public override void Init() {
    base.Init();
    RewardText.Text = StringHelper.FormatCurrency(UpdateMediator.Reward, prefix: false);
    NoRewardText.Active = !(RewardPanel.Active = UpdateMediator.Reward > 0);
    Rocket.Active = true;
    string picture = ServerModel.Instance.CurrentServerConfig.UpdateUrlPicture;
    LoadExternalTexture.SpriteDefault = defaultReward;
    LoadExternalTexture.SetTextureAsych(picture, () => Rocket.Active = LoadExternalTexture.Get<Image>()!.Picture == defaultReward);
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  protected override void OnCreate() {
    CloseButton.Click.Add(CloseButtonClick);
    UpdateButton.Click.Add(UpdateButtonClick);
  }

  private void UpdateButtonClick() {
    UpdateMediator.Instance.OnUpdateButtonClick();
    Desktop.OpenPage(SettingsConstats.StoreUrl);
    ButtonClick.Close(this);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}
