/*
 * Shows the number of free spins at once, while the collect button waits below the panel's middle
 * and springs up after .8 seconds.
 */
namespace Morvane.Game.Bonus.JackpotWheels;

[ScreenViewPath("JackpotFreeGamesWinPopUp")]
public sealed class JackpotFreeGanesWinPopUpView : WheelPrizeView {
  private const double RiseSeconds = 1, LookSeconds = .8;

  public Button _Collect;

  /// <summary>The number of free spins.</summary>
  public TextHelper CoinsText;

  public override void FadeIn() {
    // The later move to CollectHeight then rises from -600 at each showing.
    Lower(_Collect);
    PopupEntrance.SpringIn(Panel, AudioConstants.Prize);
    CoinsText.SetNumber(m_FreeSpins);   // the wheel has told it already
    After(LookSeconds, () => _Collect.Object.MoveYTo(CollectHeight, RiseSeconds).Ease(Eases.OutElastic));
  }

  protected override void OnCreate() => _Collect.Click.Add(CollectButtonClick);
}
