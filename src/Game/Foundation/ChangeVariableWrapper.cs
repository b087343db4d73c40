namespace Morvane.Game.Foundation;

/// <summary>A value that knows whether it has changed, so that what follows from it is made only then.</summary>
public sealed class ChangeVariableWrapper<T>(T initialValue = default!) {
  public T Value {
    get;
    set {
      if (EqualityComparer<T>.Default.Equals(field, value)) return;
      field = value;
      IsChanged = true;
    }
  } = initialValue;

  public bool IsChanged { get; private set; }

  public void ResetChangedFlag() => IsChanged = false;
}
