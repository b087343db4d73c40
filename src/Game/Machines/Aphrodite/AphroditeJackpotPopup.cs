using System.Collections;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>Pays a full bar, or the share of the jackpot. It closes when the last coin leaves.</summary>
public sealed class AphroditeJackpotPopup : SlotPopup {
  private const double CountSeconds = .4;

  public TextHelper jackpotTextHelper;
  public Button claimButton;

  /// <summary>Shows the symbol whose bar is full.</summary>
  public Image? Symbol;

  private Due jackpot;

  public void SetJackpot(Due jackpot, Picture? symbol = null) {
    (this.jackpot, claimButton.Interactable) = (jackpot, false);
    if (Symbol != null) Symbol.Picture = symbol;
    jackpotTextHelper.SetNumber(0);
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
    float seconds = EffectHelper.Instance.StreamCoins(
      jackpot.Pay(flying: true), jackpotTextHelper.Object.Position, ListaTopScript.Instace.GetCoinPosition());
    Tweens.Pause(seconds, Object).OnComplete(ClosePopup);
    jackpotTextHelper.SetNumberWithAnimation(0, seconds);
  }
}
