using System.Collections;
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>Plays the free spins that stand in the player's record, also those left from an earlier visit.</summary>
public sealed class SizzlingJackpotFeatureGame : FeatureGame {
  public SizzlingJackpotFGWindowScript FGWindow;
  public FreeSpinUI FreeSpinsPanel;

  public SizzlingJackpotFeatureGame() => Audio = new();

  private SizzlingJackpotRules Rules => (SizzlingJackpotRules)engine.Rules;

  public override void CountDown() => FreeSpinsPanel.SetSpins(Rules.dataSave.FreeSpins - 1);

  protected override void OnInit() {
    if (!Rules.HasStoredSpins) return;
    long ownBet = engine.Bet;
    engine.Bet = Rules.FreeSpinsBet;
    engine.ListaBot.BetField.Settle();   // free spins come with their bet: it hasn't risen
    StartFeatureGame();
    engine.OnFeatureEnd.AddOnce(() => ReturnTo(ownBet));
  }

  protected override void OnEnter() => Hold(Proccess());

  private void StartFeatureGame() {
    FreeSpinsPanel.SetSpins(Rules.dataSave.FreeSpins);
    FreeSpinsPanel.Show();
    SoundModelNew.Instance.Play(AudioConstants.Free_start);
    StartFeatureSpins();
  }

  /// <summary>The player may have chosen another bet since he won the spins.</summary>
  private void ReturnTo(long ownBet) {
    engine.ListaBot.BetField.RiseFrom(engine.Bet);
    engine.Bet = ownBet;
  }

  private IEnumerator Proccess() {
    if (!IsActive) {
      if (Rules.HasStoredSpins) StartFeatureGame();
      yield break;
    }
    FreeSpinsPanel.SetSpins(Rules.dataSave.FreeSpins);
    if (Rules.HasStoredSpins) yield break;
    FGWindow.ShowFinalWinWindow(engine.CurrentWin);
    engine.ListaBot.Object.Active = false;
    yield return Wait.While(() => FGWindow.Object.Active);
    engine.ListaBot.Object.Active = true;
    FreeSpinsPanel.Hide();
    yield return engine.ListaBot.Gather(FGWindow.WinCreditText);
    EndFeatureSpins();
  }
}
