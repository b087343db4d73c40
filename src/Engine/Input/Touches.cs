using System.Numerics;

namespace Morvane.Engine.Input;

/// <summary>The fingers on a touch screen. The first of them is the pointer, too.</summary>
public static class Touches {
  /// <summary>In world units, in the order in which they came down.</summary>
  public static List<Vector2> Points { get; } = [];
}
