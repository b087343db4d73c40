using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Motion;

public enum UpdateExecutionOrder { OnBeforeUpdate, OnUpdate, OnAfterUpdate }

/// <summary>The base of components that work in every frame, after all ordinary ones and in an order of their own.</summary>
public abstract class UpdateInEditorCore : Component {
  protected internal virtual UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnUpdate;

  protected internal virtual void OnUpdate() { }

  protected override void OnEnable() => FastUpdate.Add(this);

  protected override void OnDisable() => FastUpdate.Remove(this);
}
