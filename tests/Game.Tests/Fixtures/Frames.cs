namespace Morvane.Tests.Game.Fixtures;

/// <summary>The frames of a world in which a test has put only what it needs.</summary>
internal static class Frames {
  /// <summary>Runs as many frames as make up this time.</summary>
  public static void Wait(double seconds) {
    for (int i = 0; i < Math.Round(seconds / Clock.Step); i++) World.Update();
  }
}
