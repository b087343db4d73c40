using Morvane.Engine;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Profile;
using Morvane.Game.App.Sound;
using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Tools;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>Waits for a press, takes the bet and decides the result before any reel moves.</summary>
public sealed class StartState : SlotState {
  private const float DebitSeconds = .4f;

  private readonly FeatureGame? featureGame;
  private readonly Collecting? collecting;

  public StartState(MasterEngine engine, FeatureGame? featureGame, Collecting? collecting) : base(engine) {
    (this.featureGame, this.collecting) = (featureGame, collecting);
    engine.ListaBot.BetPlusButton.SIGNAL_CLICK.Add(BetPlusButtonClick);
    engine.ListaBot.BetMinusButton.Click.Add(BetMinusButtonClick);
  }

  protected override void OnEnter() {
    engine.ListaBot.SpinButtonState(engine.IsAutoSpin ? SpinButtonScript.States.AutoSpin : SpinButtonScript.States.Spin);
    if (engine.IsAutoSpin) OnSpinPressed();
    // Buttons that become usable for one frame between two spins would flicker.
    if (!IsFinished && !engine.IsFeatureSpin) engine.SetInteractableAllButtonsExceptSpin(true);
  }

  protected override void OnExit() {
    if (!engine.IsFeatureSpin) engine.SetInteractableAllButtonsExceptSpin(false);
  }

  protected override void OnDeInit() => engine.SetInteractableAllButtonsExceptSpin(true);

  protected override void OnSpinPressed() {
    if (!ProccessSpin()) return;
    engine.LastPrototype = PickPrototype();
    engine.ProtectExpectedWin();
    IsFinished = true;
  }

  /// <summary>Takes the bet; false when the coins don't cover it.</summary>
  private bool ProccessSpin() {
    if (engine.IsFeatureSpin) {
      engine.OnSpinStart.Dispatch(SpinType.FeaturedSpin);
      return true;
    }
    if (ProfileHelper.GetSoftCurrency() < engine.Bet) {
      engine.StopAutoSpin();
      GameActionListenerManager.Instance.ActionNoCredits();
      return false;
    }
    engine.OnSpinStart.Dispatch(SpinType.NormalSpinStart);
    TakeBet(engine.SlotsDefinition, engine.Bet);
    return true;
  }

  private void TakeBet(SlotsDefinition machine, long bet) {
    ProfileHelper.ConvertSoftCurrency(bet, machine._CurrencyId);
    ProfileHelper.AddExperience(ProfileHelper.GetRewardExperienceByBet(bet));
    ProfileHelper.AddSoftCurrency(-bet, CurrencyDispatcher.SLOT_SPIN, false, DebitSeconds);
    ProfileHelper.ReportSpin(machine._SlotId);
  }

  /// <summary>The first who has a result for this spin decides: a tester, a scripted win, the machine's modules, the brain.</summary>
  private WinPrototypeVo PickPrototype() {
    string dataId = engine.SlotsDefinition.SlotDataLevelPrefabId;
    return GetTestPrototype(dataId)
      ?? (engine.IsFeatureSpin ? null : SlotIntroduction.Instance.GetPrototype(engine.Bet, dataId))
      ?? (featureGame != null && featureGame.IsActive ? featureGame.GetPrototype() : null)
      ?? (collecting != null ? collecting.GetPrototype() : null)
      ?? PickByBrain(engine.DrawMultiplier(), dataId);
  }

  private WinPrototypeVo? GetTestPrototype(string dataId) {
    var tester = LevelEngineBoss.Instance;
    if (tester.TestZadelNasobok) return WinPrototypes.Instance.GetPrototype(tester._testNasobok, dataId);
    return tester.TestZadelFeatureGame && featureGame != null ? featureGame.GetStartPrototype(-1) : tester.WinPrototype;
  }

  private WinPrototypeVo PickByBrain(float multiplier, string dataId) {
    if (multiplier < 0) {
      if (featureGame != null && featureGame.GetStartPrototype(multiplier) is { } start) return start;
      Faults.Report(new InvalidOperationException("Feature game has no Prototype to start!\nMessage: featureGame?.GetStartPrototype(multiplier) is NULL"), "slot engine");
      multiplier = 0;
    }
    if (WinPrototypes.Instance.GetPrototype(multiplier, dataId) is { } grid) return grid;
    Faults.Report(new InvalidOperationException("Wrong configuration: Look at WinPrototypes or Slot Editor"), "slot engine");
    return WinPrototypes.Instance.GetRandomLoosePrototype(dataId);
  }

  private void BetPlusButtonClick() {
    SoundModelNew.Instance.Play(AudioConstants.Click_sound);
    engine.ListaBot.BetPlusButton.HideNewBetUnlocked();
    var bets = ProfileHelper.BetInfo;
    ChooseBet(engine.Bet < bets.MaxSuperBet ? bets.BetListAll[bets.BetListAll.IndexOf(engine.Bet) + 1] : bets.MinBet);
  }

  private void BetMinusButtonClick() {
    SoundModelNew.Instance.Play(AudioConstants.Click_sound);
    var bets = ProfileHelper.BetInfo;
    int index = bets.BetListAll.IndexOf(engine.Bet);
    ChooseBet(engine.Bet > bets.MinBet && index > 0 ? bets.BetListAll[index - 1] : bets.MaxSuperBet);
  }

  private void ChooseBet(long bet) {
    engine.ChooseBet(bet);
    engine.ListaBot.SetButtonsInteractable(true, bet);
  }
}
