using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Profile;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>The bar below the reels: bet, win and the buttons. It shows and forwards; what a press does is up to the machine.</summary>
public sealed class ListaBotScript : Component {
  public Label WinText;
  public Label BetText;
  public SpinButtonScript SpinButtonScript;
  public BetPlusButtonScript BetPlusButton;
  public Button BetMinusButton;
  public GambleButtonScript RiskButton;

  public MasterEngine Engine { get; private set; }

  public void Init(MasterEngine engine) {
    Engine = engine;
    Object.SetParent(engine.Object);
    ShowWin(0, false, 0);
    RefreshBet();
  }

  public void ShowWin(long winToDisplay, bool withAnimation, float timeAnim) => WinText.Text = winToDisplay == 0 ? "" : $"${winToDisplay:#,##0}";

  public void RefreshBet() => BetText.Text = $"{Engine.Bet:#,##0}";

  public void SetMaxBet() => Engine.ChooseBet(ProfileHelper.BetInfo.MaxBet);

  public void SetButtonsInteractable(bool interactable, long bet) {
    if (interactable) RefreshBet();
    BetPlusButton.SetInteractable(interactable && bet < ProfileHelper.BetInfo.MaxSuperBet);
    BetMinusButton.Interactable = interactable && bet > ProfileHelper.BetInfo.MinBet;
  }

  public void SpinButtonState(SpinButtonScript.States state) => SpinButtonScript.SetState((int)state);

  public void AnimationWinPlay(int lineNumber, int lineTotal, float totalWinMultiplier) { }
  public void AnimationWinStop() { }
}
