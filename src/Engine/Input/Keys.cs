using Morvane.Engine.Time;

namespace Morvane.Engine.Input;

/// <summary>
/// The keyboard: names such as "Escape", "Space", "Enter", "A". A key presses the one thing that answers to it and that the pointer
/// could press too; so whatever blocks the pointer blocks the keys.
/// </summary>
public static class Keys {
  /// <summary>A second press so soon was meant for what the first one has closed, and not for what lies beneath.</summary>
  private const double DoublePressSeconds = .3;

  private static readonly List<string> Down = [];
  private static Grip? _grip;
  private static string _gripKey = "";
  private static Pressable? _pressed;
  private static double _doubleEnd;

  /// <summary>The field that has the cursor.</summary>
  internal static UI.TextField? Typist;

  /// <summary>Whether the key went down in this update, and pressed nothing.</summary>
  public static bool WasPressed(string key) => Down.Contains(key);

  internal static void BeginUpdate() {
    Down.Clear();
    _grip?.Check();
  }

  internal static void Press(string key) {
    if (Pointer.IsBlocked) return;
    if (Typist is not null) {
      Typist.Press(key);
    } else if (_grip is null && HitTest.FindFor(key) is { } thing) {
      if (!ReferenceEquals(thing, _pressed) && Clock.UnscaledNow < _doubleEnd) return;
      (_gripKey, _pressed, _doubleEnd) = (key, thing, Clock.UnscaledNow + DoublePressSeconds);
      _grip = new(thing, thing.TouchMiddle, byKey: true);
    } else {
      Down.Add(key);
    }
  }

  internal static void Release(string key) {
    if (_grip is not { } grip || key != _gripKey) return;
    _grip = null;
    grip.Release(grip.Thing.TouchMiddle);
  }

  /// <summary>The keys have gone to another program.</summary>
  internal static void Cancel() {
    _grip?.Cancel();
    _grip = null;
  }

  internal static void Forget() => (_grip, _pressed, Typist, _doubleEnd) = (null, null, null, 0);
}
