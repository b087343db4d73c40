namespace Morvane.Game.Foundation.Motion;

public enum UpdateExecutionOrder { OnBeforeUpdate, OnUpdate, OnAfterUpdate }

/// <summary>The base of components that work in every frame, after all ordinary ones and in an order of their own.</summary>
public abstract class UpdateInEditorCore : Component {
  /// <summary>Which of the three hooks are called.</summary>
  protected virtual bool RegisterOnBeforeUpdate => false;
  protected virtual bool RegisterOnUpdate => true;
  protected virtual bool RegisterOnAfterUpdate => false;

  /// <summary>The group in which <see cref="OnUpdate"/> runs.</summary>
  protected internal virtual UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnUpdate;

  protected internal virtual void OnBeforeUpdate() { }
  protected internal virtual void OnUpdate() { }
  protected internal virtual void OnAfterUpdate() { }

  protected override void OnEnable() {
    Unregister();
    if (RegisterOnBeforeUpdate) FastUpdate.AddOnBeforeUpdate(OnBeforeUpdate);
    if (RegisterOnUpdate) AddOnUpdate();
    if (RegisterOnAfterUpdate) FastUpdate.AddOnAfterUpdate(OnAfterUpdate);
  }

  protected override void OnDisable() => Unregister();

  private void Unregister() {
    Action update = OnUpdate;
    FastUpdate.RemoveOnBeforeUpdate(OnBeforeUpdate);
    FastUpdate.RemoveOnAfterUpdate(OnAfterUpdate);
    FastUpdate.RemoveOnUpdate(update);
    FastUpdate.RemoveOnBeforeUpdate(update);
    FastUpdate.RemoveOnAfterUpdate(update);
  }

  private void AddOnUpdate() {
    if (OnUpdateExecutionOrder == UpdateExecutionOrder.OnUpdate) FastUpdate.AddOnUpdate(OnUpdate);
    else if (OnUpdateExecutionOrder == UpdateExecutionOrder.OnBeforeUpdate) FastUpdate.AddOnBeforeUpdate(OnUpdate);
    else FastUpdate.AddOnAfterUpdate(OnUpdate);
  }
}
