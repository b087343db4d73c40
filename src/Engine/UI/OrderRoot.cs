using Morvane.Engine.Scene;

namespace Morvane.Engine.UI;

/// <summary>What has an order below this object is lifted within it only.</summary>
public sealed class OrderRoot : Component {
  protected internal override void OnCreate() => Object.IsOrderRoot = true;
}
