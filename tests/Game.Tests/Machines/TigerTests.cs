using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Machines;

public sealed class TigerTests : IDisposable {
  private readonly StartedGame _game;

  public TigerTests() => _game = new StartedGame().ToMachine(SlotsFactory.SlotDefTigers);

  private static MasterEngine Engine => MasterEngine.Ins;
  private static TigersRules Rules => (TigersRules)Engine.Rules;
  private static TigersFeatureGame Bonus => (TigersFeatureGame)Engine.featureGame!;
  private static long Coins => StartedGame.Profile.SoftCurrency;

  [Theory]
  [InlineData(18, false)]
  [InlineData(19, true)]
  [InlineData(20, true)]
  public void The_twentieth_eye_pays_a_tenth_of_all_bets(int eyes, bool pays) {
    (Rules.Bet, Rules.Record.Jackpot, Rules.Record.JackpotCounter) = (1234, 1000, eyes);
    var plan = (TigerEyePlan)Rules.Decide(Rules.Data.GridsPaying(-10)![0])!;
    Assert.Equal(pays ? (1123, 0, 0) : (0L, 1123L, 19), (plan.Jackpot?.Coins ?? 0, Rules.Record.Jackpot, Rules.Record.JackpotCounter));
  }

  [Fact]
  public void The_jackpot_that_is_shown_is_paid_once() {
    var eyes = (TigersCollecting)Engine.collecting!;
    Rules.Record.Jackpot = 7_000_000_000_001;
    AutomaticTest.Collect();
    Engine.SpinButtonClick();
    _game.RunUntil(() => eyes.TigerEyeJackpotWindow.Active && eyes.ButtonCollectJackpot.Interactable, 20);
    var (before, shown) = (Coins, eyes.TigerEyeJackpotWindowText._currentNumber);
    for (int press = 0; press < 5; press++) eyes.ButtonCollectJackpot.Press();
    Assert.Equal((7_000_000_000_001 + Engine.SpinBet / 10, before + shown), (shown, Coins));
  }

  [Theory]
  [InlineData(-1, false)]
  [InlineData(-2, true)]
  public void Each_bonus_has_its_wins_and_a_start_among_them_brings_its_spins_again(float marker, bool isHigh) {
    int restarts = 0;
    for (int i = 0; i < 200; i++)
      foreach (var (type, bonus) in Rules.Decide(Rules.GetStartPrototype(marker)!)!.Choices.Index()) {
        var (game, grants) = (Rules.GameTypes[type], 1 + bonus.Spins.Count(TigersRules.IsFeaturePrototype));
        var wins = bonus.Spins.Select(grid => Rules.WinOf(Rules.TurnWild(grid, type))).Where(win => win > 0).ToList();
        Assert.Equal(grants * game.NumberOfSpins, bonus.Spins.Count);
        var (count, least, most) = isHigh
          ? (game.WinsCountHeight, game.WantedMultiplayerEachHeightMin, game.WantedMultiplayerEachHeightMax)
          : (game.WinsCountLow, game.WantedMultiplayerEachLowMin, game.WantedMultiplayerEachLowMax);
        Assert.Equal(grants * count, wins.Count);
        Assert.All(wins, win => Assert.InRange((float)win / Rules.Bet, least, most));
        Assert.Equal(wins.Sum(), bonus.Win);
        restarts += grants - 1;
      }
    Assert.True(isHigh || restarts > 0);
  }

