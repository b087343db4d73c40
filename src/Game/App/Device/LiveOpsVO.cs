namespace Morvane.Game.App.Device;

/// <summary>The running live event as this PC knows it.</summary>
public sealed class LiveOpsVO {
  /// <summary>The timer that runs until the event ends.</summary>
  public const string EndTimerId = "LiveOpsEnd";

  /// <summary>The event's machine, or "Social" for the tournaments.</summary>
  public string SlotID = "";
  public LiveOpsState State;
  public int FinishedCount;
  public float Progress;
}

public enum LiveOpsState {
  None = 0,
  Seen = 1,
  Played = 2,
}
