namespace Morvane.Game.App.Profile;

/// <summary>
/// Keeps the win of a spin safe from the moment it is decided until it is credited. It lies in the profile, so that the bet that
/// was taken and the win that it brought are on the disk together or not at all.
/// </summary>
public static class CrashProtection {
  /// <summary>To be called whenever the win of the running spin changes; 0 when none is to come any more.</summary>
  public static void SaveSpin(UserProfileVo profile, long currentWin) {
    profile.OwedWin = Math.Max(currentWin, 0);
    Ledger.Keep();
  }

  /// <summary>To be called together with the change of the balance that takes in the win.</summary>
  public static void SpinCredited(UserProfileVo profile) => profile.OwedWin = 0;

  /// <summary>The win that the player's last run ended before crediting. Add it to the balance, then call <see cref="SpinCredited"/>.</summary>
  public static bool CheckSpin(UserProfileVo profile, out long win) => (win = profile.OwedWin) > 0;
}
