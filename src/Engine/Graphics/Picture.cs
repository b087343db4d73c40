using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>A picture by its name. Its size is known at once, its pixels come later from another thread.</summary>
public sealed class Picture(string name, Vector2 size) {
  public string Name { get; } = name;

  /// <summary>In canvas units.</summary>
  public Vector2 Size { get; } = size;

  /// <summary>Painted for the present window; always true without a window.</summary>
  public bool IsReady { get; internal set; }

  /// <summary>What the renderer keeps with it.</summary>
  internal object? Pixels { get; set; }
}
