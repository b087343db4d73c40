namespace Morvane.Game.App.Profile;

/// <summary>Something given to a player through his copy in the cloud. Only what is above 0 counts.</summary>
public sealed class UserProfileAddDataVo {
  /// <summary>Coins and gems to add.</summary>
  public long @as;
  public double ah;

  /// <summary>Coins, gems and the level to set.</summary>
  public long s;
  public double h;
  public long l;
}
