using Morvane.Engine.Content;
using Morvane.Engine.Time;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine;

/// <summary>What the player can do: spin, let the machine spin by itself, choose a bet.</summary>
public sealed partial class MasterEngine {
  public bool IsAutoSpin { get; private set; }

  private bool CanPressSpin => ListaBot.SpinButtonScript.SpinButton.Interactable;

  /// <summary>The one button of the machine. What it does depends on the moment: start, hurry, skip, collect.</summary>
  public void SpinButtonClick() {
    RefreshTimeScale(false);
    if (CanPressSpin) CurrentState.SpinPressed();
  }

  public void StartAutoSpin() {
    if (!IsActiveAndEnabled) return;
    bool canPress = CanPressSpin;
    IsAutoSpin = true;
    ListaBot.SpinButtonScript.SetState((int)SpinButtonScript.States.AutoSpin);
    if (canPress) SpinButtonClick();
  }

  public void StopAutoSpin() {
    if (IsAutoSpin) {
      IsAutoSpin = false;
      ListaBot.SpinButtonScript.SetState((int)(GetStopAutoSpinStateCollectCondition() ? SpinButtonScript.States.Collect : SpinButtonScript.States.Spin));
    }
    RefreshTimeScale(false);
  }

  public bool GetStopAutoSpinStateCollectCondition() => IsWin;

  public void RefreshTimeScale(bool isFastMode) => Clock.Scale = isFastMode ? 3 : 1;

  /// <summary>Sets the bet to about a share of the coins.</summary>
  /// <param name="onlyIncrease">Leaves a higher bet as it is.</param>
  public void SetBetAutoPercent(float creditPercent, bool onlyIncrease) {
    ListaBot.BetPlusButton.HideNewBetUnlocked();
    var bets = ProfileHelper.BetInfo;
    long wanted = MathHelper.Nearest(bets.BetListByLevel, (long)(ProfileHelper.GetSoftCurrency() * creditPercent));
    if (onlyIncrease && Bet >= wanted) return;
    ChooseBet(Math.Clamp(wanted, bets.MinBet, bets.MaxBet));
    ListaBot.RefreshBet();
  }

  public void SetMaxBet() => ListaBot.SetMaxBet();

  /// <summary>Changes the bet for this machine and for the next ones.</summary>
  public void ChooseBet(long bet) {
    Bet = bet;
    GameModel.Instance.GameState.CurrentSelectedBet = bet;
    GameModel.Instance.Save(false);
  }

  /// <summary>The result of a paid spin that the brain alone decides, for modules that take over the choice.</summary>
  public WinPrototypeVo? GetPrototypeByBrain() => WinPrototypes.Instance.GetPrototype(DrawMultiplier(), SlotsDefinition.SlotDataLevelPrefabId);

  /// <summary>How many bets the brain lets this spin win; below 0 it asks for a feature.</summary>
  public float DrawMultiplier() => BrainScript.GetMultiplierBeforeSpin(
    Bet, SlotsDefinition._SlotId, SlotsDefinition.SlotDataLevelPrefabId, ProfileHelper.GetSoftCurrency(), UserModel.Instance.UserProfileVo.PlayerLevel);

  /// <summary>At the first machine after a start the bet follows the coins.</summary>
  private void SetBetOnFirstMachine() {
    if (!GameModel.Instance.GameState.CanAutoSetbetOnStart) return;
    SetBetAutoPercent(AllDefinitions.Economy.BET_PERCENT_ON_START, false);
    GameModel.Instance.GameState.CanAutoSetbetOnStart = false;
    GameModel.Instance.Save(false);
  }

  private T? InitModule<T>(T? template) where T : MachineModule {
    if (template is null) return null;
    var module = Layouts.Copy(template, Object);
    module.engine = this;
    module.OnInit();
    return module;
  }
}
