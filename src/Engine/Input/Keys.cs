namespace Morvane.Engine.Input;

/// <summary>
/// The keyboard: names such as "Escape", "Space", "Enter", "A". A key presses the one thing that answers to it and that the pointer
/// could press too; so whatever blocks the pointer blocks the keys.
/// </summary>
public static class Keys {
  private static readonly List<string> Down = [];
  private static Grip? _grip;
  private static string _gripKey = "";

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
      return;
    }
    var thing = _grip is null ? HitTest.FindFor(key) : null;
    if (!Haste.Allows(thing, key: key)) return;
    if (thing is null) Down.Add(key);
    else (_gripKey, _grip) = (key, new(thing, thing.TouchMiddle, byKey: true));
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

  internal static void Forget() => (_grip, Typist) = (null, null);
}
