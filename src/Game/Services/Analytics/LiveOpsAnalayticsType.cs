namespace Morvane.Game.Services.Analytics;

/// <summary>How far the player has come with a live event.</summary>
public enum LiveOpsAnalayticsType {
  Seen = 0,
  Started = 1,
  Played = 2,
  Finished = 3,
}
