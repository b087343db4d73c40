using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.Engine.States;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Slots.Engine;

/// <summary>What the player can do: spin, let the machine spin by itself, choose a bet.</summary>
public sealed partial class MasterEngine {
  public bool IsAutoSpin { get; private set; }

  /// <summary>The bet that the player has chosen. Wins go by <see cref="SpinBet"/>.</summary>
  public long Bet {
    get => bet;
    set {
      bet = value;
      if (!IsSpinUnderWay) Rules.Bet = value;
      OnBetChanged.Dispatch();
    }
  }

  /// <summary>What the running spin is played for, with all of its feature, whatever is chosen meanwhile.</summary>
  public long SpinBet => Rules.Bet;

  /// <summary>What the next press plays for: a feature and free spins that were given come with a bet of their own.</summary>
  public long ShownBet => IsFeatureSpin ? SpinBet : SlotStatsInfo.FreeSpinsData is { Count: > 0 } given ? given.Bet : Bet;

  /// <summary>From the press until the win is the player's and all is said; through all spins of a feature.</summary>
  public bool IsSpinUnderWay { get; private set; }

  /// <summary>The spin, or the one that brought its feature, was given as a reward.</summary>
  public bool IsRewardSpin { get; private set; }

  /// <summary>Nothing goes on until the player spins or collects.</summary>
  public bool WaitsForPress => states.Length > 0 && CurrentState.WaitsForPress;

  /// <summary>No spin runs, or all of it has been shown: what comes now sells or announces.</summary>
  public bool IsSpinOver => !IsSpinUnderWay || CurrentState is EndSpinState;

  /// <summary>Between two spins, and outside any feature.</summary>
  public bool IsAtRest => WaitsForPress && !IsSpinUnderWay && !IsFeatureSpin;

  public bool HasPlannedSpin => IsFeatureSpin && Plan is { Spins.Count: > 0 };

  /// <summary>The machine has closed: what runs is brought to its end, and nothing follows.</summary>
  public bool TakesNoSpins { get; private set; }

  /// <summary>Nobody may be there to answer: in autoplay, and at the end of the spin in which the machine has closed and ended it.</summary>
  public bool MayBeUnattended => IsAutoSpin || closedInAutoplay && IsSpinUnderWay && IsSpinOver;

  private bool CanPressSpin => ListaBot.SpinButtonScript.SpinButton.Interactable;

  /// <summary>
  /// The one button of the machine. What it does depends on the moment: end autoplay, start, hurry, skip, collect. False when it comes
  /// too early for any of them.
  /// </summary>
  public bool SpinButtonClick() {
    if (!IsAutoSpin) return PressSpin();
    StopAutoSpin();
    return true;
  }

  /// <summary>At any moment: what the machine waits for is pressed at once, and the rest when its turn comes.</summary>
  public void StartAutoSpin() {
    if (!IsActiveAndEnabled) {
      Report($"{nameof(MasterEngine)}/{nameof(StartAutoSpin)}/ spin on an inactive object: {SlotsDefinition._LevelPrefabId}");
      return;
    }
    if (TakesNoSpins) return;
    IsAutoSpin = true;
    ListaBot.SpinButtonScript.SetState(SpinButtonScript.STATE_AUTO_SPIN);
    if (WaitsForPress) PressSpin();
  }

  public void StopAutoSpin() {
    RefreshTimeScale(isFastMode: false);
    if (!IsAutoSpin) return;
    IsAutoSpin = false;
    // What free spins win is collected after the last of them.
    bool isCollect = GetStopAutoSpinStateCollectCondition() && !IsFeatureSpin;
    ListaBot.SpinButtonScript.SetState(isCollect ? SpinButtonScript.STATE_COLLECT : SpinButtonScript.STATE_SPIN);
  }

  public void TakeNoMoreSpins() {
    TakesNoSpins = true;
    closedInAutoplay |= IsAutoSpin;
    StopAutoSpin();
    if (IsAtRest) Rest();
  }

  /// <summary>Between two spins: the buttons can be used, as far as the moment allows.</summary>
  internal void Rest() {
    SetInteractableAllButtonsExceptSpin(!IsFeatureSpin);
    // Free spins that are stored wait for a player who leaves.
    if (Rules.HasStoredSpins) ListaTopScript.Instace.BackButton.Interactable = true;
    if (!TakesNoSpins) return;
    ListaBot.SetButtonsInteractable(false, Bet);
    ListaBot.SpinButtonScript.SwitchOff();
  }

  public bool GetStopAutoSpinStateCollectCondition() => IsWin;

  public void RefreshTimeScale(bool isFastMode) => Clock.Scale = LevelEngineBoss.Instance._timeScaleMultiplier * (isFastMode ? 3 : 1);

  /// <summary>Sets the bet to about a share of the coins.</summary>
  /// <param name="onlyIncrease">Leaves a higher bet as it is.</param>
  public void SetBetAutoPercent(float creditPercent, bool onlyIncrease) {
    ListaBot.BetPlusButton.HideNewBetUnlocked();
    var bets = ProfileHelper.BetInfo;
    long wanted = MathHelper.Nearest(bets.BetListByLevel, (long)(ProfileHelper.GetSoftCurrency() * creditPercent));
    if (onlyIncrease && Bet >= wanted) return;
    ChooseBet(Math.Clamp(wanted, bets.MinBet, bets.MaxBet));
  }

  /// <summary>After a new level. An automatic test plays on at the bet that it was given.</summary>
  public void SetMaxBet() {
    if (!LevelEngineBoss.Instance.IS_AUTO_TEST_MODE) ListaBot.SetMaxBet();
  }

  /// <summary>Changes the bet for this machine and for the next ones.</summary>
  public void ChooseBet(long bet) {
    Bet = bet;
    ProfileHelper.KeepBet(bet);
  }

  /// <summary>The result of a paid spin that the brain alone decides, for modules that take over the choice.</summary>
  public WinPrototypeVo GetPrototypeByBrain() => Rules.GetPrototypeByBrain();

  /// <summary>The same from one of the machine's tables, whatever the brain would choose.</summary>
  public WinPrototypeVo? GetPrototypeByBrainType(int brainType) {
    string dataId = SlotsDefinition.SlotDataLevelPrefabId;
    return WinPrototypes.Instance.GetPrototype(BrainScript.GetMultiplierByBrainType(brainType, dataId), dataId);
  }

  /// <summary>A press is accepted: the bet is fixed, and nothing else can be pressed from this very moment on.</summary>
  internal void BeginSpin(SpinType type, long stake) {
    (IsSpinUnderWay, Rules.Bet, Rules.IsFeatureSpin) = (true, stake, IsFeatureSpin);
    if (type != SpinType.FeaturedSpin) IsRewardSpin = type == SpinType.FreeSpinStart;
    SetInteractableAllButtonsExceptSpin(false);
    WinShow.Lines = [];
    if (IsFeatureSpin) featureGame!.CountDown();
    OnSpinStart.Dispatch(type);
  }

  private bool PressSpin() {
    if (IsAtRest && LevelEngineBoss.Instance is { IS_AUTO_TEST_MODE: true, _testPercStavka: { } share })
      SetBetAutoPercent(share, onlyIncrease: false);
    return !CanPressSpin || CurrentState.SpinPressed();
  }
}
