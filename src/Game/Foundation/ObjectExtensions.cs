namespace Morvane.Game.Foundation;

public static class ObjectExtensions {
  /// <summary>Sees a destroyed scene object for what it is, also behind an interface, a type parameter or object.</summary>
  public static bool IsNullOrDestroyed(this object? value) => value is null || value.Equals(null);
}
