namespace Morvane.Game.Foundation.Settings;

/// <summary>
/// A play may ask to be left in peace. Whatever comes without the player's doing asks here first: tutorial, offers, prompts, banners,
/// advertisements. What he opens himself, and what he has earned, comes as always.
/// </summary>
public static class Quiet {
  public static bool IsOn { get; set; }
}
