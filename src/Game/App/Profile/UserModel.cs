namespace Morvane.Game.App.Profile;

/// <summary>Owns the profile of the one who plays.</summary>
public sealed class UserModel {
  public static UserModel Instance = new();

  /// <summary>Another login may put another profile here: read it where it is used, never keep it.</summary>
  public UserProfileVo UserProfileVo = new();
}
