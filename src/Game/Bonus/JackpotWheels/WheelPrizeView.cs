using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Hud;
using Morvane.Game.Wheels.Popups;

namespace Morvane.Game.Bonus.JackpotWheels;

/// <summary>Tells what a jackpot wheel has brought. However it is closed, it pays and takes the wheel along.</summary>
public abstract class WheelPrizeView : PrizePopupView {
  protected const float Below = -600, CollectHeight = -200;

  private ScreenView? _wheel;

  public SceneObject Panel;

  protected int m_FreeSpins { get; private set; }

  public void SetParams(Due winCredits, int freeSpins, ScreenView? wheel) {
    (m_FreeSpins, _wheel) = (freeSpins, wheel);
    Award(winCredits);
  }

  public override void SetSampleParams() => SetParams(Ledger.Owe(250_000_000), freeSpins: 35, wheel: null);

  public override void FadeOut() {
    base.FadeOut();
    if (_wheel != null) _wheel.Close();
    _wheel = null;
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal: false, WheelPopupView.BackdropTint);

  protected static void Lower(Button collect) {
    Tweens.Kill(collect.Object);
    collect.Object.At = new(0, Below);
  }
}
