using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Machines.SizzlingJackpot;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Tester.Pages;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;

namespace Morvane.Tests.Game.Machines;

public sealed class SizzlingJackpotTests : IDisposable {
  private const string Small = SlotsFactory.SlotDefSizzlingJackpotSmallNew;
  private const long Low = 1_000_000, Middle = 10_000_000, High = 100_000_000;

  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private static SizzlingJackpotRules Open => (SizzlingJackpotRules)MasterEngine.Ins.Rules;

  [Theory]
  [InlineData(0, 0, .06f)]          // on time
  [InlineData(12.5f, 100, 0)]       // well ahead
  [InlineData(12.5f, 900, .2f)]     // far behind
  public void A_glass_that_lags_gets_more_flasks(float level, int spins, float expected) {
    using var game = new StartedGame(_data.Path).ToMenu();
    var glass = new SizzlingJackpotCollectingVo.Item { Counter = level, SpinIndexSiceLastJackpot = spins };
    Assert.Equal(expected, GlassPace.Of(TYPE_MINOR, TYPE_MINOR).GetJackpotSymbolProbability(glass), .0001f);
  }

  [Theory]
  [InlineData(Low, TYPE_MINOR, 27.5f, 3, 1, 0)]
  [InlineData(High, TYPE_GRAND, 305, 1, 1, 5)]
  [InlineData(High, TYPE_GRAND, 330, 2, 1, 10)]
  [InlineData(High, TYPE_MAJOR, 150, 1, 0, 150)]
  [InlineData(Middle, TYPE_MAJOR, 150, 1, 1, 0)]
  [InlineData(Low, TYPE_MAJOR, 150, 1, 0, 150)]
  public void A_flask_bursts_its_glass_if_that_is_full_and_in_play(long bet, int type, float level, int flasks, int wheels, float left) {
    using var game = new StartedGame(_data.Path).ToMenu();
    var rules = Simulated(bet);
    rules.GetSaveItem(type).Counter = level;
    var grid = ObjectCopier.CloneBinary(rules.Data.LosePrototypes[0])!;
    for (int cell = 0; cell < flasks; cell++) grid.SymbolTypes[cell] = rules.Symbols[type];
    var plan = (FlaskPlan)rules.Decide(grid)!;
    Assert.Equal((wheels, left), (plan.Flasks.Count(flask => flask.Wheel is not null), rules.GetSaveItem(type).Counter));
  }

  [Theory]
  [InlineData(Low, 250, 0, 0)]
  [InlineData(Middle, 333, 500, 0)]
  [InlineData(High, 375, 500, 750)]
  public void Glasses_burst_at_their_pace_and_no_flask_spoils_a_win(long bet, int minor, int major, int grand) {
    const int spins = 30_000;
    using var game = new StartedGame(_data.Path).ToMenu();
    var rules = Simulated(bet);
    for (int spin = 0; spin < spins; spin++) {
      var grid = rules.GetPrototype()!;
      Assert.Equal(WinAmount.Coins(bet, grid.BetWinMultiplier), rules.WinOf(grid));
      rules.Decide(grid);
      rules.dataSave.FreeSpins = 0;
    }
    foreach (var (type, every) in ((int[])[minor, major, grand]).Index())
      Assert.Equal(every == 0 ? 0 : 1, rules.GetSaveItem(type).TotalCollectedCount * (double)Math.Max(every, 1) / spins, .15);
  }

  [Theory]
  [InlineData(3, 0, false, 139)]
  [InlineData(3, 1, true, 260)]
  [InlineData(3.5f, 1, false, 179.33f)]
  [InlineData(3.5f, 7, true, 260)]
  public void A_flask_flies_into_its_glass_which_burns_when_one_more_would_win(float total, float before, bool burns, float height) {
    using var game = new StartedGame(_data.Path).ToMachine(Small);
    var glass = ((SizzlingJackpotCollecting)MasterEngine.Ins.collecting!).Jackpots._JackpotGrandContainer;
    glass.SetSize(before, total, sizeOverride: 1, count: 1, animate: false, delay: false);
    if (burns) glass.StartCollect();
    else glass.Coll();
    game.Run(5);
    Assert.Equal((before + 1, burns), (glass._Current, glass._Fire.Object.Active));
    Assert.Equal(height, glass._WaterMask.Size.Y, .01f);
    Assert.Empty(glass.Object.AllInChildren<FlyJacpotElement>());
  }

