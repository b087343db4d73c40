namespace Morvane.Game.Outside.Analytics;

/// <summary>Takes up what happens in the game.</summary>
public interface IAnalytics {
  void Log(string eventType, IReadOnlyList<EventParameter> parameters);
}

/// <param name="Value">A text, a whole number or a double.</param>
public readonly record struct EventParameter(string Name, object Value);
