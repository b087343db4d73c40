namespace Morvane.Game.Tutorial;

public static class TutorialController {
  /// <summary>An overlay of the tutorial is on the screen: no offer may come.</summary>
  public static bool IsRunning;
}
