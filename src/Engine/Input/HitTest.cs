using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Engine.Input;

/// <summary>Finds what a press reaches: the topmost thing that takes presses at a point.</summary>
public static class HitTest {
  private static readonly List<SceneObject> Drawn = [];

  public static Pressable? Find(Vector2 world) {
    ListDrawn();
    return TopAt(world);
  }

  /// <summary>Whether a press at its middle would reach it, or another component of its object.</summary>
  public static bool Reaches(Pressable thing) => ReferenceEquals(Find(thing.TouchMiddle)?.Object, thing.Object);

  /// <summary>What a key presses. Where several things answer to it, none is meant.</summary>
  internal static Pressable? FindFor(string key) {
    ListDrawn();
    var answering = Drawn.SelectMany(thing => thing.ComponentList).OfType<Pressable>()
      .Where(thing => thing.IsOn && thing.AnswersTo(key) && ReferenceEquals(TopAt(thing.TouchMiddle), thing));
    return answering.ToArray() is [var only] ? only : null;
  }

  private static void ListDrawn() {
    Drawn.Clear();
    World.ListInDrawOrder(Drawn);
  }

  private static Pressable? TopAt(Vector2 world) {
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
