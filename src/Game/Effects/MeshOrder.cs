namespace Morvane.Game.Effects;

/// <summary>Keeps its object's drawing order at a value, whatever else sets it.</summary>
public sealed class MeshOrder : Component {
  public int SortLayer;

  protected override void OnFrame() => Object.Order = SortLayer;
}
