namespace Morvane.Game.Foundation.Screens.Lists;

/// <summary>The data behind the rows of a list: what is put here, or else the components of its kind below this object.</summary>
public abstract class ScrolerObjectSetup<T> : Component where T : class {
  public T[] _SetupObjects = [];

  public virtual void SetupObjects() {
    if (_SetupObjects.Length == 0) _SetupObjects = [.. Object.AllInChildren<T>(inactive: true)];
  }

  public virtual T? GetObject(int index) {
    SetupObjects();
    return _SetupObjects.ElementAtOrDefault(index);
  }
}
