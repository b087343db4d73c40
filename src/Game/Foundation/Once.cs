namespace Morvane.Game.Foundation;

/// <summary>For what is told or paid only once.</summary>
public static class Once {
  /// <summary>Empties a field and returns what it held: whoever is told may already fill it anew.</summary>
  public static T? Take<T>(ref T? field) {
    T? held = field;
    field = default;
    return held;
  }
}
