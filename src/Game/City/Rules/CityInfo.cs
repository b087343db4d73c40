namespace Morvane.Game.City.Rules;

/// <summary>The city in figures. Its income is that of four collections.</summary>
public readonly struct CityInfo(long dailyIncome, int buildings, int upgrades, int decorations) {
  private const int UsualWheelField = 4;

  public readonly int Buildings = buildings, Upgrades = upgrades, Decorations = decorations;
  public readonly long DailySoftCurrencyIncome = dailyIncome;

  /// <summary>With a usual prize of the lucky wheel.</summary>
  public readonly long DailySoftCurrencyIncomeTotal =
    dailyIncome + ProfileHelper.GetIncomeCreditsLuckyWheelById(UsualWheelField, forPreviousCityStatus: false);

  public long GetDailyInComeSoftCurrency() => DailySoftCurrencyIncome;

  public long GetDailyInComeSoftCurrencyWithLuckyWheel() => DailySoftCurrencyIncomeTotal;
}
