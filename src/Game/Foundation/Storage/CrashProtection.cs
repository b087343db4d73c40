using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.Foundation.Storage;

/// <summary>
/// Keeps the win of a spin safe from the moment it is decided until the balance that holds it is on the disk. Wins are
/// numbered: the profile knows the last one that it took in, so none is added twice, nor to another player.
/// </summary>
public static class CrashProtection {
  private const string SpinFile = "crs";

  private static CurrencyData _saved;

  /// <summary>To be called whenever the win of the running spin changes; 0 when none is to come any more.</summary>
  public static void SaveSpin(UserProfileVo profile, long currentWin) {
    // The number already rules out a win that was credited. To clear it now could lose it: the profile may not be written yet.
    if (currentWin <= 0 && _saved.n != profile.LastCreditedWin + 1) return;
    // A crash would give back the bet together with the win, were the bet not off the stored balance first.
    UserModel.Instance.SaveUserProfile(false);
    _saved = new() { c = profile.SoftCurrency, v = Math.Max(currentWin, 0), n = profile.LastCreditedWin + 1 };
    LocalStorage.Save(_saved, SpinFile);
  }

  /// <summary>To be called together with the change of the balance that takes in the win.</summary>
  public static void SpinCredited(UserProfileVo profile) => profile.LastCreditedWin++;

  /// <summary>The win that the player's last run ended before crediting. Add it to the balance, then call <see cref="SpinCredited"/>.</summary>
  public static bool CheckSpin(UserProfileVo profile, out long win) {
    // Every player counts from a number of his own.
    if (profile.LastCreditedWin == 0) profile.LastCreditedWin = Randomizer.LongRandom(1, 1L << 50);
    _saved = LocalStorage.Load<CurrencyData>(SpinFile);
    win = _saved.n == profile.LastCreditedWin + 1 ? _saved.v : 0;
    return win > 0;
  }

  /// <summary>The balance when the win was decided, the win, and its number.</summary>
  private struct CurrencyData {
    public long c, v, n;
  }
}
