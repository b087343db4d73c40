/*
 * Changes the balances of a fresh profile through ProfileHelper, Currency and a gift in JSON, and
 * checks the amounts, the totals spent and what listeners see. Each currency keeps its own balance
 * and its own total.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.Data;

namespace Morvane.Tests.Game.App;

public sealed class PurseTests : IDisposable {
  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  private UserProfileVo Profile => _player.Profile;

  [Fact]
  public void Who_hears_of_a_change_finds_it_whole_in_the_profile() {
    // The version is noted with each signal to show that a change raises it once and that both
    // listeners find the same finished state.
    var heard = new List<(string, long, long)>();
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Add(() => heard.Add(("profile", Profile.SoftCurrency, Profile.Version)));
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Add((change, source, _, _) => heard.Add((source, change, Profile.Version)));

    ProfileHelper.AddSoftCurrency(1000, CurrencyDispatcher.SHOP_CREDITS, onlyRealCurrency: false, animationTime: 0);
    // The fraction is cut off, not rounded: -200.9 takes 200 coins, not 201.
    ProfileHelper.AddCurrencyById(CurrencyID.CURRENCY_COINS, -200.9);

    // For each change the news of the profile comes first, then that of the balance.
    Assert.Equal([("profile", 1000, 1), ("SHOP_CREDITS", 1000, 1), ("profile", 800, 2), ("DEFAULT", -200, 2)], heard);
    Assert.Equal((800, 200, 1000), (Profile.SoftCurrency, Profile.SoftCurrencySpent, Profile.CreditBestDealMaxAchieved));
  }

  [Fact]
  public void A_price_is_paid_in_its_own_currencies() {
    List<Currency> price = [new(CurrencyID.EXTRA_CURRENCY_1, 5), new(CurrencyID.CURRENCY_COINS, 70)];
    ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, 5.5);
    // The gems suffice, but one coin is missing, so the whole price counts as out of reach.
    ProfileHelper.AddCurrencyById(CurrencyID.CURRENCY_COINS, 69);
    Assert.False(Currency.CanBuy(price));

    ProfileHelper.AddCurrencyById(CurrencyID.CURRENCY_COINS, 1);
    Assert.True(Currency.CanBuy(price));
    Currency.Buy(price);
    Assert.Equal((0, 70, .5, 5), (Profile.SoftCurrency, Profile.SoftCurrencySpent, Profile.ExtraCurrency1, Profile.ExtraCurrency1Spent));
  }

  [Fact]
  public void The_second_extra_currency_is_a_hundredth_of_the_bets_and_has_books_of_its_own() {
    // 1050 / 100 gives 10.5, and 4 spent leave 6.5. The coins stay at 0 because converting a bet
    // doesn't take them.
    ProfileHelper.ConvertSoftCurrency(1050, CurrencyID.EXTRA_CURRENCY_2);
    Currency.Buy([new(CurrencyID.EXTRA_CURRENCY_2, 4)]);
    Assert.Equal((6.5, 4, 0, 0), (Profile.ExtraCurrency2, Profile.ExtraCurrency2Spent, Profile.ExtraCurrency1, Profile.SoftCurrency));
  }

  /// <summary>
  /// The profile starts with 100 gems at level 3. "h" sets the gems, "ah" adds to them and "l" sets
  /// the level; with both, 7 is set first and 2 added. Zero or negative values change nothing.
  /// </summary>
  [Theory]
  [InlineData("""{"h":7}""", 7, 3)]
  [InlineData("""{"ah":7,"l":40}""", 107, 40)]
  [InlineData("""{"h":7,"ah":2}""", 9, 3)]
  [InlineData("""{"h":0,"ah":-2,"l":-1}""", 100, 3)]
  public void A_gift_from_the_cloud_sets_or_adds_gems_and_sets_the_level(string gift, double gems, int level) {
    (Profile.ExtraCurrency1, Profile.PlayerLevel) = (100, 3);
    UserModel.AddToUserProfile(Profile, gift);
    Assert.Equal((gems, level, 0), (Profile.ExtraCurrency1, Profile.PlayerLevel, Profile.SoftCurrency));
  }

  [Theory]
  [InlineData(1, 25_000, 963)]
  [InlineData(10, 2_000_000, 4_526)]
  [InlineData(1000, 1_000_000_000_000, 100_000)]
  public void The_bets_of_a_whole_level_earn_its_gems(int level, long experience, double gems) {
    Profile.PlayerLevel = level;
    Assert.Equal(experience, ProfileHelper.GetExperienceNeedForNextLevel(level));
    // Ten equal bets, at level 1 of 2,500 each, must add up to the gems of the level. Fractions
    // are summed as doubles, hence the comparison to six decimals.
    for (int i = 0; i < 10; i++) ProfileHelper.ConvertSoftCurrency(experience / 10, CurrencyID.EXTRA_CURRENCY_1);
    Assert.Equal(gems, Profile.ExtraCurrency1, 6);
  }
}