  [Fact]
  public void Bonus_after_bonus_pays_what_its_window_says_and_autoplay_goes_on() {
    var windows = Bonus.FeatureGameScript;
    foreach (int type in (int[])[0, 2]) {
      LevelEngineBoss.Instance.ZadelFeatureHru();
      _game.RunUntil(() => windows.IsOpened && windows.GameStartButtonSettings[type].ClaimButton.Interactable);
      windows.GameStartButtonSettings[type].ClaimButton.Press();
      windows.GameStartButtonSettings[1].ClaimButton.Press();
      var (before, planned) = (Coins, Engine.Plan!.Win);
      Assert.Equal(0, Engine.Plan.Spins.Count % Rules.GameTypes[type].NumberOfSpins);
      _game.RunUntil(() => Engine.WaitsForPress);
      Engine.StartAutoSpin();
      _game.RunUntil(() => windows.IsOpened, 600);
      long collected = 0;
      Engine.OnSpinStart.AddOnce(_ => collected = Coins);
      _game.RunUntil(() => collected > 0 || !Engine.IsAutoSpin);
      Assert.Equal((planned, before + planned), (windows.FeatureGameEndWindowText._currentNumber, collected));
      _game.Spin(0);
    }
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_start_within_the_bonus_adds_its_spins_to_those_on_show_and_all_are_paid() {
    var windows = Bonus.FeatureGameScript;
    var card = windows.GameStartButtonSettings[0].ClaimButton;
    int granted = Rules.GameTypes[0].NumberOfSpins;
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.RunUntil(() => windows.IsOpened && card.Interactable);
    // The least win of the choices is owed already, and stays the least.
    Engine.Plan!.Choices.Insert(0, Enumerable.Range(0, 10_000).Select(_ => Rules.Decide(Rules.GetStartPrototype(-1)!)!.Choices[0])
      .First(bonus => bonus.Spins.Count == 2 * granted && bonus.Win >= Engine.Plan.SureWin));
    card.Press();
    var (before, planned, spins) = (Coins, Engine.Plan.Win, 0);
    Engine.OnSpinStart.Add(_ => spins++);
    _game.RunUntil(() => Engine.WaitsForPress);
    Engine.StartAutoSpin();
    _game.RunUntil(() => Engine.Plan.Spins.Count == granted - 1 && !Engine.IsSpinning, 600);
    _game.RunUntil(() => Bonus.FeatureSpinsScript.Object.AllInChildren<Label>().Exists(text => text.Text == $"{granted - 1}"));
    _game.RunUntil(() => windows.IsOpened, 600);
    Engine.StopAutoSpin();
    _game.Spin(0);
    Assert.Equal((2 * granted, before + planned), (spins, Coins));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_press_hurries_a_bonus_spin_and_the_next_one_is_at_its_own_pace() {
    var card = Bonus.FeatureGameScript.GameStartButtonSettings[0].ClaimButton;
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.RunUntil(() => Bonus.FeatureGameScript.IsOpened && card.Interactable);
    card.Press();
    _game.RunUntil(() => Engine.WaitsForPress);
    Engine.SpinButtonClick();
    _game.RunUntil(() => Engine.IsSpinning);
    _game.RunUntil(() => !Engine.IsSpinning);
    _game.Run(.1);
    Engine.SpinButtonClick();
    Assert.Equal(3, Clock.Scale);
    _game.RunUntil(() => Engine.WaitsForPress, 30);
    Assert.Equal(1, Clock.Scale);
  }

  [Fact]
  public void Without_eyes_and_bonus_games_the_machine_plays_on_and_says_so_once_each() {
    Rules.Data.FeatureGameData = new FeatureGameData();
    Rules.Data.WinPrototypes.RemoveAll(grid => grid.BetWinMultiplier == -10);
    var damaged = Rules.Data;
    WinPrototypes.Instance.SlotsData["TigersNew"] = new() {
      SlotStettings = damaged.SlotStettings, SymbolPayTables = damaged.SymbolPayTables, WinPrototypes = damaged.WinPrototypes,
      LosePrototypes = damaged.LosePrototypes, FeatureGameData = damaged.FeatureGameData, CollectingData = damaged.CollectingData,
      Graphics = damaged.Graphics, WinExpectations = damaged.WinExpectations,
    };
    Rules.At(Rules.Machine);
    for (int spin = 0; spin < 3000; spin++) Rules.Play(1000);
    Assert.Equal(2, _game.Reports.Count);
  }

  public void Dispose() => _game.Dispose();
}
