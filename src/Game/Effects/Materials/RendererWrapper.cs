namespace Morvane.Game.Effects.Materials;

/// <summary>What an effect paints: the graphic of an object, or all graphics below it. Without any, nothing happens.</summary>
public interface IRendererWrapper {
  void SetSceneObject(SceneObject sceneObject);
  bool Inicialize();
  bool IsRendererSupport();
  Color GetColor();
  void SetColor(Color color);
  void SetAlpha(float alpha);
  Material? GetMaterial();
  void SetMaterial(Material material);
  void SetMaterialDefault();
  void SetShading(Shading shading, bool on);

  // A group has no picture and no switch of its own.
  Picture? GetSprite() => null;
  void SetSprite(Picture? sprite) { }
  void SetActive(bool active) { }
}

/// <summary>The graphic of one object; a picture is taken before any other kind.</summary>
public sealed class RendererWrapper : IRendererWrapper {
  private SceneObject? _sceneObject;
  private Graphic? _found;

  public void SetSceneObject(SceneObject sceneObject) {
    (_sceneObject, _found) = (sceneObject, null);
    Inicialize();
  }

  /// <summary>Looks for the graphic unless it is known, and tells whether there is one.</summary>
  public bool Inicialize() {
    if (_found == null && _sceneObject != null) _found = _sceneObject.Get<Image>() is { } image ? image : _sceneObject.Get<Graphic>();
    return IsRendererSupport();
  }

  public bool IsRendererSupport() => _found != null;

  public bool IsEmpty() => _found == null;

  public bool IsImage() => _found as Image != null;

  public void SetActive(bool active) {
    if (_found != null) _found.Enabled = active;
  }

  public Color GetColor() => _found == null ? Color.White : _found.Color;

  public void SetColor(Color color) {
    if (_found != null) _found.Color = color;
  }

  public float GetAlpha() => _found == null ? 0 : _found.Alpha;

  public void SetAlpha(float alpha) => SetColor(GetColor().WithAlpha(alpha));

  public Picture? GetSprite() => IsImage() ? ((Image)_found!).Picture : null;

  public void SetSprite(Picture? sprite) {
    if (IsImage()) ((Image)_found!).Picture = sprite;
  }

  public Material? GetMaterial() => _found == null ? null : Material.Of(_found);

  public void SetMaterial(Material material) {
    if (_found != null) material.PutOn(_found);
  }

  public void SetMaterialDefault() => SetMaterial(Material.Default);

  public void SetShading(Shading shading, bool on) {
    if (_found != null) _found.Shade(shading, on);
  }
}
