/*
 * Keeps the machine waiting until a spin can start. A press, or auto spin on entry, leads to Spin,
 * which first lets ProccessSpin take the bet or a free spin and only then sets LastPrototype, from
 * which the reels are planned. When nothing can pay for the spin, the state stays unfinished and
 * goes on waiting. The bet buttons are wired in the constructor and step through the profile's
 * list of bets, wrapping round at both ends.
 */
using Morvane.Engine;
using Morvane.Game.App.Currencies;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Ride;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>Waits for a press, takes the bet and decides the result before any reel moves.</summary>
public sealed class StartState : SlotState {
  private const float DebitSeconds = .4f;

  public StartState(MasterEngine engine) : base(engine) {
    engine.ListaBot.BetPlusButton.SIGNAL_CLICK.Add(BetPlusButtonClick);
    engine.ListaBot.BetMinusButton.Click.Add(BetMinusButtonClick);
  }

  public override bool WaitsForPress => !IsFinished;

  private string DataId => engine.SlotsDefinition.SlotDataLevelPrefabId;

  protected override void OnEnter() {
    engine.ListaBot.SpinButtonState(engine.IsAutoSpin ? SpinButtonScript.States.AutoSpin : SpinButtonScript.States.Spin);
    // This can finish the state within OnEnter; it stays open when the coins don't suffice, and
    // then the machine rests after all.
    if (engine.IsAutoSpin) Spin();
    // Buttons that become usable for one frame between two spins would flicker.
    if (!IsFinished) engine.Rest();
  }

  protected override void OnDeInit() => engine.SetInteractableAllButtonsExceptSpin(true);

  protected override bool OnSpinPressed() {
    Spin();
    return true;
  }

  private void Spin() {
    if (!ProccessSpin()) return;
    IsFinished = true;
    RideHelper.RecountGameSessionBeforeSpin();
    // A spin of a plan was decided, and is owed, since the plan was made.
    if (engine.HasPlannedSpin) {
      // Neither PickPrototype nor DecideSpin runs for a planned spin, so a tester's or a scripted
      // result can't take its place.
      engine.LastPrototype = engine.featureGame!.GetPrototype();
      engine.PaysLines = true;
    } else {
      engine.LastPrototype = PickPrototype();
      engine.DecideSpin();
      // No plan counts as paying; only a plan whose PaysLines is false turns the lines off.
      engine.PaysLines = engine.Plan is not { PaysLines: false };
    }
    // A free spin sets this to true in ProccessSpin, so it holds while the result is picked and is
    // cleared after that.
    RideControler.DisableRide = false;
  }

  /// <summary>Takes the bet, or a free spin in its place; false when there is neither.</summary>
  private bool ProccessSpin() {
    string slotId = engine.SlotsDefinition._SlotId;
    // The order is a rule: a feature spin uses up neither a free spin nor coins, and a free spin
    // goes before coins.
    if (engine.IsFeatureSpin) {
      engine.BeginSpin(SpinType.FeaturedSpin, engine.SpinBet);
    } else if (ProfileHelper.FreeSpinsHasAny(slotId)) {
      RideControler.DisableRide = true;
      ProfileHelper.FreeSpinsSpinPress(slotId);
      engine.BeginSpin(SpinType.FreeSpinStart, engine.SlotStatsInfo.FreeSpinsData.Bet);
      AddProfileStats(slotId, engine.SpinBet, isFreeSpin: true);
    } else if (ProfileHelper.GetSoftCurrency() >= engine.Bet) {
      engine.BeginSpin(SpinType.NormalSpinStart, engine.Bet);
      AddProfileStats(slotId, engine.SpinBet, isFreeSpin: false);
    } else {
      // Auto spin has to end here, since the state now waits for a press.
      engine.StopAutoSpin();
      GameActionListenerManager.Instance.ActionNoCredits();
      return false;
    }
    return true;
  }

