using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Tells for a while that a higher bet is open.</summary>
public sealed class InfoBoxBetPlusScript : Component {
  private const double ShownSeconds = 10;

  public SceneObject InfoBox;
  public DynamicMaterialAnimator _DynamicAnimator;

  public void ShowNewBetUnlocked() {
    HideNewBetUnlocked();
    _DynamicAnimator.Enabled = true;
    _DynamicAnimator.ResetAnimation();
    InfoBox.Active = true;
    CallBackManager.Instance.AddCallBack(ShownSeconds, HideNewBetUnlocked);
  }

  public void HideNewBetUnlocked() {
    InfoBox.Active = _DynamicAnimator.Enabled = false;
    CallBackManager.Instance.RemoveCallBack(HideNewBetUnlocked);
  }

  protected override void OnDestroy() => CallBackManager.Instance.RemoveCallBack(HideNewBetUnlocked);
}
