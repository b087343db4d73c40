namespace Morvane.Game.Machines.Angel;

public static class AngelSounds {
  public const string Clouds = "angel_clouds", Lift = "angel_lift", Land = "angel_land";
  public const string Complete = "angel_complete", MiniJackpot = "angel_mini", Saved = "angel_saved";
  public const string BoxMusic = "soundtrack_angel_box", BoxOpens = "angel_box";

  /// <summary>Ends with a number from 1 to 8.</summary>
  public const string Line = "angel_line_";
}
