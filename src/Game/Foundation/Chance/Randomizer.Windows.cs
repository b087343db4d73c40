namespace Morvane.Game.Foundation.Chance;

public static partial class Randomizer {
  private static Dictionary<string, double>? _successes;

  /// <summary>
  /// A chance that comes true at most once in a stretch of game time: never before it has passed since the last success, surely
  /// after two of them, and by chance in between.
  /// </summary>
  /// <param name="onlyView">Asks without counting a success.</param>
  public static bool SanceInTime(string id, double maxTime, float sance, bool onlyView = false) {
    _successes ??= [];
    if (!_successes.TryGetValue(id, out double last)) _successes[id] = last = Clock.Now - maxTime - .01;
    double passed = Clock.Now - last;
    if (passed < maxTime) return false;
    if (passed < 2 * maxTime && sance < 1 && Value() >= sance) return false;
    if (!onlyView) _successes[id] = Clock.Now;
    return true;
  }

  /// <summary>Counts as a success now.</summary>
  public static void SanceInTimeSetExpired(string id) => (_successes ??= [])[id] = Clock.Now;

  public static bool IsExistSanceInTime(string id) => _successes?.ContainsKey(id) == true;

  /// <summary>The chance is as if it had never been asked.</summary>
  public static void SanceInTimeRemove(string id) => _successes?.Remove(id);
}
