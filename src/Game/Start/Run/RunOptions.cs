using System.Globalization;
using System.Numerics;

namespace Morvane.Game.Start.Run;

/// <summary>How one run of the game was asked for.</summary>
public sealed record RunOptions {
  public const string Usage = """
    --data DIR      the folder with the player's data
    --play FILE     follow a play; the exit code is 0 when all of it held
    --no-window     no window, no sound, as fast as the machine can; only with --play
    --size 1280x720
    --seed N
    """;

  public string DataFolder { get; init; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "MorvaneSlots");
  public string? Play { get; init; }
  public bool HasWindow { get; init; } = true;
  public Vector2? Size { get; init; }
  public int? Seed { get; init; }

  /// <exception cref="ArgumentException">Something in the arguments can't be understood; the message says what.</exception>
  public static RunOptions Parse(string[] arguments) {
    var options = new RunOptions();
    for (int i = 0; i < arguments.Length; i++) {
      options = arguments[i] switch {
        "--data" => options with { DataFolder = Path.GetFullPath(Next()) },
        "--play" => options with { Play = Next() },
        "--no-window" => options with { HasWindow = false },
        "--size" => options with { Size = ReadSize(Next()) },
        "--seed" => options with { Seed = int.TryParse(Next(), CultureInfo.InvariantCulture, out int seed) ? seed : throw new ArgumentException("--seed needs a whole number") },
        _ => throw new ArgumentException($"'{arguments[i]}' is unknown"),
      };

      string Next() => ++i < arguments.Length ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs a value");
    }
    if (!options.HasWindow && options.Play is null) throw new ArgumentException("--no-window needs --play");
    if (options.Play is { } play && !File.Exists(play)) throw new ArgumentException($"there is no play '{play}'");
    return options;
  }

  /// <summary>Makes the data folder and tells what is wrong with it, if anything: without it no win could be kept.</summary>
  public string? ProblemWithDataFolder() {
    string probe = Path.Combine(DataFolder, "probe");
    try {
      Directory.CreateDirectory(DataFolder);
      File.WriteAllText(probe, "");
      File.Delete(probe);
      return null;
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      return error.Message;
    }
  }

  private static Vector2 ReadSize(string text) =>
    text.Split('x') is [var width, var height] && int.TryParse(width, out int w) && int.TryParse(height, out int h) && w >= 320 && h >= 200
      ? new(w, h) : throw new ArgumentException($"'{text}' is no size such as 1280x720");
}
