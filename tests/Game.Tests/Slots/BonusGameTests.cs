using Morvane.Engine.Input;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Baskets;
using Morvane.Game.Machines.ChipRunner;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Slots;

/// <summary>The wheel of SUPER CHIP and the baskets of RAZOZ 77 show and pay what their spin has decided.</summary>
public sealed class BonusGameTests : IDisposable {
  private readonly StartedGame _game;

  public BonusGameTests() => _game = new();

  private static MasterEngine Engine => LevelScreenView.Instance.CurrentLevelEngine!;
  private static long Safe => StartedGame.Profile.SoftCurrency + StartedGame.Profile.OwedWin;

  public void Dispose() => _game.Dispose();

  [Fact]
  public void The_wheel_stops_at_what_it_pays_however_often_its_buttons_are_pressed() {
    _game.ToMachine(SlotsFactory.SlotDefChipRunnerNew);
    var wheel = ((ChipRunnerFeatureGame)Engine.featureGame!).ChipRunnerPopup;
    PlayThrice(() => {
      Mash(wheel.SpinButton);
      _game.RunUntil(() => wheel.ClaimButton.Interactable, patience: 12);
      long prize = Engine.SpinBet * ChipRunnerRules.Fields[wheel.Koleso.IdUnderPointer];
      Assert.Equal(prize, wheel.WinText._currentNumber);
      Mash(wheel.ClaimButton);
      return prize;
    });
  }

  [Fact]
  public void The_third_fruit_pays_its_crate_however_often_baskets_and_claim_are_pressed() {
    _game.ToMachine(SlotsFactory.SlotDefRezaRuzezNew);
    var feature = (RezaRuzezNewFeatureGame)Engine.featureGame!;
    var stall = feature.PickBucketPopup;
    PlayThrice(() => {
      Mash(feature.StartFeaturePopup.ClaimButton);
      _game.RunUntil(() => stall.IsOpenned);
      foreach (var basket in stall.BasketList.Concat(stall.BasketList)) basket.Press();
      Mash(stall._winClaimButton);
      var full = Assert.Single(stall.FruitContainers, crate => crate.FruitCount == 3);
      Assert.True(full.Ramcek.Active);
      Assert.Equal(25, stall.FruitContainers.Sum(crate => crate.FruitCount) + stall.FruitsList.Count(fruit => fruit.Object.Active));
      return full.WinCredits;
    });
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefChipRunnerNew)]
  [InlineData(SlotsFactory.SlotDefRezaRuzezNew)]
  public void Who_is_taken_from_the_machine_in_the_middle_is_paid_and_can_play_the_next_one(string machine) {
    _game.ToMachine(machine);
    LevelEngineBoss.Instance.ZadelFeatureHru();
    _game.Run(9);
    Assert.InRange(Engine.WinToCome, 5 * Engine.SpinBet, 50 * Engine.SpinBet);
    long safe = Safe;
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefMultiplay);
    _game.Run(15);
    Assert.Equal((safe, 0), (StartedGame.Profile.SoftCurrency, StartedGame.Profile.OwedWin));
    Assert.True(HitTest.Reaches(Engine.ListaBot.SpinButtonScript.SpinButton));
    Assert.Empty(_game.Reports);
  }

  /// <param name="play">Plays one feature and tells the prize that it showed.</param>
  private void PlayThrice(Func<long> play) {
    for (int round = 0; round < 3; round++) {
      LevelEngineBoss.Instance.ZadelFeatureHru();
      _game.RunUntil(() => Engine.IsSpinning);
      long safe = Safe, lines = Engine.Rules.WinOf(Engine.LastPrototype!), prize = play();
      _game.RunUntil(() => Engine.WaitsForPress);
      Assert.Equal((lines + prize, safe), (Engine.CurrentWin, Safe));
      _game.Spin(0);
    }
    Assert.Empty(_game.Reports);
  }

  private void Mash(Button button) {
    _game.RunUntil(() => button.Interactable && button.Object.ActiveInTree, patience: 20);
    for (int press = 0; press < 5; press++) button.Press();
  }
}
