using Morvane.Game.App.Currencies;

namespace Morvane.Game.App.Profile;

/// <summary>
/// What has been decided is the player's. It is noted here in the moment of the decision, and reaches the disk at the end of the
/// update, in one write with whatever else that update has changed in the profile. See docs/money.md.
/// </summary>
public static class Ledger {
  /// <summary>The player has won these coins, or lost them if they are below 0, but is still to see it.</summary>
  public static Due Owe(long coins, string reason = CurrencyDispatcher.DEFAULT) => Owe(new Due { Coins = coins, Reason = reason });

  public static Due Owe(Due due) {
    UserModel.Instance.UserProfileVo.Dues.Add(due);
    Keep(byPlayer: true);
    return due;
  }

  /// <summary>Something else in the profile has been decided: a meter, free spins, dice.</summary>
  /// <param name="byPlayer">It counts as progress: see <see cref="UserProfileVo.Save"/>.</param>
  public static void Keep(bool byPlayer = false) {
    UserModel.Instance.UserProfileVo.Save(byPlayer);
    UserModel.Instance.SaveUserProfile(forceCloud: false);
  }

  /// <summary>At a login: pays what the last run left open. Debts come last, so that they can take from the rest.</summary>
  public static void Settle(UserProfileVo profile) {
    foreach (Due due in profile.Dues.OrderByDescending(due => due.Coins)) profile.AddCoins(due.ChangeOf(profile.SoftCurrency));
    profile.Dues.Clear();
  }
}
