using Morvane.Game.App.Currencies;

namespace Morvane.Game.App.Profile;

/// <summary>Coins that are decided and not yet in the balance. If nobody pays them, the next start does.</summary>
public sealed class Due {
  /// <summary>Below 0 it is a debt of the player.</summary>
  public long Coins;

  /// <summary>One of the names in <see cref="CurrencyDispatcher"/>.</summary>
  public string Reason = CurrencyDispatcher.DEFAULT;

  /// <summary>Moves the coins into the balance and tells how many they were; 0 from the second time on.</summary>
  /// <param name="flying">Coins that the caller lets fly show the change, so the top bar waits for them.</param>
  public long Pay(bool flying = false, float countSeconds = ProfileHelper.CountSeconds) {
    if (!UserModel.Instance.UserProfileVo.Dues.Remove(this)) return 0;
    long change = ChangeOf(ProfileHelper.GetSoftCurrency());
    Ledger.Keep();
    ProfileHelper.AddSoftCurrency(change, Reason, flying, countSeconds, wasOwed: true);
    return change;
  }

  /// <summary>A later decision has made more or less of it, such as a video that doubles it.</summary>
  public void Change(long coins) {
    Coins = coins;
    Ledger.Keep(byPlayer: true);
  }

  /// <summary>A debt never takes more than there is.</summary>
  public long ChangeOf(long balance) => Math.Max(Coins, -Math.Max(balance, 0));
}
