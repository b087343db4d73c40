using System.Text.RegularExpressions;

namespace Morvane.Tests.Game.Fixtures;

public static class AnalyticsLog {
  /// <summary>One parameter of all events of a name, in the order in which the game told them.</summary>
  public static string[] Logged(this DataFolder data, string file, string eventName, string parameter) {
    string log = data.Read($"logs/{file}");
    return [.. Regex.Matches(log, $@"\b{eventName} (?:.*?, )??{parameter}=([^,\r\n]*)").Select(line => line.Groups[1].Value)];
  }
}
