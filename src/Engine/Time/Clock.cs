using System.Diagnostics;

namespace Morvane.Engine.Time;

/// <summary>The four clocks of the game. Without a window all of them advance by one step an update, so results don't depend on the machine.</summary>
public static class Clock {
  /// <summary>Seconds between two updates.</summary>
  public const double Step = 1.0 / 60;

  /// <summary>Factor between real and game time; 0 holds the game.</summary>
  public static double Scale = 1;

  private static readonly Stopwatch Watch = Stopwatch.StartNew();
  private static bool _stepped;
  private static double _realOffset;
  private static DateTime _utcStart = DateTime.UtcNow;

  /// <summary>Seconds of game time.</summary>
  public static double Now { get; private set; }

  /// <summary>Game time since the last update.</summary>
  public static double Delta { get; private set; } = Step;

  /// <summary>Seconds that the game has run, whatever the scale.</summary>
  public static double UnscaledNow { get; private set; }
  public static double UnscaledDelta => Step;

  /// <summary>Seconds since the start that never stop and never jump, not even while the window is dragged.</summary>
  public static double RealNow => _stepped ? UnscaledNow : Watch.Elapsed.TotalSeconds - _realOffset;

  /// <summary>The device's own clock, which its owner may set as he likes.</summary>
  public static DateTime Utc => _stepped ? _utcStart.AddSeconds(UnscaledNow) : DateTime.UtcNow;

  public static long Frame { get; private set; }

  /// <summary>Starts all clocks at zero. With a start date they are stepped: they advance with the updates alone.</summary>
  public static void Reset(DateTime? steppedFrom = null) {
    _stepped = steppedFrom != null;
    _utcStart = steppedFrom ?? DateTime.UtcNow;
    _realOffset = Watch.Elapsed.TotalSeconds;
    (Now, UnscaledNow, Frame, Scale, Delta) = (0, 0, 0, 1, Step);
  }

  /// <summary>Sets the device's clock of a stepped run, as its owner might.</summary>
  public static void SetUtc(DateTime utc) => _utcStart = utc.AddSeconds(-UnscaledNow);

  internal static void Advance() {
    Frame++;
    Delta = Step * Scale;
    Now += Delta;
    UnscaledNow += Step;
  }
}
