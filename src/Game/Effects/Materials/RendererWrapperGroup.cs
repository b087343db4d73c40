namespace Morvane.Game.Effects.Materials;

/// <summary>All graphics that were shown on and below an object when it was bound. Texts take colours, but keep their material.</summary>
public sealed class RendererWrapperGroup : IRendererWrapper {
  private readonly record struct RendererPair(Graphic Graphic, Color DefaultColor);

  private readonly List<RendererPair> _pairs = [];
  private IReadOnlyList<SceneObject?> _ignored = [];
  private SceneObject? _sceneObject;

  public void SetSceneObject(SceneObject sceneObject) {
    _sceneObject = sceneObject;
    Inicialize();
  }

  /// <summary>The graphics of these very objects are left out from the next binding on; those below them are not.</summary>
  public void SetIgnoreListSceneObjects(IReadOnlyList<SceneObject?> sceneObjects) => _ignored = sceneObjects;

  /// <summary>Collects the graphics anew. The object's own comes first, and speaks for the group.</summary>
  /// <returns>False: a group is bound to no single graphic.</returns>
  public bool Inicialize() {
    _pairs.Clear();
    if (_sceneObject == null) return false;
    var found = new List<Graphic>();
    Collect(_sceneObject, found);
    foreach (var graphic in found.OrderBy(graphic => graphic.Object != _sceneObject).ThenBy(graphic => graphic.GetType() != typeof(Label))) {
      if (_ignored.Contains(graphic.Object)) Material.Default.PutOn(graphic);
      else _pairs.Add(new(graphic, graphic.Color));
    }
    return false;
  }

  public bool IsRendererSupport() => _pairs.Count > 0;

  public Color GetColor() => _pairs.Count > 0 ? _pairs[0].Graphic.Color : Color.White;

  public Material? GetMaterial() => _pairs.Count > 0 ? Material.Of(_pairs[0].Graphic) : null;

  public void SetColor(Color color) {
    foreach (var pair in _pairs) pair.Graphic.Color = color;
  }

  public void SetAlpha(float alpha) {
    foreach (var pair in _pairs) pair.Graphic.Alpha = alpha;
  }

  public void SetMaterial(Material material) {
    foreach (var pair in _pairs)
      if (!IsText(pair.Graphic)) material.PutOn(pair.Graphic);
  }

  public void SetShading(Shading shading, bool on) {
    foreach (var pair in _pairs)
      if (!IsText(pair.Graphic)) pair.Graphic.Shade(shading, on);
  }

  /// <summary>Also gives each graphic back the colour that it had when it was collected.</summary>
  public void SetMaterialDefault() {
    foreach (var (graphic, color) in _pairs) {
      Material.Default.PutOn(graphic);
      graphic.Color = color;
    }
  }

  private static bool IsText(Graphic graphic) => graphic.GetType() == typeof(Label);

  // By the objects' own switches: a group is bound while it is being created or enabled, before those below it are active.
  private static void Collect(SceneObject thing, List<Graphic> found) {
    found.AddRange(thing.AllInChildren<Graphic>(inactive: true).TakeWhile(graphic => graphic.Object == thing));
    foreach (var child in thing.Children)
      if (child.Active && !child.IsTemplate) Collect(child, found);
  }
}
