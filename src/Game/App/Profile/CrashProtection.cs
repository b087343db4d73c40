using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.App.Profile;

/// <summary>
/// Keeps the win of a spin safe from the moment it is decided until it is credited. It lies in the profile, so that the bet that
/// was taken and the win that it brought are on the disk together or not at all.
/// </summary>
public static class CrashProtection {
  /// <summary>To be called whenever the win of the running spin changes; 0 when none is to come any more.</summary>
  public static void SaveSpin(UserProfileVo profile, long currentWin) {
    profile.OwedWin = Math.Max(currentWin, 0);
    Ledger.Keep(byPlayer: true);
  }

  /// <summary>To be called together with the change of the balance that takes in the win.</summary>
  public static void ClearSpin(UserProfileVo profile) => profile.OwedWin = 0;

  /// <summary>The win that the player's last run ended before crediting. Add it to the balance, then call <see cref="ClearSpin"/>.</summary>
  public static bool CheckSpin(UserProfileVo profile, out long win) => (win = profile.OwedWin) > 0;

  /// <summary>Keeps an amount that is owed outside of the profile, in a record of its own, with the balance of that moment.</summary>
  public static void Save(string file, long currency, long addValue) =>
    LocalStorage.Save(new CurrencyData { c = currency, v = Math.Max(addValue, 0) }, file);

  /// <summary>Whether that record still owes something. One that doesn't exist reads as zeros.</summary>
  public static bool Check(string file, out CurrencyData protectionData) => (protectionData = LocalStorage.Load<CurrencyData>(file)).v > 0;

  public struct CurrencyData {
    /// <summary>The balance, and what is to be added to it.</summary>
    public long c, v;
  }
}
