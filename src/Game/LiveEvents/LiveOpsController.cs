namespace Morvane.Game.LiveEvents;

public sealed partial class LiveOpsController {
  public static LiveOpsController Instance = new();

  /// <summary>The popup that announces a new event. The offers show it when its turn comes, and clear it.</summary>
  public Type? EventStartPopupID;
}
