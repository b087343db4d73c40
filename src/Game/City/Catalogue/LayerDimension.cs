namespace Morvane.Game.City.Catalogue;

/// <summary>The depths that one kind of building takes within a street. A smaller depth is nearer.</summary>
public sealed class LayerDimension(LayerDimension.LayerID layerDimenstionId, int index) {
  public enum LayerID { DECORATION = 0, BUILDING = 1 }

  public const float LAYER_ORDERING_STEP = .001f;

  public readonly LayerID _LayerDimenstionId = layerDimenstionId;
  public readonly float _MinimumZ = 2 * index + .25f, _MaximumZ = 2 * index + .75f;
}
