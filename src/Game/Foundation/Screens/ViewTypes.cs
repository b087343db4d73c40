namespace Morvane.Game.Foundation.Screens;

public static class ViewTypes {
  /// <summary>The view of that class, for code that is ready for a view which the game doesn't have yet. Null until it does.</summary>
  public static Type? Named(string className) =>
    Array.Find(typeof(ScreenView).Assembly.GetTypes(), type => type.Name == className && type.IsSubclassOf(typeof(ScreenView)));
}
