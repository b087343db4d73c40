using Morvane.Game.Hud;

namespace Morvane.Game.Wheels.Popups;

/// <summary>Lies over a wheel that has stopped. However it is closed, it pays and takes the wheel along, which has no way out of its own.</summary>
public abstract class WheelResultView : PrizePopupView {
  /// <summary>Null when it is shown alone.</summary>
  protected ScreenView? Wheel { get; set; }

  public override void FadeOut() {
    base.FadeOut();
    if (Wheel != null) Wheel.Close();
    Wheel = null;
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal: false, WheelPopupView.BackdropTint);
}
