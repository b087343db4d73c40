namespace Morvane.Game.Data.Machines;

/// <summary>The progressive jackpots, as profiles, tables and reports name them.</summary>
public static class JackpotIds {
  public const string Minor = "JackpotMinor", Major = "JackpotMajor", Grand = "JackpotGrand", Aphrodite = "JackpotAphrodite";
}
