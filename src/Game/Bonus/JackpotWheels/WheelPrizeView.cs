/*
 * Common ground of the wheel's prize popups: SetParams keeps the free spins and the wheel and
 * awards the prize, and Lower parks a collect button for its rise.
 */
using Morvane.Game.Wheels.Popups;

namespace Morvane.Game.Bonus.JackpotWheels;

/// <summary>Tells what a jackpot wheel has brought.</summary>
public abstract class WheelPrizeView : WheelResultView {
  protected const float Below = -600, CollectHeight = -200;

  public SceneObject Panel;

  protected int m_FreeSpins { get; private set; }

  public void SetParams(Due winCredits, int freeSpins, ScreenView? wheel) {
    (m_FreeSpins, Wheel) = (freeSpins, wheel);
    Award(winCredits);
  }

  public override void SetSampleParams() => SetParams(Ledger.Owe(250_000_000), freeSpins: 35, wheel: null);

  protected static void Lower(Button collect) {
    // A rise still running would carry the button away from here again.
    Tweens.Kill(collect.Object);
    collect.Object.At = new(0, Below);
  }
}
