using System.Numerics;

namespace Morvane.Engine.Input;

/// <summary>The fingers on a touch screen. The first of them is the pointer, too.</summary>
public static class Touches {
  private static readonly OrderedDictionary<ulong, Vector2> Fingers = [];

  /// <summary>In world units, in the order in which they came down.</summary>
  public static IReadOnlyList<Vector2> Points => Fingers.Values;

  public static void Set(ulong finger, Vector2 at) => Fingers[finger] = at;

  public static void Lift(ulong finger) => Fingers.Remove(finger);

  internal static void Forget() => Fingers.Clear();
}
