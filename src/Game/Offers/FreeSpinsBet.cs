using Morvane.Game.City.Rules;
using Morvane.Game.Data.Products;

namespace Morvane.Game.Offers;

public static class FreeSpinsBet {
  private const int BetsInADailyIncome = 20;

  extension(InAppPurchases) {
    /// <summary>The bet of free spins that are a present: of the levels' highest bets, the one that best suits the city's income.</summary>
    public static long FreeSpinsActualBet(string slotId) {
      long wanted = CityHelper.GetCityInfo().DailySoftCurrencyIncomeTotal / BetsInADailyIncome;
      return AllDefinitions.Economy.GetBetsConfigList(slotId).MinBy(row => Math.Abs(row.MaxBet - wanted))!.MaxBet;
    }
  }
}
