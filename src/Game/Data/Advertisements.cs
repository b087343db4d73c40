namespace Morvane.Game.Data;

/// <summary>How many times a reward is paid to players who watch a video for it.</summary>
public class Advertisements : Table<Advertisements> {
  public readonly float MEGA_WIN_DOUBLE = 2;
  public readonly float BIG_WIN_DOUBLE = 2;
  public readonly float LEVEL_UP_DOUBLE = 50;
}

/// <summary>The variant of test group 1. Its values stand beside those of the base, which are the ones that the popups read.</summary>
public sealed class AdvertisementsA : Advertisements {
  public readonly int ENABLED_VIDEO_DOUBLE_REWARD = 1;
  public new readonly float MEGA_WIN_DOUBLE = 1.2f;
  public new readonly float BIG_WIN_DOUBLE = 1.2f;
  public new readonly float LEVEL_UP_DOUBLE = 2;
  public readonly int MAX_VIDEO_REWARD_GAME_SESSION = 100;
}
