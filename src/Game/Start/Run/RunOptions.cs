/*
 * Reads the command line of a run into an immutable record. `Parse` starts from the defaults and
 * goes through the arguments from left to right, each known option giving a changed copy, so a
 * repeated option keeps its last value. Rules that join several options are checked after the
 * loop, which leaves their order free. What can't be understood ends in an `ArgumentException`
 * with a message for the user.
 */
using System.Globalization;

namespace Morvane.Game.Start.Run;

/// <summary>How one run of the game was asked for.</summary>
public sealed record RunOptions {
  public const string Usage = """
    --data DIR      the folder with the player's data
    --play FILE     follow a play; the exit code is 0 when all of it held
    --no-window     no window, no sound, as fast as the machine can; only with --play
    --now 2026-12-26T12:00:00Z    the time at the start; only with --play
    --size 1280x720 the window's size
    --seed N        all chance follows from this number
    """;

  /// <summary>
  /// `DoNotVerify` yields the path even where the folder doesn't exist yet; without it the result
  /// would be an empty string there.
  /// </summary>
  public string DataFolder { get; init; } = Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "MorvaneSlots");
  public string? Play { get; init; }
  public bool HasWindow { get; init; } = true;
  public Vector2? Size { get; init; }
  public int? Seed { get; init; }

  /// <summary>The time at the start of a play, UTC.</summary>
  public DateTime? Now { get; init; }

  /// <summary>Where the stepped clock of a play begins.</summary>
  public DateTime SteppedFrom => Now ?? new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

  /// <exception cref="ArgumentException">Something in the arguments can't be understood; the message says what.</exception>
  public static RunOptions Parse(string[] arguments) {
    var options = new RunOptions();
    for (int i = 0; i < arguments.Length; i++) {
      options = arguments[i] switch {
        "--data" => options with { DataFolder = Path.GetFullPath(Next()) },
        "--play" => options with { Play = Next() },
        "--no-window" => options with { HasWindow = false },
        "--now" => options with { Now = ReadTime(Next()) },
        "--size" => options with { Size = ReadSize(Next()) },
        "--seed" => options with { Seed = int.TryParse(Next(), CultureInfo.InvariantCulture, out int seed)
          ? seed
          : throw new ArgumentException("--seed needs a whole number") },
        _ => throw new ArgumentException($"'{arguments[i]}' is unknown"),
      };

      // Moves the loop's own index on to the value, so that the loop doesn't read it as an option.
      // At the end of the arguments `i` already equals the length, and `i - 1` names the option
      // that lacks its value.
      string Next() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs a value");
    }
    if (!options.HasWindow && options.Play is null) throw new ArgumentException("--no-window needs --play");
    if (options.Now is not null && options.Play is null) throw new ArgumentException("--now needs --play");
    if (options.Play is { } play && !File.Exists(play)) throw new ArgumentException($"there is no play '{play}'");
    // A play gets a seed even if none was asked for; without a play it stays null.
    return options.Play is null ? options : options with { Seed = options.Seed ?? Random.Shared.Next() };
  }

  /// <summary>
  /// A time without an offset counts as UTC, and one with an offset is converted: 13:00+01:00
  /// becomes 12:00.
  /// </summary>
  private static DateTime ReadTime(string text) =>
    DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
      ? time.UtcDateTime : throw new ArgumentException($"'{text}' is no time such as 2026-12-26T12:00:00Z");

  /// <summary>
  /// Needs exactly two whole numbers around a small x: 320x200 is the least that passes, while
  /// 319x200 and 1280x720x2 are refused.
  /// </summary>
  private static Vector2 ReadSize(string text) =>
    text.Split('x') is [var width, var height] && int.TryParse(width, out int w) && int.TryParse(height, out int h) && w >= 320 && h >= 200
      ? new(w, h) : throw new ArgumentException($"'{text}' is no size such as 1280x720");
}
