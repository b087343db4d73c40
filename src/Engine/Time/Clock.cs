using System.Diagnostics;

namespace Morvane.Engine.Time;

/// <summary>The four clocks of the game. In tests and plays they are stepped: an update is a step, so results don't depend on the machine.</summary>
public static class Clock {
  /// <summary>Seconds between two updates.</summary>
  public const double Step = 1.0 / 60;

  /// <summary>A sum of steps may fall short of a whole time by less than this.</summary>
  public const double Tolerance = 1e-9;

  /// <summary>Factor between real and game time; 0 holds the game.</summary>
  public static double Scale = 1;

  private static readonly Stopwatch Watch = Stopwatch.StartNew();
  private static bool _stepped;
  private static double _realOffset, _skipped;
  private static DateTime _utcStart;
  private static TimeSpan _utcShift;

  /// <summary>Seconds of game time.</summary>
  public static double Now { get; private set; }

  /// <summary>Game time since the last update.</summary>
  public static double Delta { get; private set; } = Step;

  /// <summary>Seconds that the game has run, whatever the scale.</summary>
  public static double UnscaledNow { get; private set; }
  public static double UnscaledDelta => Step;

  /// <summary>Seconds since the start that never stop and never jump, not even while the window is dragged.</summary>
  public static double RealNow => _skipped + (_stepped ? UnscaledNow : Watch.Elapsed.TotalSeconds - _realOffset);

  /// <summary>The device's own clock, which its owner may set as he likes.</summary>
  public static DateTime Utc => (_stepped ? _utcStart.AddSeconds(UnscaledNow) : DateTime.UtcNow) + _utcShift;

  public static long Frame { get; private set; }

  /// <summary>Starts all clocks at zero. With a start date they are stepped: they advance with the updates alone.</summary>
  public static void Reset(DateTime? steppedFrom = null) {
    _stepped = steppedFrom != null;
    _utcStart = steppedFrom ?? DateTime.UtcNow;
    _realOffset = Watch.Elapsed.TotalSeconds;
    _utcShift = TimeSpan.Zero;
    _skipped = Now = UnscaledNow = Frame = 0;
    Scale = 1;
    Delta = Step;
  }

  /// <summary>Sets the device's clock as the game sees it, as its owner might.</summary>
  public static void SetUtc(DateTime utc) => _utcShift += utc - Utc;

  /// <summary>So many seconds pass in the world between two updates.</summary>
  public static void Skip(double seconds) {
    _skipped += seconds;
    _utcShift += TimeSpan.FromSeconds(seconds);
  }

  internal static void Advance() {
    Frame++;
    Delta = Step * Scale;
    Now += Delta;
    UnscaledNow += Step;
  }
}
