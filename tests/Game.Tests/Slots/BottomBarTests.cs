/*
 * Drives the bar at the bottom of a slot machine through a running game and reads its texts,
 * buttons and lights back. Each test gets its own StartedGame, which the constructor takes to the
 * menu; the test then sets up the profile and opens a machine with ToMachine. That order matters,
 * because Machine and Bar look up the current engine at every use and have nothing to show before
 * a machine is open. Next(n) begins a spin that wins n bets, and a Spin(0) after it brings the
 * pending win to its collection, so the expected sums are multiples of the bet.
 */
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Bar;
using Morvane.Game.Slots.PayTables;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

public sealed class BottomBarTests : IDisposable {
  private const string Books = SlotsFactory.SlotDefBooks;

  /// <summary>
  /// Owned by the test: Dispose ends it, so the next test starts a game of its own.
  /// </summary>
  private readonly StartedGame _game;

  public BottomBarTests() {
    _game = new StartedGame().ToMenu();
    StartedGame.Profile.PlayerLevel = 101;   // so far from the next one that no reward comes in between
  }

  private static MasterEngine Machine => MasterEngine.Ins;
  private static ListaBotScript Bar => Machine.ListaBot;

  public void Dispose() => _game.Dispose();

  /// <summary>
  /// Follows two reward spins of 7,000 from the opening of the machine to the popup that sums them
  /// up. The second one brings a feature, so the summary has to wait until that feature is over and
  /// paid.
  /// </summary>
  [Fact]
  public void Reward_spins_cost_nothing_pay_by_their_own_bet_and_are_summed_up_after_the_feature_of_the_last_one() {
    ProfileHelper.FreeSpinsSet(Books, spinsToSet: 2, bet: 7000, totalWin: 0);
    // With no coins at all, a spin that charged the player could not go through. It also makes the
    // later balance equal to the sum of the wins.
    StartedGame.Profile.SoftCurrency = 0;
    _game.ToMachine(Books);
    Assert.Equal(("2", "7,000", true), (Bar._freeSpinsLeftValue.Text, Bar.BetText.Text, Bar._freeSpinsHolder.Active));
    Assert.False(Bar.BetMinusButton.Interactable || Bar.BetPlusButton.BlusBetBonusButton.Interactable);

    // Two bets of the reward's own 7,000 give the 14,000 below, whatever bet the machine would use
    // by itself. Experience grows by the 7,000 too, although no coins were staked.
    _game.Next(2);
    _game.RunUntil(() => Machine.WaitsForPress);
    // While a win waits for collect or risk, the counter of reward spins makes room for the risk
    // button; it is back once the win is collected.
    Assert.Equal((true, false), (Bar.RiskButton.Object.Active, Bar._freeSpinsHolder.Active));
    _game.Spin(0);
    Assert.Equal((14_000, 7000, true),
      (StartedGame.Profile.SoftCurrency, StartedGame.Profile.ExperienceCurrentLevel, Bar._freeSpinsHolder.Active));

    // Notes the reward total and the owed win at the moment the summary appears. Reading them
    // after the popup would be too late, as the total is back at 0 by then.
    List<(long, long)> told = [];
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Add(popup => {
      if (popup.GetPathId()!.Contains("FreeSpinsReward")) told.Add((ProfileHelper.FreeSpinsGetTotalWin(Books), StartedGame.Profile.OwedWin));
    });
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.Spin(0);
    // One entry means that the popup came once. Its total equals the balance, which began at 0,
    // and nothing is owed any more, so the feature's win was paid before the summary.
    Assert.Equal([(StartedGame.Profile.SoftCurrency, 0)], told);
    Assert.Equal((0, false, $"{Machine.Bet:N0}"), (ProfileHelper.FreeSpinsGetTotalWin(Books), Bar._freeSpinsHolder.Active, Bar.BetText.Text));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void The_paytable_tells_what_the_reward_spins_pay() {
    // The cell looked for below is 160 times the reward bet: 160 x 7,000 = 1,120,000.
    ProfileHelper.FreeSpinsSet(SlotsFactory.SlotDefMultiplay, spinsToSet: 1, bet: 7000, totalWin: 0);
    _game.ToMachine();
    Bar.InfoButton.Press();
    _game.RunUntil(() => StartedGame.Popup is PayTablePopupView);
    Assert.Contains("$1,120,000", StartedGame.Popup!.Object.AllInChildren<PayTableWinText>().Select(cell => cell.CoinsText.Text));
  }

  [Fact]
  public void A_machine_can_forbid_the_bets_beyond_the_level() {
    // Coins in plenty, so that only the rules for bets can set the limit.
    StartedGame.Profile.SoftCurrency = 1_000_000_000_000;
    _game.ToMachine();
    Assert.True(ProfileHelper.BetInfo.MaxSuperBet > ProfileHelper.BetInfo.MaxBet);
    var machine = Machine.SlotsDefinition.SuperBet(enable: false);
    // The definition itself is changed, so the finally block turns the super bets on again even
    // when the assertion throws.
    try {
      LevelScreenView.Instance.LoadLevel(machine);
      Assert.Equal(ProfileHelper.BetInfo.MaxBet, ProfileHelper.BetInfo.MaxSuperBet);
    } finally {
      machine.SuperBet(enable: true);
    }
  }

  [Fact]
  public void The_bet_stops_at_both_ends_and_its_button_turns_golden_at_the_levels_highest() {
    StartedGame.Profile.SoftCurrency = 1_000_000_000_000;
    _game.ToMachine();
    var (bets, plus) = (ProfileHelper.BetInfo, Bar.BetPlusButton);
    var plusAt = Pointer.ToPixel(SceneNames.Middle(plus.Object));
    // Goes down to the lowest bet. The count of bets bounds the loop, so a button that stays on
    // fails the test instead of hanging it.
    for (int i = 0; i < bets.BetListAll.Count && Bar.BetMinusButton.Interactable; i++) Bar.BetMinusButton.Press();
    // Each round checks the bet reached and then presses plus once. The button changes at MaxBet
    // itself, but the special light comes on only above it. The press in the last round finds no
    // higher bet, so the bet must still be MaxSuperBet afterwards.
    foreach (long bet in bets.BetListByLevel.Concat(bets.BetListSuperBet)) {
      Assert.Equal((bet, bet >= bets.MaxBet, bet > bets.MaxBet),
        (Machine.Bet, plus.BlusSpecialBetButton.Object.Active, plus.SpecialBetActive.Active));
      // A quick hand presses on while the button changes its look.
      Pointer.Enqueue(new(InputKind.Press, plusAt));
      Pointer.Enqueue(new(InputKind.Release, plusAt));
      _game.Run(.15);
    }
    Assert.Equal(bets.MaxSuperBet, Machine.Bet);
    Assert.False(plus.SpecialBetGlow.Active || plus.SpecialBetMovingTexture.Active || plus.SpecialBetParticle.Active);

    // From a bet between two others nothing says what the next lower one is.
    Bar.SetButtonsInteractable(true, bets.MinBet + 1);
    Assert.Equal((false, true), (Bar.BetMinusButton.Interactable, plus.BlusBetBonusButton.Interactable));
  }

  /// <summary>
  /// The number of bets counts minimum bets, since the minimum is chosen before the coins are
  /// worked out. At level 101 the hint needs coins for 20 of them: 20 shows it and 19 doesn't. The
  /// last row has the same level and coins on another machine and gets neither the bet nor the
  /// hint.
  /// </summary>
  [Theory]
  [InlineData(SlotsFactory.SlotDefSizzling, 2, 1000, true, false)]
  [InlineData(SlotsFactory.SlotDefSizzling, 101, 20, false, true)]
  [InlineData(SlotsFactory.SlotDefSizzling, 101, 19, false, false)]
  [InlineData(SlotsFactory.SlotDefAngelNew, 101, 20, false, false)]
  public void A_new_highest_bet_is_set_if_small_and_else_shown_to_who_can_afford_it(string machine, int level, int bets, bool isSet, bool isShown) {
    StartedGame.Profile.PlayerLevel = level;
    _game.ToMachine(machine);
    Machine.ChooseBet(ProfileHelper.BetInfo.MinBet);
    StartedGame.Profile.SoftCurrency = bets * Machine.Bet;
    Machine.SetMaxBet();
    var box = Bar.BetPlusButton.InfoBoxBet.InfoBox;
    Assert.Equal((isSet, isShown), (Machine.Bet == ProfileHelper.BetInfo.MaxBet, box.Active));
    // The hint closes by itself within ten seconds; in the rows without one this holds from the
    // start.
    _game.Run(10.1);
    Assert.False(box.Active);
  }

  [Fact]
  public void A_bet_that_rises_by_itself_is_counted_up_and_named_until_a_spin_takes_it() {
    StartedGame.Profile.PlayerLevel = 2;
    _game.ToMachine();
    var (bets, box) = (ProfileHelper.BetInfo, Bar.BetPlusButton.InfoBoxBet);
    Machine.ChooseBet(bets.MinBet);
    Machine.SetMaxBet();
    _game.Run(.4);
    // InRange includes its ends, so the shifts by 1 demand a number strictly between the old bet
    // and the new one: the count is still running.
    Assert.InRange(Bar.BetField.Amount._currentNumber, bets.MinBet + 1, bets.MaxBet - 1);
    Assert.Equal((true, $"NEW BET {bets.MaxBet:N0}"), (box.InfoBox.Active, box.BubbleText.Text));
    // A spin doesn't wait for the count; the text jumps to the full bet.
    _game.Next(0);
    Assert.Equal($"{bets.MaxBet:N0}", Bar.BetText.Text);
  }

  [Fact]
  public void A_collected_win_stays_until_the_next_spin() {
    _game.ToMachine();
    _game.Next(4);
    _game.Spin(0);
    Assert.Equal($"${4 * Machine.Bet:N0}", Bar.WinText.Text!.Text);
    _game.Next(0);
    Assert.Equal("", Bar.WinText.Text.Text);
  }

  [Fact]
  public void The_bar_can_burn_and_do_without_its_skin_for_a_while() {
    _game.ToMachine();
    Bar.SetSkinNone();
    Bar.AnimateFire();
    _game.Run(.2);
    Assert.Equal((false, true), (Bar.Background.Enabled, Bar.FireLeft.IsAlive && Bar.FireRight.IsAlive));
    Bar.SetSkinRed();
    Assert.True(Bar.Background.Enabled);
  }

  [Fact]
  public void A_win_that_the_bar_has_paid_is_not_collected_again() {
    _game.ToMachine();
    // Worked out before the spin takes its bet: 4 bets won less 1 staked leaves 3.
    long expected = StartedGame.Profile.SoftCurrency + 3 * Machine.Bet;
    _game.Next(4);
    _game.RunUntil(() => Machine.WaitsForPress);
    // Pays at once, with no time run in between, and takes the offer to risk the win away. The
    // Spin(0) below must then leave the balance as it is.
    Bar.ShowWinAnimation();
    Assert.Equal((expected, false), (StartedGame.Profile.SoftCurrency, Bar.RiskButton.Object.Active));
    _game.Spin(0);
    Assert.Equal((expected, ""), (StartedGame.Profile.SoftCurrency, Bar.WinText.Text!.Text));
  }

  [Fact]
  public void The_reels_can_take_presses_as_the_spin_button_does() {
    _game.ToMachine();
    Bar.EnableSpinScreenColliders(true);
    Assert.True(HitTest.Reaches(Bar.SpinButtonScreenColliders[0]));
    // Sends the click straight to the collider; the HitTest above has shown that a real pointer
    // would get there.
    Bar.SpinButtonScreenColliders[0].CLICK.Dispatch();
    Assert.True(Machine.IsBusy());
  }
}
