using System.Globalization;

namespace Morvane.Game.Outside.Analytics;

/// <summary>Takes up what happens in the game, and what goes wrong in it.</summary>
public interface IAnalytics {
  void SetUserId(string userId);

  void Log(string eventType, IReadOnlyList<EventParameter> parameters);
}

/// <param name="Value">A text, a whole number or a double.</param>
public readonly record struct EventParameter(string Name, object Value) {
  public static implicit operator EventParameter((string Name, object Value) pair) => new(pair.Name, pair.Value);

  /// <summary>One line for a log. Whoever holds a token or a key can act in another's name: they are masked.</summary>
  public static string Line(string name, params IEnumerable<EventParameter> parameters) =>
    $"{name} {string.Join(", ", parameters.Select(Write))}".ReplaceLineEndings(" ").TrimEnd();

  private static string Write(EventParameter parameter) => string.Create(CultureInfo.InvariantCulture,
    $"{parameter.Name}={(parameter.Name.EndsWith("_token") || parameter.Name.EndsWith("_key") ? "***" : parameter.Value)}");
}
