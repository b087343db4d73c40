/*
 * Checks the coins that fly to the top bar: the profile gets the whole sum at once, while the
 * bar's m_VirtualCurrency catches up coin by coin. The constructor brings a fresh game to the
 * menu, and the tests use the EffectHelper and ListaTopScript of that game.
 */
using Morvane.Engine.Time;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Tests.Game.App;
using Morvane.Tests.Game.Foundation;

namespace Morvane.Tests.Game.Lobby;

public sealed class FlyingCoinsTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly StartedGame _game;

  public FlyingCoinsTests() => _game = new StartedGame(_data.Path).ToMenu();

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
  }

  [Fact]
  public void The_balance_grows_with_each_coin_and_never_shows_more_than_there_is() {
    var bar = ListaTopScript.Instace;
    long before = ProfileHelper.GetSoftCurrency(), shown = before;
    int steps = 0;
    EffectHelper.Instance.AddSoftCurrencyAnimated(1_000_003, default, bar.GetCoinPosition(), CurrencyDispatcher.DEFAULT, overrideCoinsCount: 10);
    Assert.Equal((before + 1_000_003, before), (ProfileHelper.GetSoftCurrency(), bar.m_VirtualCurrency));

    // Advancing one clock step at a time lets the loop see the changes of the bar singly and
    // compare them with the real balance.
    for (double end = Clock.Now + 5; Clock.Now < end; _game.Run(Clock.Step)) {
      if (bar.m_VirtualCurrency != shown) steps++;
      shown = bar.m_VirtualCurrency;
      Assert.True(shown <= ProfileHelper.GetSoftCurrency());
      // A bet in the middle of the flight shows what there is: coins that arrive later add nothing.
      if (steps == 5) ProfileHelper.AddSoftCurrency(-7, CurrencyDispatcher.SLOT_SPIN, false, 0);
      // Leaving 5 at once makes the bet happen only once, even if the bar rests for many rounds.
      // One last change to the true balance is then allowed: 100 + 1 = 101, and 1,000,003 - 7 =
      // 999,996.
      if (steps == 5) steps = 100;
    }
    Assert.Equal((before + 999_996, 101), (shown, steps));
    Assert.Equal(shown, bar._VirtualCurrencyText._currentNumber);
  }

  [Fact]
  public void Greater_amounts_are_more_coins() {
    // The count is held between 1 and 26: zero and the lowest bet give 1, while 45 highest bets
    // and long.MaxValue both give 26. Ten highest bets must lie strictly between.
    long lowest = ProfileHelper.GetMinBetByPlayerLevel(1, SlotsFactory.SlotDefMultiplay), highest = ProfileHelper.GetMaxBetByPlayerLevel(1, SlotsFactory.SlotDefMultiplay);
    Assert.Equal([1, 1, 26, 26], new[] { 0, lowest, highest * 45, long.MaxValue }.Select(EffectHelper.Instance.GetTotalCoins));
    Assert.InRange(EffectHelper.Instance.GetTotalCoins(highest * 10), 2, 25);
  }
}
