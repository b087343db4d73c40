using Morvane.Engine;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.App.Profile;

// The more gems the player has spent in the city, the more it and the wheels pay.
public static partial class ProfileHelper {
  public static CityStatusInfo GetCityStatus() {
    double spent = Profile.ExtraCurrency1Spent;
    var statuses = AllDefinitions.Economy.GetCityStatusInterval();
    return new(IntervalHelper.GetBaseValue(spent, statuses), IntervalHelper.GetNextIntervalPercent(spent, statuses), spent, IntervalHelper.GetNextInterval(spent, statuses));
  }

  /// <summary>The city's income of an hour.</summary>
  public static long GetIncomecHourlyCreditsBasic() => GetIncomeCreditsLuckyWeheelBase(0);

  public static long GetIncomecDailyBonussBasic() => (long)(GetIncomecHourlyCreditsBasic() * .2f);

  /// <summary>What the lucky wheel's fields are multiples of, now or so many statuses ago.</summary>
  public static long GetIncomeCreditsLuckyWeheelBase(int previousCityStatus) =>
    LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(GetCityStatus()._Status - previousCityStatus, AllDefinitions.Economy.GetIncomeHourlyProgressIntervals());

  /// <summary>The coins on a field of the lucky wheel, now or before the city's last status.</summary>
  public static long GetIncomeCreditsLuckyWheelById(int id, bool forPreviousCityStatus) =>
    GetFieldCredits(AllDefinitions.InAppPurchases.GetLuckyWheelDefinitionList(Profile.SpinCollected), id, GetIncomeCreditsLuckyWeheelBase(forPreviousCityStatus ? 1 : 0));

  /// <summary>The coins on a field of the wheel that is sold.</summary>
  public static long GetIncomeCreditsDealOfFunById(int id) => GetFieldCredits(
    AllDefinitions.InAppPurchases.GetWheelDealOfFunDefinitionList(), id, PurchaseHelper.GetCreditsValueByGameProductId(PurchaseHelper.GetActualDealOfFunProducts()[0], false));

  private static long GetFieldCredits(IReadOnlyList<WheelDefinition> wheel, int id, long credits) {
    if (wheel.FirstOrDefault(field => field._Id == id) is { } found)
      return (long)MathHelper.RoundToSignificantDigits((long)(found._BaseCreditsMultiplicator * credits), 2);
    Faults.Report(new KeyNotFoundException($"selected id: {id} no wheel definition"), "Profilehelper");
    return 0;
  }
}

/// <summary>How far the city has come: its status, the way to the next one from 0 to 1, gems spent, and gems at which the next one begins.</summary>
public readonly record struct CityStatusInfo(int _Status, float _Progress, double _TotalCurrencySpend, double _RequiredCurrencyForNextCityStatus);
