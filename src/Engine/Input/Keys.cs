namespace Morvane.Engine.Input;

/// <summary>The keyboard: names such as "Escape", "Space", "Enter", "A".</summary>
public static class Keys {
  private static readonly List<string> Down = [], Up = [];

  /// <summary>Whether the key went down in this update.</summary>
  public static bool WasPressed(string key) => Down.Contains(key);

  /// <summary>Whether the key came up in this update.</summary>
  public static bool WasReleased(string key) => Up.Contains(key);

  internal static void BeginUpdate() {
    if (Down.Count > 0) Down.Clear();
    if (Up.Count > 0) Up.Clear();
  }

  internal static void Press(string key) => Down.Add(key);

  internal static void Release(string key) => Up.Add(key);
}
