/*
 * Shows a building's progress and fills it up to the next value on request; InitProgressBar has to
 * come before AnimateUpgrade, which takes its goal from m_NextValue.
 */
using Morvane.Game.City.Status;

namespace Morvane.Game.City.Popups;

/// <summary>The bar to a building's next look.</summary>
public sealed class BuildingUpgradeProgress : Component {
  private float m_NextValue;

  public Image Arrow, ArrowLite;
  public SceneObject Flare;

  public Signal COMPLETED { get; } = new();

  public void InitProgressBar(float current, float next) {
    m_NextValue = next;
    Flare.Active = ArrowLite.Object.Active = false;
    Arrow.FillAmount = ArrowLite.FillAmount = current;
  }

  public void AnimateUpgrade() {
    // Ends a fill that is still running, so two never drive the bar together.
    Stop();
    FillingBar.Flash(Flare, scale: 2);
    FillingBar.Fill(this, ArrowLite, Arrow, m_NextValue, delay: .5).OnComplete(COMPLETED.Dispatch);
  }

  public void Stop() => Tweens.Kill(this);
}
