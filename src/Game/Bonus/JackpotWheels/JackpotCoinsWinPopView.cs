/*
 * Counts a coin prize up from zero once the panel has come in, and offers it for collection when
 * the amount stands. While the claim button is locked, a refused press leads to EndCount, as the
 * timer does.
 */
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Bonus.JackpotWheels;

[ScreenViewPath("JackpotCoinsWinPopUp")]
public sealed class JackpotCoinsWinPopView : WheelPrizeView {
  private const double EntranceSeconds = .5, CountSeconds = 2;

  public TextHelper RewardCreditsText;
  public Button ClaimButton;

  /// <summary>Where coins may rain without hiding the amount.</summary>
  public SceneObject Rain;

  public override void FadeIn() {
    ClaimButton.Interactable = false;
    RewardCreditsText.SetNumber(0);
    PopupEntrance.ScaleIn(Panel, AudioConstants.Prize);
    After(EntranceSeconds, Count);
  }

  protected override void OnCreate() {
    ClaimButton.Click.Add(CollectButtonClick);
    ClaimButton.Refused.Add(EndCount);
  }

  private void Count() {
    RewardCreditsText.CountUp(Prize, CountSeconds);
    EffectHelper.Instance.RainCoinsIn(Rain);
    After(CountSeconds, EndCount);
  }

  /// <summary>At its time, or for an impatient player: the next press collects.</summary>
  private void EndCount() {
    // A press in the first half second comes before Count has run; left pending, it would start
    // the count anew over the final amount.
    Forget(Count);
    RewardCreditsText.SetNumber(Prize);
    ClaimButton.Interactable = true;
  }
}
