using System.Collections;
using Morvane.Game.Bonus.Gamble;
using Morvane.Game.Slots.Engine.Bar;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>A win waits until the player takes it.</summary>
public sealed class ClaimWinState(MasterEngine engine) : SlotState(engine) {
  /// <summary>The coins are seen to leave before the next spin.</summary>
  private const double CollectSeconds = .2;

  private bool isProcessing;

  public override bool WaitsForPress => !IsFinished && !isProcessing;

  protected override void OnEnter() {
    isProcessing = false;
    if (!engine.IsWin || engine.IsFeatureSpin) {
      IsFinished = true;
    } else if (engine.IsAutoSpin) {
      engine.Coroutines.StartRoutine(CollectCoins());
    } else {
      engine.ListaBot.SpinButtonState(SpinButtonScript.States.Collect);
      engine.ListaBot.RiskButton.AddListenerOnClick(RiskButtonClick);
    }
  }

  /// <summary>Where no spin follows, as after a tournament's horn, nothing keeps the win from the player, and he can't gamble it.</summary>
  protected override void OnUpdate() {
    if (engine.TakesNoSpins) OnSpinPressed();
  }

  protected override void OnExit() => engine.ListaBot.RiskButton.RemoveListenerOnClick(RiskButtonClick);

  protected override bool OnSpinPressed() {
    if (!isProcessing) engine.Coroutines.StartRoutine(CollectCoins());
    return true;
  }

  private void RiskButtonClick() {
    if (!isProcessing) engine.Coroutines.StartRoutine(Risk());
  }

  /// <summary>The gamble leaves what it makes of the win as the win to collect.</summary>
  private IEnumerator Risk() {
    isProcessing = true;
    engine.ListaBot.RiskButton.SetActiveRiskButton(false);
    var gamble = engine.Coroutines.StartRoutine(PopupWait.ShowAndWait(typeof(DoubleWinCardsPopup)));
    yield return Wait.Until(() => gamble.IsDone || engine.CurrentWin == 0);
    // What is lost is forgotten before the machine is seen again.
    if (engine.CurrentWin == 0) engine.ListaBot.SpinButtonState(SpinButtonScript.States.Spin);
    yield return CollectCoins();
  }

  private IEnumerator CollectCoins() {
    isProcessing = true;
    engine.ListaBot.RiskButton.SetActiveRiskButton(false);
    if (engine.CurrentWin > 0) {
      engine.CreditWin(playSound: false);   // the machine has a sound of its own for it
      engine.OnCollect.Dispatch();
      yield return Wait.Seconds(CollectSeconds);
    }
    engine.ListaBot.KeepWin();
    IsFinished = true;
  }
}
