using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Analytics;

/// <summary>Writes events to logs/events.log; nothing leaves the PC.</summary>
public sealed class EventFile() : StandIn("Analytics"), IAnalytics {
  public void SetUserId(string userId) => Log("user", [("id", userId)]);

  public void Log(string eventType, IReadOnlyList<EventParameter> parameters) =>
    Do(() => LogFile.Append("events.log", TalksNonsense ? "?" : EventParameter.Line(eventType, parameters)));
}