  [Fact]
  public void An_exact_flight_goes_straight_to_its_goal_and_arrives_once() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var flyer = new SceneObject("Flyer").Add<FlyJacpotElement>();
    int arrivals = 0;
    flyer.SIGNAL_COMPLETED.Add(() => arrivals++);
    flyer.InitExact(new(-300, 40, 0), new(200, 40, 0), initScale: 1);
    game.Run(5);
    Assert.Equal((1, 40), (arrivals, flyer.Object.Position.Y));
    Assert.Equal(200, flyer.Object.Position.X, 40f);
  }

  [Fact]
  public void A_locked_jackpot_shows_what_it_pays_at_the_bet_that_opens_it() {
    using var game = new StartedGame(_data.Path).ToMachine(Small);
    var view = ((SizzlingJackpotCollecting)MasterEngine.Ins.collecting!).Jackpots;
    Instance.Pause();
    game.Run(3);
    foreach (var (bet, tier, shownAt) in ((long, string, long[])[])[
      (High, JACKPOT_GRAND, [High, High, High]), (Low, JACKPOT_MINOR, [Low, Middle, High]),
    ]) {
      MasterEngine.Ins.ChooseBet(bet);
      game.Run(1.05);
      Assert.Equal(tier, Open.GetJackpotIdByBet(bet));
      foreach (var (type, at) in shownAt.Index())
        Assert.Equal(((long)Instance.GetJackpot(JackpotBets.IdOf(type), Small, at), at > bet),
          (view[type].Counter._JackPotText._currentNumber, view[type].Glass.IsLocked()));
    }
  }

  [Fact]
  public void Only_a_change_of_the_bet_puts_a_glass_back_on_time() {
    using var game = new StartedGame(_data.Path).ToMenu();
    var rules = (SizzlingJackpotRules)MachineRules.Of(SlotsFactory.GetDefinition(Small)!);
    var glass = rules.GetSaveItem(TYPE_MINOR);
    rules.RefreshSpinIndex(Low);
    Assert.Equal(175, glass.SpinIndexSiceLastJackpot);
    glass.SpinIndexSiceLastJackpot = 240;
    rules.RefreshSpinIndex(Low);
    Assert.Equal(240, glass.SpinIndexSiceLastJackpot);
    rules.RefreshSpinIndex(Middle);
    Assert.Equal(58, glass.SpinIndexSiceLastJackpot);
  }

  [Fact]
  public void Free_spins_wait_across_a_restart_at_the_bet_that_has_won_them() {
    using (var game = new StartedGame(_data.Path).ToMachine(Small)) {
      MasterEngine.Ins.ChooseBet(Low);
      SizzlingJackpotCollecting.Burst(TYPE_MINOR, fieldId: 3);
      MasterEngine.Ins.SpinButtonClick();
      game.Run(.1);
    }
    using var next = new StartedGame(_data.Path).ToMenu();
    ProfileHelper.KeepBet(High);
    EnterToJackpotPopupViewNew.Enter();
    next.Run(3);
    var engine = MasterEngine.Ins;
    Assert.Equal((15, Low, true, false),
      (Open.dataSave.FreeSpins, engine.Bet, engine.IsFeatureSpin, engine.ListaBot.BetMinusButton.Interactable));
    List<long> stakes = [];
    engine.OnSpinStart.Add(_ => stakes.Add(engine.SpinBet));
    engine.StartAutoSpin();
    next.RunUntil(() => !engine.IsFeatureSpin, patience: 200);
    Assert.Equal(Enumerable.Repeat(Low, 15), stakes);
    Assert.Equal(High, engine.Bet);
    Assert.Equal(0, Open.GetSaveItem(TYPE_MINOR).Counter);
    Assert.Empty(next.Reports);
  }

  [Fact]
  public void A_machine_that_closes_before_its_wheel_pays_the_jackpot_and_lets_all_grow_again() {
    using var game = new StartedGame(_data.Path).ToMachine(Small);
    Ledger.Owe(Low).Pay();
    MasterEngine.Ins.ChooseBet(Low);
    SizzlingJackpotCollecting.Burst(TYPE_MINOR, fieldId: 6);
    long least = StartedGame.Profile.SoftCurrency - Low + (long)Instance.GetJackpot(JACKPOT_MINOR, Small, Low);
    MasterEngine.Ins.SpinButtonClick();
    game.RunUntil(() => ((SizzlingJackpotCollecting)MasterEngine.Ins.collecting!).Hush.Active, 20);
    double paused = Instance.GetShownJackpot(JACKPOT_GRAND, Small, High);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    game.Run(10);
    Assert.InRange(StartedGame.Profile.SoftCurrency, least, least + 20 * Low);
    Assert.True(Instance.GetShownJackpot(JACKPOT_GRAND, Small, High) > paused);
    Assert.Null(StartedGame.Popup);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void Without_its_symbols_the_machine_plays_its_lines_and_says_so_once() {
    using var game = new StartedGame(_data.Path).ToMenu();
    ((SizzlingJackpotCollectingData)Simulated(Low).Data.CollectingData).MajorSymbol = 77;
    StartedGame.Profile.SizzlingJackpotCollectings.Clear();
    new PlayerCheats().Level = 500;
    Ledger.Owe(100 * High).Pay();
    game.ToMachine(Small).Spin(20);
    Assert.Contains("symbols of the jackpots", Assert.Single(game.Reports));
  }

  private static SizzlingJackpotRules Simulated(long bet) {
    var rules = (SizzlingJackpotRules)MachineRules.Of(SlotsFactory.GetDefinition(Small)!, new UserProfileVo());
    rules.Bet = bet;
    return rules;
  }
}
