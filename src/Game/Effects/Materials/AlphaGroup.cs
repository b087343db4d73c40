using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects.Materials;

/// <summary>Gives all graphics below its object one alpha, from the next frame on.</summary>
public sealed class AlphaGroup : UpdateInEditorCore {
  public float Alpha = 1;

  private readonly RendererWrapperGroup _group = new();
  private float? _shown;

  public void SetAlpha(float alpha) => Alpha = alpha;

  protected override void OnCreate() => _group.SetSceneObject(Object);

  protected internal override void OnUpdate() {
    if (_shown != Alpha) _group.SetAlpha((_shown = Alpha).Value);
  }
}
