using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Effects.Materials.Older;

public static class TextureHelperOld {
  /// <summary>Counts and logs all objects below one, to see what a group has to walk.</summary>
  public static int CountChildren(SceneObject a) => a.Children.Sum(child => {
    Log.Info($"Child: {child.Name}");
    return 1 + CountChildren(child);
  });
}
