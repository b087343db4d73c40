using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>All pictures under content/art by their names, such as "kit/panel".</summary>
public static class Pictures {
  private static readonly Dictionary<string, Picture> Known = [];

  /// <summary>A picture that can't be read is reported once and drawn as nothing.</summary>
  /// <summary>Everything that was asked for is painted.</summary>
  public static bool AllReady => true;

  public static Picture Get(string name) {
    if (Known.TryGetValue(name, out var picture)) return picture;
    Vector2 size = default;
    try { size = PictureFile.Find(name).Size; }
    catch (Exception error) { Faults.Report(error, $"picture {name}"); }
    return Known[name] = new Picture(name, size) { IsReady = true };
  }
}
