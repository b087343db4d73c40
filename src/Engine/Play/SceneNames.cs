using System.Text.RegularExpressions;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Play;

/// <summary>Finds objects as a player would point at them: by the end of their path, among what can be seen.</summary>
public static partial class SceneNames {
  /// <summary>All visible objects that a name such as "Jars[2]/Label" fits.</summary>
  public static List<SceneObject> FindVisible(string name) {
    var found = new List<SceneObject>();
    string[] path = name.Split('/');
    Search(World.Root, 1);
    return found;

    void Search(SceneObject thing, float opacity) {
      opacity *= thing.Opacity;
      if (!thing.ActiveInTree || opacity < .02f) return;
      if (Fits(thing, path)) found.Add(thing);
      foreach (var child in thing.Children) Search(child, opacity);
    }
  }

  /// <summary>Whether a press at the middle of an object reaches it, or what it is a part of.</summary>
  public static bool IsReachable(SceneObject thing) {
    var middle = Middle(thing);
    var half = World.ScreenSize / 2;
    if (Math.Abs(middle.X) > half.X || Math.Abs(middle.Y) > half.Y) return false;
    var hit = HitTest.Find(middle);
    if (hit is null) return thing.GetInChildren<Pressable>() is null;
    return IsAbove(hit.Object, thing) || IsAbove(thing, hit.Object);
  }

  public static System.Numerics.Vector2 Middle(SceneObject thing) =>
    thing.GetInChildren<Pressable>() is { } pressable ? pressable.TouchMiddle : thing.ToWorldPoint(thing.Area.Middle);

  private static bool Fits(SceneObject thing, string[] path) {
    if (!IsNamed(thing, path[^1])) return false;
    var at = thing;
    for (int i = path.Length - 2; i >= 0; i--) {
      do at = at.Parent; while (at is not null && !IsNamed(at, path[i]));
      if (at is null) return false;
    }
    return true;
  }

  private static bool IsNamed(SceneObject thing, string name) {
    var match = Indexed().Match(name);
    if (!match.Success) return thing.Name == name;
    if (thing.Name != match.Groups[1].Value || thing.Parent is not { } parent) return false;
    return ReferenceEquals(parent.Children.Where(child => child.Name == thing.Name && !child.IsTemplate)
      .ElementAtOrDefault(int.Parse(match.Groups[2].Value)), thing);
  }

  private static bool IsAbove(SceneObject above, SceneObject thing) {
    for (var at = thing; at is not null; at = at.Parent)
      if (ReferenceEquals(at, above)) return true;
    return false;
  }

  [GeneratedRegex(@"^(.+)\[(\d+)\]$")]
  private static partial Regex Indexed();
}
