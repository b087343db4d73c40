using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Points out for a while that there is a higher bet, or names the one that is set.</summary>
public sealed class InfoBoxBetPlusScript : Component {
  private const double ShownSeconds = 10, NamedSeconds = 4;

  public SceneObject InfoBox;
  public DynamicMaterialAnimator _DynamicAnimator;
  public Label BubbleText;

  public void ShowNewBetUnlocked() => Show("TRY A HIGHER BET!", ShownSeconds);

  public void ShowNewBet(long bet) => Show($"NEW BET {StringHelper.FormatCurrency(bet, prefix: false)}", NamedSeconds);

  public void HideNewBetUnlocked() {
    InfoBox.Active = _DynamicAnimator.Enabled = false;
    CallBackManager.Instance.RemoveCallBack(HideNewBetUnlocked);
  }

  protected override void OnDestroy() => CallBackManager.Instance.RemoveCallBack(HideNewBetUnlocked);

  private void Show(string text, double seconds) {
    HideNewBetUnlocked();
    BubbleText.Text = text;
    _DynamicAnimator.Enabled = true;
    _DynamicAnimator.ResetAnimation();
    InfoBox.Active = true;
    CallBackManager.Instance.AddCallBack(seconds, HideNewBetUnlocked);
  }
}
