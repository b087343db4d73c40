namespace Morvane.Game.Foundation;

/// <summary>Switches and finds scene objects that may be gone.</summary>
public static class ComponentExtensions {
  public static void Activate(this SceneObject? item) {
    if (item != null) item.Active = true;
  }

  /// <summary>For an effect that plays when it appears: it begins anew even if it is shown already.</summary>
  public static void ShowAnew(this SceneObject effect) {
    effect.Active = false;
    effect.Active = true;
  }

  public static void EnableChildern(this SceneObject? sceneObject) => SwitchChildren(sceneObject, active: true);

  public static void DisableChildern(this SceneObject? sceneObject) => SwitchChildren(sceneObject, active: false);

  public static int CompareSceneObjects(SceneObject sceneObject1, SceneObject sceneObject2) =>
    string.Compare(sceneObject1.Name, sceneObject2.Name, StringComparison.CurrentCulture);

  /// <summary>All active objects of the scene that have such a component, by their names.</summary>
  public static SceneObject[] FindSceneObjectsWithComponent<T>() where T : Component =>
    [.. World.FindAll<T>().Select(component => component.Object).Order(Comparer<SceneObject>.Create(CompareSceneObjects))];

  private static void SwitchChildren(SceneObject? parent, bool active) {
    if (parent == null) return;
    foreach (SceneObject child in parent.Children.ToArray()) child.Active = active;
  }
}
