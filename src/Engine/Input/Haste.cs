using System.Numerics;
using Morvane.Engine.Time;

namespace Morvane.Engine.Input;

/// <summary>
/// A hand is faster than a screen, and a press means what the player saw. So the second press of a double click reaches only what the
/// first one met: there it may hurry, skip or collect, but neither bets, spends nor opens. And what comes by itself takes no press at once.
/// </summary>
public static class Haste {
  private const double DoubleClickSeconds = .35, SurpriseSeconds = .3;

  /// <summary>Pixels by which a hand moves within a double click.</summary>
  private const float Tremor = 10;

  private static Pressable? _met;
  private static (string Key, Vector2 At) _place = ("", default);
  private static double _doubleEnd, _doubleEndBefore, _surpriseEnd;
  private static bool _isSecond;
  private static long _answered;

  /// <summary>The press that is being answered is the second of a double click.</summary>
  public static bool IsSecond => _isSecond && Clock.UnscaledNow < _doubleEnd;

  /// <summary>Something has come. Unless it answers a press of this very update, it comes by itself.</summary>
  public static void Surprise() {
    if (_answered != Clock.Frame) _surpriseEnd = Clock.UnscaledNow + SurpriseSeconds;
  }

  /// <summary>What a thing was pressed for now stands in another one, or nowhere any more. A second press is meant for that.</summary>
  public static void Replace(Pressable thing, Pressable? by) {
    if (ReferenceEquals(_met, thing)) _met = by;
  }

  /// <summary>For a second press that would do what it mustn't: it is forgotten, and the next one isn't measured by it.</summary>
  public static void Refuse() => _doubleEnd = _doubleEndBefore;

  /// <summary>Whether a press may reach what it meets.</summary>
  /// <param name="key">Empty for the pointer.</param>
  internal static bool Allows(Pressable? thing, Vector2 at = default, string key = "") {
    if (Clock.UnscaledNow < _surpriseEnd) return false;
    bool isSecond = Clock.UnscaledNow < _doubleEnd && key == _place.Key && Vector2.Distance(at, _place.At) <= Tremor;
    if (isSecond && (thing is null || !ReferenceEquals(thing, _met))) return false;
    (_met, _place, _isSecond) = (thing, (key, at), isSecond);
    (_doubleEndBefore, _doubleEnd) = (_doubleEnd, Clock.UnscaledNow + DoubleClickSeconds);
    Answer();
    return true;
  }

  /// <summary>What happens in this update is the player's doing.</summary>
  internal static void Answer() => _answered = Clock.Frame;

  internal static void Forget() => (_met, _doubleEnd, _surpriseEnd, _answered) = (null, 0, 0, -1);
}
