using Morvane.Game.App.Sound;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.BonusSpins;
using Morvane.Game.Machines.Lucky;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.PayTables;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

/// <summary>The free spins of DEEP SEA, JEWELLERY and UNICORN as the player meets them.</summary>
public sealed class BonusSpinsTests : IDisposable {
  private const string Sea = SlotsFactory.SlotDefDeepSeaNew, Jewels = SlotsFactory.SlotDefJewelleryNew, Unicorn = SlotsFactory.SlotDefLuckyNew;

  private readonly StartedGame _game;

  public BonusSpinsTests() => _game = new();

  private static MasterEngine Engine => LevelScreenView.Instance.CurrentLevelEngine!;
  private static AnnouncedFeatureGame Feature => (AnnouncedFeatureGame)Engine.featureGame!;
  private static FreeSpinsFeaturePopup Popup => Feature.FeaturePopup;
  private static long Coins => StartedGame.Profile.SoftCurrency;
  private static int Staying => Engine.Cylinders.Sum(reel => reel.StaticItems.Count(item => item.Object.Active));

  [Theory]
  [InlineData(Sea)]
  [InlineData(Jewels)]
  [InlineData(Unicorn)]
  public void Twice_in_a_visit_they_pay_what_was_planned_once_however_often_the_player_presses(string machine) {
    _game.ToMachine(machine);
    for (int round = 0; round < 2; round++) {
      long before = Coins, win = Start(), ofLines = Engine.CurrentWin;
      int planned = Engine.Plan!.Spins.Count, played = 0;
      Assert.Equal($"{planned}", Popup.WinSpinsText.Text);
      Action<SpinType> count = _ => played++;
      Engine.OnSpinStart.Add(count);
      Claim(Popup.ButtonCollectSpin);
      SpinUntil(() => Popup.IsOpenned);
      Assert.Equal((planned, before - Engine.Bet, false), (played, Coins, Engine.ListaBot.RiskButton.Object.Active));
      if (Engine.Rules is LuckyRules rules) Assert.Equal(win - ofLines, rules.WinOfPots(Staying));

      Claim(Popup.ButtonCollectWin);
      Assert.Equal(win, Popup.WinCreditText._currentNumber);
      _game.RunUntil(() => Engine.WaitsForPress);
      for (int press = 0; press < 5 && win > 0; press++) Engine.SpinButtonClick();
      _game.RunUntil(() => Engine.IsAtRest);
      Engine.OnSpinStart.Remove(count);
      Assert.Equal((before - Engine.Bet + win, 0, false), (Coins, Staying, Feature.FreeSpinScript.Object.Active));
    }
    _game.Next(2);
    _game.RunUntil(() => Engine.CurrentWin == 2 * Engine.Bet);
    Assert.Empty(_game.Reports);
  }

  [Theory]
  [InlineData(Sea, false)]
  [InlineData(Jewels, true)]
  [InlineData(Unicorn, true)]
  public void Who_leaves_is_paid_all_of_them_and_their_popup_goes_too(string machine, bool inTheirMiddle) {
    _game.ToMachine(machine);
    long left = Coins - Engine.Bet, win = Start();
    var popup = Popup;
    if (inTheirMiddle) {
      Claim(popup.ButtonCollectSpin);
      SpinUntil(() => Engine.Plan!.Spins.Count < 4);
    }
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefSizzling);
    _game.Run(3);
    Assert.Equal((left + win, 0, true), (Coins, StartedGame.Profile.OwedWin, popup == null));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void No_line_lights_the_last_reel_while_only_pots_pay() {
    _game.ToMachine(Unicorn);
    Start();
    Claim(Popup.ButtonCollectSpin);
    _game.RunUntil(() => Engine.IsFeatureSpin);
    var planner = new ReelPlanner(Engine);
    var lines = new WinPrototypeVo { SymbolTypes = Engine.LastPrototype!.SymbolTypes.ConvertAll(_ => 1) };
    for (int spin = 0; spin < 200; spin++) {
      planner.PlanSpin(lines);
      Assert.False(Engine.LastReelLingers);
    }
  }

