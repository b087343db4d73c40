namespace Morvane.Game.Foundation.Numbers;

public static class ChlievHelper {
  /// <summary>Sorts an amount into a pen: one for every 2,000 below 100,000, from there on one for every 200,000.</summary>
  public static int GetChiev(float findValue) => findValue < 100_000 ? (int)(findValue * .0005f) : (int)(findValue * .000005f) + 49;
}
