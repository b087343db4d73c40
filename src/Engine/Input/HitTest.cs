using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Engine.Input;

/// <summary>Finds what a press reaches: the topmost thing that takes presses at a point.</summary>
public static class HitTest {
  private static readonly List<SceneObject> Drawn = [];

  public static Pressable? Find(Vector2 world) {
    Drawn.Clear();
    World.ListInDrawOrder(Drawn);
    for (int i = Drawn.Count - 1; i >= 0; i--) {
      var components = Drawn[i].ComponentList;
      for (int c = components.Count - 1; c >= 0; c--)
        if (components[c] is Pressable { IsOn: true } found && found.Contains(world) && IsInClips(Drawn[i], world)) return found;
    }
    return null;
  }

  private static bool IsInClips(SceneObject thing, Vector2 world) {
    for (var at = thing; at is not null; at = at.Holder)
      if (at.Get<ClipArea>() is { IsOn: true } && !at.Area.Contains(at.ToLocal(world))) return false;
    return true;
  }
}
