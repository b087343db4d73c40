namespace Morvane.Game.Bonus.JackpotWheels;

[ScreenViewPath("JackpotFreeGamesWinPopUp")]
public sealed class JackpotFreeGanesWinPopUpView : WheelPrizeView {
  private const double RiseSeconds = 1, CountDelay = 1, CountSeconds = 2;

  public Button _Collect;

  /// <summary>The number of free spins.</summary>
  public TextHelper CoinsText;

  public override void FadeIn() {
    Lower(_Collect);
    PopupEntrance.SpringIn(Panel, AudioConstants.Lvl_Up);
    CoinsText.CountUp(m_FreeSpins, CountSeconds, CountDelay, () => SoundModelNew.Instance.Play("count_tick"));
  }

  public override void FadeOut() {
    CoinsText.StopTweeen();
    base.FadeOut();
  }

  protected override void OnCreate() {
    _Collect.Click.Add(CollectButtonClick);
    CoinsText.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(() => _Collect.Object.MoveYTo(CollectHeight, RiseSeconds).Ease(Eases.OutElastic));
  }
}