  [Fact]
  public void Autoplay_stays_a_while_at_both_panels_even_for_a_win_of_nothing() {
    _game.ToMachine(Jewels);
    ((BonusSpinsRules)Engine.Rules).Feature.MultiplierChances = [new() { PercentageChance = 1 }];
    long left = Coins - Engine.Bet;
    LevelEngineBoss.Instance.TestZadelFeatureGame = true;
    Engine.StartAutoSpin();
    LevelEngineBoss.Instance.TestZadelFeatureGame = false;
    _game.RunUntil(() => Popup.PanelStart.Active, patience: 20);
    _game.Run(7);
    Assert.True(Popup.PanelStart.Active);
    Popup.ButtonCollectSpin.Press();
    _game.Run(10);
    Assert.False(SoundModelNew.Instance.IsPlaying(AudioConstants.Free_end));
    _game.RunUntil(() => Popup.PanelEnd.Active, patience: 120);
    Assert.True(SoundModelNew.Instance.IsPlaying(AudioConstants.Free_end));
    _game.Run(7);
    Assert.True(Popup.IsOpenned && Popup.PanelEnd.Active);
    Assert.Equal(("$0", false, true), (Popup.WinCreditText.Get<Label>()!.Text, Popup.Cheers[0].Active, Popup.Comforts[0].Active));
    Engine.StopAutoSpin();
    Popup.ButtonCollectWin.Press();
    _game.RunUntil(() => Engine.IsAtRest);
    Assert.Equal((left, 0), (Coins, StartedGame.Profile.OwedWin));
    Assert.Empty(_game.Reports);
  }

  // The layouts write some of the features' numbers out, so they could fall behind the machines' data.
  [Theory]
  [InlineData(Sea)]
  [InlineData(Jewels)]
  [InlineData(Unicorn)]
  public void The_paytable_tells_the_spins_that_the_machine_gives(string machine) {
    _game.ToMachine(machine);
    Engine.ListaBot.InfoButton.Press();
    _game.RunUntil(() => StartedGame.Popup is PayTablePopupView);
    var texts = ((PayTablePopupView)StartedGame.Popup!).PayTable!.Object.AllInChildren<Label>(inactive: true).ConvertAll(label => label.Text);
    var rows = Engine.Rules is LuckyRules lucky
      ? lucky.luckyData.BonusSpins.Select(row => (row.BonusCount, row.FreeSpins))
      : ((BonusSpinsRules)Engine.Rules).Feature.BonusSpins.Select(row => (row.BonusCount, row.FreeSpins));
    Assert.All(rows, row => Assert.Contains(($"{row.BonusCount}", $"{row.FreeSpins} SPINS"), texts.Zip(texts.Skip(1))));
    if (Engine.Rules is LuckyRules rules) Assert.Contains(("EACH", $"${rules.WinOfPots(1):#,##0}"), texts.Zip(texts.Skip(1)));
    else Assert.Contains(texts, text => text.Contains($"UP TO {rows.Max(row => row.FreeSpins)} FREE SPINS"));
  }

  public void Dispose() => _game.Dispose();

  /// <summary>Plays up to the first panel, and tells what the spins will win, with what the start has won.</summary>
  private long Start() {
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.RunUntil(() => Popup.IsOpenned);
    return Engine.CurrentWin + Engine.Plan!.Win;
  }

  private void SpinUntil(Func<bool> condition) => _game.RunUntil(() => {
    if (!condition()) Engine.SpinButtonClick();
    return condition();
  }, patience: 200);

  private void Claim(Button button) {
    _game.Run(1.5);
    Assert.False(button.Interactable);
    _game.RunUntil(() => button.Interactable, patience: 1.5);
    for (int press = 0; press < 5; press++) button.Press();
  }
}
