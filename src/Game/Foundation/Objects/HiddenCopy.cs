namespace Morvane.Game.Foundation.Objects;

internal static class HiddenCopy {
  /// <summary>Copies a template without enabling anything of the copy, not even for a moment.</summary>
  public static T CopyHidden<T>(this T template, SceneObject parent) where T : Component {
    var nursery = new SceneObject("Nursery", parent) { Active = false };
    T copy = Layouts.Copy(template, nursery);
    copy.Object.Active = false;
    copy.Object.SetParent(parent, keepPlace: false);
    nursery.Destroy();
    return copy;
  }
}
