namespace Morvane.Game.LiveEvents;

/// <summary>What is particular to one event. It stands on the event's tile in the lobby.</summary>
public interface ILiveOpsItem {
  /// <summary>What the reminders call it.</summary>
  string Name { get; }

  string SlotID { get; }
  Type? StartPopupID { get; }

  /// <summary>Leads out of the machine when the event ends while it is played.</summary>
  Type? EndPopupID { get; }

  /// <summary>How far the player has come, from 0 to 1.</summary>
  float Progress { get; }

  /// <summary>The event is over: what the player has gathered in it is gone.</summary>
  void Clear();
}
