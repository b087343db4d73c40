/*
 * Holds the keys of this machine's sounds, so that the code that plays them shares one spelling;
 * Lines counts from zero, so its eighth sound is Lines[7].
 */
namespace Morvane.Game.Machines.Angel;

public static class AngelSounds {
  public const string Clouds = "angel_clouds", Lift = "angel_lift", Land = "angel_land";
  public const string Complete = "angel_complete", MiniJackpot = "angel_mini", Saved = "angel_saved";
  public const string BoxMusic = "soundtrack_angel_box", BoxOpens = "angel_box";

  /// <summary>Each a step higher than the one before.</summary>
  public static readonly string[] Lines = [
    "angel_line_1", "angel_line_2", "angel_line_3", "angel_line_4", "angel_line_5", "angel_line_6", "angel_line_7", "angel_line_8",
  ];
}
