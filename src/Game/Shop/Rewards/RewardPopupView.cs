using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Shop.Rewards;

/// <summary>Counts up something that the player has received: it is his, whatever happens to this popup.</summary>
public abstract class RewardPopupView : ScreenView {
  private const double CountSeconds = 2, RainFadeSeconds = .5;

  private long _creditsPurchased;
  private SceneObject? _rain;

  public SceneObject Panel, CreditsPanel;
  public TextHelper RewardCreditsText;
  public Button ClaimButton;
  public Label? Tittle;

  /// <summary>Seconds after the entrance until the amount is counted: what holds it has to open first.</summary>
  public float OpensAfter;

  /// <summary>Coins rain while the amount is counted.</summary>
  public bool CoinsFall;

  public override void FadeIn() =>
    PopupEntrance.ScaleIn(Panel, AudioConstants.Prize).OnComplete(() => Tweens.Pause(OpensAfter, Panel).OnComplete(CountUp));

  public override void FadeOut() {
    base.FadeOut();
    Tweens.Kill(Panel);
    if (_rain != null) _rain.FadeTo(0, RainFadeSeconds).OnComplete(_rain.Destroy);
  }

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => ClaimButtonClick();

  protected override void OnCreate() {
    ClaimButton.Click.Add(ClaimButtonClick);
    ClaimButton.Refused.Add(EndCount);
  }

  /// <param name="title">What it is for; empty when that is plain.</param>
  protected void SetAmount(long amount, string title = "") {
    _creditsPurchased = amount;
    RewardCreditsText.SetNumber(0);
    CreditsPanel.Active = amount > 0;
    ClaimButton.Interactable = amount <= 0;
    if (Tittle == null) return;
    Tittle.Object.Active = title != "";
    Tittle.Text = title;
  }

  protected virtual void Claim() => ScreenHolder.Instance.CloseAllPopups();

  private void CountUp() {
    if (_creditsPurchased > 0) {
      RewardCreditsText.SetNumberWithAnimation(_creditsPurchased, CountSeconds);
      if (CoinsFall) RainBehindPanel();
    }
    Tweens.Pause(CountSeconds, Panel).OnComplete(() => ClaimButton.Interactable = true);
  }

  /// <summary>For an impatient player: the next press collects.</summary>
  private void EndCount() {
    RewardCreditsText.SetNumber(_creditsPurchased);
    ClaimButton.Interactable = true;
  }

  private void RainBehindPanel() {
    _rain = EffectHelper.Instance.ShowParticlesCoinsFall();
    _rain.SetParent(Object, keepPlace: false);
    Panel.MoveToLast();
  }

  private void ClaimButtonClick() {
    ButtonClick.Report(this);
    Claim();
  }
}