  private void AddProfileStats(string slotId, long bet, bool isFreeSpin) {
    // Reported before the debit: with 1000 coins and a paid bet of 100, the balance told is still
    // 1000.
    AnalyticsWrapper.ReportSpinStart(ProfileHelper.GetSoftCurrency(), bet, engine.IsAutoSpin);
    ProfileHelper.ConvertSoftCurrency(bet, engine.SlotsDefinition._CurrencyId);
    ProfileHelper.AddExperience(ProfileHelper.GetRewardExperienceByBet(bet));
    // A free spin earns experience by its bet like a paid one, but takes 0 coins.
    ProfileHelper.AddSoftCurrency(isFreeSpin ? 0 : -bet, CurrencyDispatcher.SLOT_SPIN, onlyRealCurrency: false, DebitSeconds);
    ProfileHelper.ReportSpin(slotId);
  }

  /// <summary>The first who has a result for this spin decides: a tester, a scripted win, the machine's modules, the brain.</summary>
  private WinPrototypeVo PickPrototype() {
    var (featureGame, collecting, rules) = (engine.featureGame, engine.collecting, engine.Rules);
    // Each source that gives null passes the choice on. Where there is a collection, it is asked
    // instead of rules.GetPrototype, and its null leads straight to the drawn multiplier.
    return GetTestPrototype()
      ?? (engine.IsFeatureSpin || rules.MustCollect ? null : SlotIntroduction.Instance.GetPrototype(engine.SpinBet, DataId))
      ?? (featureGame != null && featureGame.IsActive ? featureGame.GetPrototype() : null)
      ?? (collecting != null ? collecting.GetPrototype() : rules.GetPrototype())
      ?? rules.GridFor(rules.DrawMultiplier(), featureGame != null ? featureGame.GetStartPrototype : null);
  }

  /// <summary>
  /// The multiplier flag goes before the feature flag. With neither set, the tester's WinPrototype
  /// is returned, and null there means that the usual choice follows.
  /// </summary>
  private WinPrototypeVo? GetTestPrototype() {
    var tester = LevelEngineBoss.Instance;
    if (tester.TestZadelNasobok) return WinPrototypes.Instance.GetPrototype(Offered(tester._testNasobok), DataId);
    if (!tester.TestZadelFeatureGame) return tester.WinPrototype;
    return (engine.featureGame != null ? engine.featureGame.GetStartPrototype(Markers.FeatureStart) : tester.WinPrototype)
      ?? Randomizer.RandomFromList(engine.SlotData.WinPrototypes);
  }

  /// <summary>A tester can ask for a loss, or for one of the wins that the machine is made for.</summary>
  private float Offered(float multiplier) {
    var wanted = engine.SlotData.SlotStettings.WantedMulitpliers;
    if (multiplier == 0 || wanted.Contains(multiplier)) return multiplier;
    string defined = string.Join(';', wanted.Select(each => each.ToString(System.Globalization.CultureInfo.InvariantCulture)));
    Faults.Report(new ArgumentException($"{engine.SlotsDefinition._LevelPrefabId} has no such multiplier! defined are:{defined}"),
      "slot engine");
    // The second entry stands in for an unknown multiplier, or the only one if there is just one:
    // with 0, 2 and 5 on the list, asking for 3 gives 2.
    return wanted[Math.Min(1, wanted.Count - 1)];
  }

  private void BetPlusButtonClick() {
    ButtonClick.Report(this);
    engine.ListaBot.BetPlusButton.HideNewBetUnlocked();
    var bets = ProfileHelper.BetInfo;
    // With bets of 10, 20 and 50, 20 goes to 50, and 50 wraps to the smallest. A bet that isn't
    // listed has index -1, so the step leads to the first entry.
    ChooseBet(engine.Bet < bets.MaxSuperBet ? bets.BetListAll[bets.BetListAll.IndexOf(engine.Bet) + 1] : bets.MinBet);
  }

  private void BetMinusButtonClick() {
    ButtonClick.Report(this);
    var bets = ProfileHelper.BetInfo;
    int index = bets.BetListAll.IndexOf(engine.Bet);
    // The check of the index keeps the first entry and an unlisted bet from reaching below the
    // list; both wrap to the largest bet.
    ChooseBet(engine.Bet > bets.MinBet && index > 0 ? bets.BetListAll[index - 1] : bets.MaxSuperBet);
  }

  private void ChooseBet(long bet) {
    engine.ChooseBet(bet);
    engine.ListaBot.SetButtonsInteractable(engine.IsAtRest, bet);
  }
}
