using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Trials;
using static Morvane.Tests.Game.Fixtures.StartedGame;

namespace Morvane.Tests.Game.Machines;

/// <summary>What the machines with a meter have in common, from the spin that fills it on.</summary>
public sealed class CollectingTests : IDisposable {
  private readonly StartedGame _game;

  public CollectingTests() => _game = new StartedGame().ToMenu();

  private static MasterEngine Engine => MasterEngine.Ins;

  [Theory]
  [InlineData(SlotsFactory.SlotDefAphrodite)]
  [InlineData(SlotsFactory.SlotDefSizzlingJackpotSmallNew)]
  [InlineData(SlotsFactory.SlotDefTigers)]
  public void Who_leaves_is_paid_and_leaves_no_popup_and_no_stopped_jackpot_behind(string machine) {
    FillMeter(machine);
    long owed = Profile.SoftCurrency + Profile.OwedWin + Profile.Dues.Sum(due => due.Coins);
    _game.Run(machine == SlotsFactory.SlotDefAphrodite ? 5 : 1);
    Assert.Equal(Engine.collecting is AphroditeCollecting, OpenPopups() > 0);
    LevelScreenView.OpenSlot(SlotsFactory.SlotDefSizzling);
    _game.Run(3);
    Assert.Equal((owed, 0, 0), (Profile.SoftCurrency, Profile.Dues.Count, OpenPopups()));

    double grand = Grand();
    _game.Run(5);
    Assert.NotEqual(grand, Grand());
    Assert.Empty(_game.Reports);

    static int OpenPopups() => ScreenHolder.Instance.Object.AllInChildren<SlotPopup>().Count;
    static double Grand() => JackpotManazer.Instance.GetJackpot(JackpotManazer.JACKPOT_GRAND, SlotsFactory.SlotDefSizzlingJackpotSmallNew, 1000);
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefAphrodite, 3)]
  [InlineData(SlotsFactory.SlotDefTigers, 1)]   // the twentieth eye takes its time
  public void A_press_may_hurry_the_symbol_but_never_its_prize(string machine, double speed) {
    FillMeter(machine);
    Engine.SpinButtonClick();
    Assert.Equal(speed, Clock.Scale);
    _game.Run(5);
    Assert.Equal(1, Clock.Scale);
  }

  public void Dispose() => _game.Dispose();

  private void FillMeter(string machine) {
    (Profile.SoftCurrency, Profile.PlayerLevel) = (100_000_000_000, 900);
    _game.ToMachine(machine);
    AutomaticTest.Collect();
    Engine.SpinButtonClick();
    _game.RunUntil(() => Engine.IsSpinning);
    _game.RunUntil(() => !Engine.IsSpinning);
    _game.Run(.05);
  }
}
