using System.Collections;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>Names the prize of a full bar, or the share of the jackpot. Its coins fly over the open machine.</summary>
public sealed class AphroditeJackpotPopup : SlotPopup {
  private const double LeaveAfter = .15, LookSeconds = .35;

  public TextHelper jackpotTextHelper;
  public Button claimButton;

  /// <summary>In which the prize grows. Whoever claims it sooner sees it whole at once.</summary>
  public float CountSeconds = .4f;

  /// <summary>Shows the symbol whose bar is full.</summary>
  public Image? Symbol;

  private Due jackpot;

  /// <summary>Ends when the balance has been seen with the last coin.</summary>
  public IEnumerator Pay(Due jackpot, Picture? symbol = null) {
    (this.jackpot, claimButton.Interactable) = (jackpot, false);
    if (Symbol != null) Symbol.Picture = symbol;
    jackpotTextHelper.SetNumber(0);
    yield return Show();
    yield return Wait.While(() => EffectHelper.Instance.AreCoinsUnderWay);
    yield return Wait.Seconds(LookSeconds);
  }

  protected override void OnCreate() {
    base.OnCreate();
    claimButton.Click.Add(ClaimJackpot);
  }

  protected override IEnumerator OnShow() {
    jackpotTextHelper.SetNumberWithAnimation(jackpot.Coins, CountSeconds);
    claimButton.Interactable = true;
    yield return null;
  }

  private void ClaimJackpot() {
    if (!claimButton.Interactable) return;
    ButtonClick.Report(this);
    claimButton.Interactable = false;
    jackpotTextHelper.SetNumber(jackpot.Coins);
    EffectHelper.Instance.FlyCoins(
      jackpot.Pay(flying: true), jackpotTextHelper.Object.Position, ListaTopScript.Instace.GetCoinPosition());
    Tweens.Pause(LeaveAfter, Object).OnComplete(ClosePopup);
  }
}
