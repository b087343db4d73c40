/*
 * Plays a jackpot win up to the amount at rest; the subclasses differ only in their path and
 * jackpot id. FadeIn starts the show and a count that waits 2.5 seconds and runs for 10, while
 * OnFrame takes scale and fireballs from the number counted so far. The count's end and a skip
 * both lead to CountCompleted, which swaps the skip button for the collect button. End settles the
 * amount and queues the notification; FadeOut calls it too, for a popup closed in mid-count.
 */
using Morvane.Game.Bonus.Banners;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Bonus.JackpotWheels;

/// <summary>A jackpot: its flask swells and bursts, and the amount counts up under ever more fire. A press goes to the end.</summary>
public abstract class JackpotWinPopUpView : WheelPrizeView {
  private const double BurstSeconds = 1.5, CountDelay = 2.5, CountSeconds = 10, RiseSeconds = .7;
  private const float FirstScale = .7f, FireballsAnUpdate = .45f, Decay = .9f;

  private long m_WinCredits;
  /// <summary>
  /// True until FadeIn, so that a FadeOut without a showing queues no notification.
  /// </summary>
  private bool _isOver = true;

  public Button _Collect, SkipButton;
  public TextHelper CoinsText;

  /// <summary>All that happens before the amount stands.</summary>
  public AnimationBasic Show;
  public Fireballs Fireballs;

  /// <summary>Flashes behind the amount.</summary>
  public Graphic WinLight;

  /// <summary>Goes off when the amount stands.</summary>
  public SceneObject Finale;
  public string Swell = "", Fanfare = "";

  protected abstract string m_JackpotId { get; }

  public override void FadeIn() {
    (m_WinCredits, _isOver) = (Prize, false);
    Lower(_Collect);
    _Collect.Object.Active = Finale.Active = false;
    SkipButton.Object.Active = true;
    Show.PlayOnIndexForce();
    CoinsText.CountUp(m_WinCredits, CountSeconds, CountDelay);
    SoundModelNew.Instance.Play(Swell);
    After(BurstSeconds, PlayFanfare);
    After(CountDelay, PlayCount);
  }

  public override void FadeOut() {
    End();
    base.FadeOut();
  }

  protected override void OnCreate() {
    _Collect.Click.Add(CollectButtonClick);
    SkipButton.Click.Add(Skip);
    CoinsText.SIGNAL_ANIMATION_TEXT_COMPLETED.Add(CountCompleted);
    Fireballs.Arrived.Add(() => WinLight.Alpha = 1);
  }

  protected override void OnFrame() {
    // The share of the prize counted so far, 0 to 1; a prize of 0 divides by 1 instead.
    float counted = (float)CoinsText._currentNumber / Math.Max(m_WinCredits, 1);
    WinLight.Alpha *= Decay;
    CoinsText.Object.LocalScale = new(float.Lerp(FirstScale, 1, counted));
    // Halfway through the count the chance is .45 * .5 = .225 an update, and Launch gets .9 - .25
    // = .65.
    if (!_isOver && Randomizer.Value() < FireballsAnUpdate * counted) Fireballs.Launch(.9f - counted / 2);
  }

  private void PlayFanfare() => SoundModelNew.Instance.Play(Fanfare);

  private void PlayCount() => SoundModelNew.Instance.Play(AudioConstants.Coins_count);

  private void Skip() {
    // Before 1.5 seconds the fanfare is still pending, after that it may be sounding; a skip has
    // to deal with both.
    Forget(PlayFanfare);
    SoundModelNew.Instance.StopSfx(Fanfare);
    CountCompleted();
  }

  private void CountCompleted() {
    End();
    Show.StopCurrentAnimation();
    SoundModelNew.Instance.Play("jackpot_finale");
    SkipButton.Object.Active = false;
    _Collect.Object.Active = Finale.Active = true;
    _Collect.Object.MoveYTo(CollectHeight, RiseSeconds).Ease(Eases.InOutBack);
  }

  /// <summary>
  /// Runs its body once per showing, whichever of count, skip or close comes first; without the
  /// guard, closing after the count would queue a second notification.
  /// </summary>
  private void End() {
    if (_isOver) return;
    _isOver = true;
    // A skip within the first 2.5 seconds would otherwise be followed by the counting sound.
    Forget(PlayCount);
    CoinsText.SetNumber(m_WinCredits);
    SoundModelNew.Instance.StopSfx(Swell);
    SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
    SendNotification();
  }

  private void SendNotification() {
    if (NotificationManager.Instance == null) return;
    var banner = new NotificationVo.JackpotNotificationVo { JackpotID = m_JackpotId, WinBase = m_WinCredits, IsInCoins = true };
    NotificationManager.Instance.QueueNotification(banner, conditions: [], maxQueued: int.MaxValue, maxPerScreen: 1);
  }
}

[ScreenViewPath("JackpotMinorWinPopUp")]
public sealed class JackpotMinorWinPopUp : JackpotWinPopUpView {
  protected override string m_JackpotId => JackpotManazer.JACKPOT_MINOR;
}

[ScreenViewPath("JackpotMajorWinPopUp")]
public sealed class JackpotMajorWinPopUp : JackpotWinPopUpView {
  protected override string m_JackpotId => JackpotManazer.JACKPOT_MAJOR;
}

[ScreenViewPath("JackpotGrandWinPopUp")]
public sealed class JackpotGrandWinPopUp : JackpotWinPopUpView {
  protected override string m_JackpotId => JackpotManazer.JACKPOT_GRAND;
}
