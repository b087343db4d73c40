/*
 * Sends coins to the balance in a started game and compares two numbers: the profile's currency,
 * which changes at once, and m_VirtualCurrency of the top bar, which follows as coins arrive.
 * Tests run the game's frames until the flight is over, when both must agree. Other tests cover
 * what depends on a flight: the wait of the level popup, counters that pay nothing and the number
 * of coins.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Slots.Engine;

namespace Morvane.Tests.Game.Hud;

/// <summary>What the balance shows while coins fly to it.</summary>
public sealed class BalanceTests : IDisposable {
  private readonly StartedGame _game;

  public BalanceTests() => _game = new StartedGame().ToMenu();

  public void Dispose() => _game.Dispose();

  [Fact]
  public void The_balance_grows_with_each_coin_and_never_shows_more_than_there_is() {
    var bar = ListaTopScript.Instace;
    long before = ProfileHelper.GetSoftCurrency(), shown = before;
    int steps = 0;
    EffectHelper.Instance.AddSoftCurrencyAnimated(1_000_003, default, bar.GetCoinPosition(), CurrencyDispatcher.DEFAULT,
      overrideCoinsCount: 10);
    // No frame has run yet, so the profile already has the whole sum while the bar still shows the
    // old one.
    Assert.Equal((before + 1_000_003, before), (ProfileHelper.GetSoftCurrency(), bar.m_VirtualCurrency));

    for (double end = Clock.Now + 5; Clock.Now < end; _game.Run(Clock.Step)) {
      if (bar.m_VirtualCurrency != shown) steps++;
      shown = bar.m_VirtualCurrency;
      Assert.True(shown <= ProfileHelper.GetSoftCurrency());
      // A bet in the middle of the flight shows what there is: coins that arrive later add nothing.
      if (steps == 5) ProfileHelper.AddSoftCurrency(-7, CurrencyDispatcher.SLOT_SPIN, onlyRealCurrency: false, animationTime: 0);
      // The jump to 100 lets the bet happen only once. The change it causes makes 101, so any coin
      // that added something afterwards would raise the count further. The end is 1,000,003 - 7 =
      // 999,996 above the start.
      if (steps == 5) steps = 100;
    }
    Assert.Equal((before + 999_996, 101), (shown, steps));
    Assert.Equal(shown, bar._VirtualCurrencyText._currentNumber);
  }

  [Fact]
  public void Streams_and_hops_pay_once_and_end_with_the_balance_shown() {
    long before = ProfileHelper.GetSoftCurrency();
    double start = Clock.Now, left = 0;
    float promised = EffectHelper.Instance.AddSoftCurrencyAnimatedSine(
      1_000_000_003, default, CoinBalance.Goal, CurrencyDispatcher.DEFAULT, action: () => left = Clock.Now - start);
    _game.Run(8);
    Assert.Equal(4.68, promised, .001);
    // The returned value is the length of the flight in seconds, and the action at its end has to
    // come at that time, within .04 s.
    Assert.Equal(promised, left, .04);
    Assert.Equal(before + 1_000_000_003, ListaTopScript.Instace.m_VirtualCurrency);

    EffectHelper.Instance.ObsoloteAddSoftCurrencyAnimated(7, default, CoinBalance.Goal);
    _game.Run(3);
    Assert.Equal((before + 1_000_000_010, before + 1_000_000_010), (ProfileHelper.GetSoftCurrency(), ListaTopScript.Instace.m_VirtualCurrency));
    Assert.Empty(_game.Reports);
  }

  [Fact]
  public void A_new_level_waits_until_the_balance_has_all_coins_of_the_win() {
    _game.ToMachine();
    // One point short of the next level, so the coming spin is sure to raise it.
    StartedGame.Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(StartedGame.Profile.PlayerLevel) - 1;
    _game.Next(4);
    _game.RunUntil(() => MasterEngine.Ins is { IsWin: true, WaitsForPress: true });
    // The press moves the game on while the win may still be flying; when the popup appears, the
    // bar must have caught up.
    MasterEngine.Ins.SpinButtonClick();
    _game.RunUntil(() => StartedGame.Popup is LevelUpPopupView);
    Assert.Equal(ProfileHelper.GetSoftCurrency(), ListaTopScript.Instace.m_VirtualCurrency);
  }

  [Theory]
  [InlineData(1_000_003)]
  [InlineData(0)]
  public void Coins_that_only_change_counters_pay_nothing_and_end_once(long amount) {
    // Starting at -1 shows that the callback really ran even when the amount is 0. It gets the sum
    // so far, so the last of the 20 coins brings the full amount.
    long before = ProfileHelper.GetSoftCurrency(), arrived = -1;
    int coins = 0, ends = 0;
    EffectHelper.Instance.ReplaceSoftCurrency(amount, 3.5f, randomType: true, default, CoinBalance.Goal, (sum, _) =>
      (arrived, coins) = (sum, coins + 1), () => ends++);
    _game.Run(6);
    Assert.Equal((amount, 20, 1, before), (arrived, coins, ends, ProfileHelper.GetSoftCurrency()));
  }

  [Fact]
  public void Greater_amounts_are_more_coins() {
    long lowest = ProfileHelper.GetMinBetByPlayerLevel(1, SlotsFactory.SlotDefMultiplay),
      highest = ProfileHelper.GetMaxBetByPlayerLevel(1, SlotsFactory.SlotDefMultiplay);
    // Nothing and the lowest bet both give one coin, and 26 is the limit, which 45 times the
    // highest bet reaches and the greatest long must not overflow.
    Assert.Equal([1, 1, 26, 26], new[] { 0, lowest, highest * 45, long.MaxValue }.Select(EffectHelper.Instance.GetTotalCoins));
    Assert.InRange(EffectHelper.Instance.GetTotalCoins(highest * 10), 2, 25);
  }
}
