using System.Globalization;

namespace Morvane.Game.Foundation.Timing;

/// <summary>Countdown texts from the seconds that are left. A time that has passed gives an empty text.</summary>
public static class DateTimeHelper {
  public enum FormatType { SIMPLE, DIGITAL, SORT, SUFFIX }

  public static string GetFormatByType(double secs, FormatType type) => type switch {
    FormatType.SIMPLE => FormatSimple(secs),
    FormatType.DIGITAL => FormatDigital(secs),
    FormatType.SORT => FormatSort(secs),
    FormatType.SUFFIX => FormatSuffix(secs),
    _ => ((float)secs).ToString(CultureInfo.CurrentCulture),
  };

  /// <summary>01:02:05, or 02:05 below an hour.</summary>
  public static string FormatDigital(double secs) {
    if (secs < 0) return "";
    var (hours, minutes, seconds) = Split(secs);
    return hours > 0 ? $"{hours:00}:{minutes:00}:{seconds:00}" : $"{minutes:00}:{seconds:00}";
  }

  /// <summary>1d 0h 5m 0s: all parts from the largest that isn't zero down; minutes and seconds always.</summary>
  public static string FormatSuffix(double secs) {
    if (secs < 0) return "";
    var (hours, minutes, seconds) = Split(secs);
    long days = hours / 24;
    if (days > 0) return $"{days}d {hours % 24}h {minutes}m {seconds}s";
    return hours > 0 ? $"{hours}h {minutes}m {seconds}s" : $"{minutes}m {seconds}s";
  }

  /// <summary>1h 5s: only the parts that aren't zero.</summary>
  public static string FormatSimple(double secs) {
    if (secs < 0) return "";
    var (hours, minutes, seconds) = Split(secs);
    string text = "";
    if (hours > 0) text += $"{hours}h ";
    if (minutes > 0) text += $"{minutes}m ";
    if (seconds > 0) text += $"{seconds}s";
    return text.TrimEnd();
  }

  /// <summary>In words, roughly: "2 days", "1 hour", "last minute".</summary>
  public static string FormatSort(double secs) {
    if (secs < 0) return "";
    var (hours, minutes, _) = Split(secs);
    if (hours >= 10) return Count((hours + 23) / 24, "day");
    if (hours > 0) return Count(hours, "hour");
    return minutes > 0 ? Count(minutes, "minute") : "last minute";
  }

  private static (long Hours, long Minutes, long Seconds) Split(double secs) {
    long whole = (long)secs;
    return (whole / 3600, whole / 60 % 60, whole % 60);
  }

  private static string Count(long number, string unit) => number > 1 ? $"{number} {unit}s" : $"{number} {unit}";
}
