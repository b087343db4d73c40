using System.Runtime.CompilerServices;
using Morvane.Game.Data.Products;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.App.Profile;

// The more gems the player has spent in the city, the more it and the wheels pay.
public static partial class ProfileHelper {
  public static CityStatusInfo GetCityStatus() {
    double spent = Profile.ExtraCurrency1Spent;
    var statuses = AllDefinitions.Economy.GetCityStatusInterval();
    return new(IntervalHelper.GetBaseValue(spent, statuses), IntervalHelper.GetNextIntervalPercent(spent, statuses), spent,
      GetCurrencyRequired(spent));
  }

  /// <summary>The gems spent at which the next status begins; at the last one, those at which it began.</summary>
  public static long GetCurrencyRequired(double totalCurrencySpend) =>
    Math.Max(1, (long)IntervalHelper.GetNextInterval(totalCurrencySpend, AllDefinitions.Economy.GetCityStatusInterval()));

  /// <summary>The city's income of an hour.</summary>
  public static long GetIncomecHourlyCreditsBasic() => GetIncomeCreditsLuckyWeheelBase(previousCityStatus: 0);

  public static long GetIncomecDailyBonussBasic() => (long)(GetIncomecHourlyCreditsBasic() * .2f);

  /// <summary>What the lucky wheel's fields are multiples of, now or so many statuses ago.</summary>
  public static long GetIncomeCreditsLuckyWeheelBase(int previousCityStatus) =>
    LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(GetCityStatus()._Status - previousCityStatus,
      AllDefinitions.Economy.GetIncomeHourlyProgressIntervals());

  /// <summary>The coins on a field of the lucky wheel, now or before the city's last status.</summary>
  public static long GetIncomeCreditsLuckyWheelById(int id, bool forPreviousCityStatus) =>
    FieldOf(AllDefinitions.InAppPurchases.GetLuckyWheelDefinitionList(Profile.SpinCollected), id) is { } field
      ? FieldCredits(field, GetIncomeCreditsLuckyWeheelBase(forPreviousCityStatus ? 1 : 0))
      : NoCredits(id, "no wheel definition");

  /// <summary>The coins on a field of the wheel that is sold.</summary>
  /// <param name="paid">What the player has bought; without it, what he would be offered now.</param>
  public static long GetIncomeCreditsDealOfFunById(int id, GameProductVo? paid = null) =>
    FieldOf(AllDefinitions.InAppPurchases.GetWheelDealOfFunDefinitionList(), id) is { } field
      && (paid ?? PurchaseHelper.GetActualDealOfFunProducts().FirstOrDefault()) is { } product
      ? FieldCredits(field, PurchaseHelper.GetCreditsValueByGameProductId(product, getOnlyBaseIntervalValue: false))
      : NoCredits(id, "no wheel definition or no deal-of-fun product");

  private static WheelDefinition? FieldOf(IReadOnlyList<WheelDefinition> wheel, int id) => wheel.FirstOrDefault(field => field._Id == id);

  private static long FieldCredits(WheelDefinition field, long credits) =>
    (long)MathHelper.RoundToSignificantDigits((long)(field._BaseCreditsMultiplicator * credits), 2);

  private static long NoCredits(int id, string reason, [CallerMemberName] string method = "") {
    AnalyticsWrapper.TrackException($"Profilehelper/{method}/ error: selected id: {id}{reason}", trackLegacy: true);
    return 0;
  }
}

/// <summary>How far the city has come: its status, the way to the next one from 0 to 1, gems spent, and gems at which the next one begins.</summary>
public readonly record struct CityStatusInfo(
  int _Status, float _Progress, double _TotalCurrencySpend, double _RequiredCurrencyForNextCityStatus
);
