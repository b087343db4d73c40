using Morvane.Game.Data.Machines;

namespace Morvane.Game.LiveEvents;

/// <summary>The calendar of the events: one after the other from a fixed moment on, and so the same on every PC.</summary>
public sealed class LiveOpsConfig {
  public const string Tournaments = "Social";

  public readonly DateTime StartTime = new(2018, 9, 6, 8, 0, 0, DateTimeKind.Utc);

  public readonly LiveOpsEventDefinition[] Events = [
    LiveOpsEventDefinition.Create(72, SlotsFactory.SlotDefDevil),
    LiveOpsEventDefinition.Create(72, SlotsFactory.SlotDefAngelNew),
    LiveOpsEventDefinition.Create(72, Tournaments),
  ];

  /// <summary>Hours that every event lasts for a tester; 0 leaves each its own.</summary>
  public float DebugDuration;

  public TimeSpan DurationOf(int index) =>
    TimeSpan.FromSeconds(Math.Clamp(Math.Round(3600.0 * (DebugDuration > 0 ? DebugDuration : Events[index].Duration)), 1, int.MaxValue));

  /// <summary>The moment at which an event ends still belongs to it.</summary>
  public LiveOpsEventInfo GetCurrentEventInfo(DateTime now) {
    long round = Enumerable.Range(0, Events.Length).Sum(index => DurationOf(index).Ticks);
    DateTime end = StartTime.AddTicks(Math.Max((now - StartTime).Ticks - 1, 0) / round * round);
    int current = -1;
    while (end < now) end += DurationOf(++current);
    return new(current, end);
  }
}

/// <param name="Duration">Hours.</param>
public sealed record LiveOpsEventDefinition(float Duration, string SlotID) {
  public static LiveOpsEventDefinition Create(float duration, string slotID) => new(duration, slotID);
}

/// <param name="Index">Of the event that runs; -1 before the first.</param>
public readonly record struct LiveOpsEventInfo(int Index, DateTime NextEventStart);
