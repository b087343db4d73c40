namespace Morvane.Game.Effects.Particles;

/// <summary>Holds its object at a place in the order of drawing. Each layer lies above all orders of the one before.</summary>
public sealed class RendererSortingLayer : Component {
  private const int OrdersInALayer = 10_000;

  public int SortLayer, SortingLayerID, _OrterLayerParticle;

  /// <summary>Gives all particles below the object their order.</summary>
  public void SetOrderLayer() {
    foreach (var particles in Object.AllInChildren<ParticleEmitter>(inactive: true)) particles.Object.Order = _OrterLayerParticle;
  }

  protected override void OnFrame() => Object.Order = SortingLayerID * OrdersInALayer + SortLayer;
}
