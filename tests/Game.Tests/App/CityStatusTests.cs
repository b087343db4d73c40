/*
 * Checks how the gems a player has spent set his city's status, and how that status sets his
 * hourly income, the daily bonus and the prizes of the two wheels. Each test sets up the fixture's
 * profile or leaves it as new and then asks ProfileHelper.
 */
using Morvane.Engine;

namespace Morvane.Tests.Game.App;

public sealed class CityStatusTests : IDisposable {
  private readonly PlayerFixture _player = new();

  public void Dispose() => _player.Dispose();

  [Theory]
  [InlineData(0, 1, 0, 10_000, 2_500_000)]
  [InlineData(10_000, 2, 0, 40_000, 3_750_000)]
  [InlineData(25_000, 2, .5, 40_000, 3_750_000)]
  [InlineData(90_000_000, 25, 1, 50_000_000, 25_000_000_000)]
  public void Gems_spent_raise_the_city_and_its_income(double gems, int status, float progress, double next, long incomeOfAnHour) {
    // Progress is the share of the way between two steps: 25,000 gems lie halfway from 10,000 to
    // 40,000, hence .5. Past the last step it stays at 1, as with 90,000,000 gems.
    _player.Profile.ExtraCurrency1Spent = gems;
    Assert.Equal(new(status, progress, gems, next), ProfileHelper.GetCityStatus());
    Assert.Equal((incomeOfAnHour, incomeOfAnHour / 5),
      (ProfileHelper.GetIncomecHourlyCreditsBasic(), ProfileHelper.GetIncomecDailyBonussBasic()));
  }

  [Fact]
  public void The_wheel_pays_multiples_of_the_income_in_round_amounts() {
    _player.Profile.ExtraCurrency1Spent = 10_000;
    Assert.Equal(12_000_000, ProfileHelper.GetIncomeCreditsLuckyWheelById(1, forPreviousCityStatus: false));   // 3.2 times 3,750,000
    Assert.Equal(2_200_000, ProfileHelper.GetIncomeCreditsLuckyWheelById(8, forPreviousCityStatus: false));    // 0.58 times, 2,175,000
    // The previous status has an income of 2,500,000, and 3.2 times that is 8,000,000.
    Assert.Equal(8_000_000, ProfileHelper.GetIncomeCreditsLuckyWheelById(1, forPreviousCityStatus: true));

    // The wheel that is sold: 3 times 12,500,000 coins and 220 % more.
    Assert.Equal(380_000_000, ProfileHelper.GetIncomeCreditsDealOfFunById(1));
    // The base is 37,500,000 raised by 220 %, which makes 120,000,000, and this field pays half of
    // it.
    Assert.Equal(60_000_000, ProfileHelper.GetIncomeCreditsDealOfFunById(10));
  }

  [Fact]
  public void A_field_that_no_wheel_has_pays_nothing_and_is_reported() {
    List<string> reports = [];
    Faults.Sink = (error, _) => reports.Add(error.Message);
    long coins = ProfileHelper.GetIncomeCreditsLuckyWheelById(99, forPreviousCityStatus: false) + ProfileHelper.GetIncomeCreditsDealOfFunById(99);
    // Reset before the asserts, so that a failing one doesn't leave the static sink in place for
    // other tests.
    Faults.Sink = null;
    Assert.Equal(0, coins);
    Assert.Equal([
      "Profilehelper/GetIncomeCreditsLuckyWheelById/ error: selected id: 99no wheel definition",
      "Profilehelper/GetIncomeCreditsDealOfFunById/ error: selected id: 99no wheel definition or no deal-of-fun product",
    ], reports);
  }
}
