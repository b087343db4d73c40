using Morvane.Game.App.Currencies;
using Morvane.Game.App.PiggyBank;

namespace Morvane.Game.App.Profile;

/// <summary>What the player owns, how far he has come and what that opens to him, by his profile and the tables of the game.</summary>
// Every change of what the player owns goes through here. By the time anyone is told, the profile holds the whole change, so that
// a save at any moment is a true one.
public static partial class ProfileHelper {
  /// <summary>Something in the profile changed.</summary>
  public static readonly Signal SIGNAL_USER_PROFILE_CHANGED = new();

  /// <summary>The coins changed: by how much, for which reason, whether flying coins show it, and in how many seconds to show it.</summary>
  public static readonly Signal<long, string, bool, float> SIGNAL_SOFTCURRENCY_BALANCE_CHANGED = new();

  /// <summary>Another currency changed: which one, by how much, and what the player has now.</summary>
  public static readonly Signal<int, double, double> SIGNAL_EXTRA_CURRENCY_CHANGE = new();

  /// <summary>Gems were spent.</summary>
  public static readonly Signal SIGNAL_EXTRA_CURRENCY_1_SPENT = new();

  /// <summary>How long the balance usually takes to count to its new amount.</summary>
  public const float CountSeconds = .4f;

  public static long GetSoftCurrency() => Profile.SoftCurrency;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>Gives or takes coins. Whether the player can pay is for the caller to ask.</summary>
  /// <param name="currencyDispatcher">One of the names in <see cref="CurrencyDispatcher"/>.</param>
  /// <param name="onlyRealCurrency">Coins that fly to the balance show the change, so nobody else should.</param>
  /// <param name="wasOwed">They were the player's already: taking them is no progress.</param>
  public static void AddSoftCurrency(
    long valueChange, string currencyDispatcher, bool onlyRealCurrency, float animationTime, bool wasOwed = false
  ) {
    UserProfileVo profile = Profile;
    profile.AddCoins(valueChange);
    if (valueChange < 0) profile.SoftCurrencySpent -= valueChange;
    profile.CreditBestDealMaxAchieved = Math.Max(profile.CreditBestDealMaxAchieved, profile.SoftCurrency);
    if (currencyDispatcher == CurrencyDispatcher.SLOT_SPIN) PiggyBankHelper.AddCreditsToPiggy(-valueChange);
    profile.Save(byPlayer: valueChange != 0 && !wasOwed);
    SIGNAL_USER_PROFILE_CHANGED.Dispatch();
    SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Dispatch(valueChange, currencyDispatcher, onlyRealCurrency, animationTime);
    RefreshBetInfo();
  }

  /// <summary>Gives or takes any currency; of coins only whole ones.</summary>
  public static void AddCurrencyById(int currencyId, double valueChange) {
    UserProfileVo profile = Profile;
    double spent = Math.Max(-valueChange, 0);
    switch (currencyId) {
      case CurrencyID.CURRENCY_COINS:
        AddSoftCurrency((long)valueChange, CurrencyDispatcher.DEFAULT, onlyRealCurrency: false, CountSeconds);
        return;
      case CurrencyID.EXTRA_CURRENCY_1:
        profile.ExtraCurrency1 += valueChange;
        profile.ExtraCurrency1Spent += spent;
        break;
      case CurrencyID.EXTRA_CURRENCY_2:
        profile.ExtraCurrency2 += valueChange;
        profile.ExtraCurrency2Spent += spent;
        break;
    }
    profile.Save(byPlayer: valueChange != 0);
    SIGNAL_EXTRA_CURRENCY_CHANGE.Dispatch(currencyId, valueChange, GetCurrencyById(currencyId, spent: false));
    if (currencyId == CurrencyID.EXTRA_CURRENCY_1 && spent > 0) SIGNAL_EXTRA_CURRENCY_1_SPENT.Dispatch();
  }

  /// <summary>What the player has of a currency, or what he has spent of it so far.</summary>
  public static double GetCurrencyById(int currencyId, bool spent) => currencyId switch {
    CurrencyID.CURRENCY_COINS => spent ? Profile.SoftCurrencySpent : Profile.SoftCurrency,
    CurrencyID.EXTRA_CURRENCY_1 => spent ? Profile.ExtraCurrency1Spent : Profile.ExtraCurrency1,
    CurrencyID.EXTRA_CURRENCY_2 => spent ? Profile.ExtraCurrency2Spent : Profile.ExtraCurrency2,
    _ => 0,
  };

  /// <summary>Gives what a bet of so many coins earns in another currency.</summary>
  public static void ConvertSoftCurrency(long value, int currencyId) => AddCurrencyById(currencyId, currencyId switch {
    CurrencyID.EXTRA_CURRENCY_1 => GemsForBet(value),
    CurrencyID.EXTRA_CURRENCY_2 => value / 100.0,
    _ => 0,
  });

  // The bets of a whole level earn about the same gems, whoever plays it how fast.
  private static double GemsForBet(long bet) {
    Economy economy = AllDefinitions.Economy;
    int level = Profile.PlayerLevel;
    double growth = Math.Pow(economy.GEMS_BASE, Math.Log10((double)level / economy.GEMS_LEVEL_POINT));
    long gemsOfLevel = (long)Math.Floor(economy.GEMS_OFFSET + growth * (economy.GEMS_POINT - economy.GEMS_OFFSET));
    return (double)(bet * Math.Max(economy.GEMS_MIN, gemsOfLevel)) / GetExperienceNeedForNextLevel(level);
  }
}
