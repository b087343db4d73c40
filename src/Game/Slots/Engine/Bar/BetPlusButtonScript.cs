using Morvane.Engine.Input;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Raises the bet. It turns golden where the bets begin that only rich players may set.</summary>
public sealed class BetPlusButtonScript : Component {
  public const int TYPE_NORMAL_BET = 0, TYPE_OVER_BET_ENABLE = 1, TYPE_OVER_BET_ACTIVE = 2;

  public readonly Signal SIGNAL_CLICK = new();

  public Button BlusBetBonusButton, BlusSpecialBetButton;

  /// <summary>They shine while the golden button can be pressed.</summary>
  public SceneObject SpecialBetGlow, SpecialBetMovingTexture, SpecialBetParticle;

  /// <summary>Marks that such a bet is set.</summary>
  public SceneObject SpecialBetActive;
  public InfoBoxBetPlusScript InfoBoxBet;

  public void SetBetButtonStyle(int type) {
    var (shown, hidden) = type == TYPE_NORMAL_BET ? (BlusBetBonusButton, BlusSpecialBetButton) : (BlusSpecialBetButton, BlusBetBonusButton);
    (shown.Object.Active, hidden.Object.Active) = (true, false);
    Haste.Replace(hidden, by: shown);
    SpecialBetActive.Active = type == TYPE_OVER_BET_ACTIVE;
  }

  public void SetInteractable(bool interactable) {
    BlusBetBonusButton.Interactable = BlusSpecialBetButton.Interactable = interactable;
    SpecialBetGlow.Active = SpecialBetMovingTexture.Active = SpecialBetParticle.Active = interactable;
  }

  public void SetActive(bool active) => Object.Active = active;

  public void ShowNewBetUnlocked() => InfoBoxBet.ShowNewBetUnlocked();

  public void HideNewBetUnlocked() => InfoBoxBet.HideNewBetUnlocked();

  protected override void OnCreate() {
    BlusBetBonusButton.Click.Add(SIGNAL_CLICK.Dispatch);
    BlusSpecialBetButton.Click.Add(SIGNAL_CLICK.Dispatch);
  }
}
