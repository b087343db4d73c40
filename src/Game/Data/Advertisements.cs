namespace Morvane.Game.Data;

/// <summary>How many times a reward is paid to players who watch a video for it.</summary>
public sealed class Advertisements {
  public readonly float MEGA_WIN_DOUBLE = 2;
  public readonly float BIG_WIN_DOUBLE = 2;
  public readonly float LEVEL_UP_DOUBLE = 50;
}
