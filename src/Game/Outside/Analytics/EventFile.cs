using System.Globalization;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Analytics;

/// <summary>Writes events to a file for developers; nothing leaves the PC.</summary>
public sealed class EventFile : IAnalytics {
  private readonly string _path = Path.Combine(Application.DataFolder, "logs", "events.log");

  public void Log(string eventType, IReadOnlyList<EventParameter> parameters) {
    string line = string.Create(CultureInfo.InvariantCulture, $"{Clock.Utc:u} {eventType} {string.Join(", ", parameters.Select(Write))}\n");
    DiskWriter.Post(() => {
      Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
      File.AppendAllText(_path, line);
    });
  }

  // Whoever holds a purchase token can ask the store about the purchase.
  private static string Write(EventParameter parameter) =>
    string.Create(CultureInfo.InvariantCulture, $"{parameter.Name}={(parameter.Name == "purchase_token" ? "***" : parameter.Value)}");
}
