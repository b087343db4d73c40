using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Screens.Lists;

/// <summary>A row that learns which place of the list it now shows.</summary>
public abstract class InfinityBaseItem : Component {
  public int Index { get; private set; } = -1;

  public virtual void Reload(InfinityScrollView infinity, int index) => Index = index;
}
