/*
 * Holds the named opponents, the two anonymous icons and the ID range from which OpponentManager
 * fills a field; that manager loads it once, when it is created.
 */
namespace Morvane.Game.App.Opponents;

/// <summary>The invented people who play beside the player.</summary>
public sealed class OpponentsConfig : Component {
  public const string RESOURCES_CONFIG_PATH = "Opponents/OpponentsConfig";
  /// <summary>
  /// Both ends count as valid IDs, which gives 9000 of them.
  /// </summary>
  public const int MinAnonymousID = 1000, MaxAnonymousID = 9999;

  public List<Opponent> Opponents = [];
  public Picture? AnonymousMaleIcon, AnonymousFemaleIcon;

  public static OpponentsConfig Load() => Layouts.Build(RESOURCES_CONFIG_PATH).Get<OpponentsConfig>()!;

  public static string AnonymousName(int id) => $"Anonymous_{id:0000}";
}

public sealed class Opponent {
  public int ID;
  public bool Female;
  public string Name = "";
  public Picture? ProfilePicture;
}
