using Morvane.Engine.Signals;

namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  /// <summary>The coins changed: by how much, for which reason, whether flying coins show it, and in how many seconds to show it.</summary>
  public static readonly Signal<long, string, bool, float> SIGNAL_SOFTCURRENCY_BALANCE_CHANGED = new();

  public static long GetSoftCurrency() => Profile.SoftCurrency;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <param name="currencyDispatcher">One of the names in <see cref="Currencies.CurrencyDispatcher"/>.</param>
  /// <param name="onlyRealCurrency">Coins that fly to the balance show the change, so nobody else should.</param>
  public static void AddSoftCurrency(long valueChange, string currencyDispatcher, bool onlyRealCurrency, float animationTime) {
    Profile.SoftCurrency += valueChange;
    if (valueChange < 0) Profile.SoftCurrencySpent -= valueChange;
    Profile.CreditBestDealMaxAchieved = Math.Max(Profile.CreditBestDealMaxAchieved, Profile.SoftCurrency);
    Profile.Save();
    SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Dispatch(valueChange, currencyDispatcher, onlyRealCurrency, animationTime);
  }
}
