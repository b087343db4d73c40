/*
 * Puts one shared grade and tint on the graphics collected from its object, and gives them their
 * own colours back on disabling. Refresh collects them once for images and again for texts, and
 * Grade records in _graded what each had and what it was given. OwnColor compares that record with
 * the present colour, so that repeated refreshes do not multiply the tint again and a colour set
 * from elsewhere becomes the new own one. Setters only store until the first Refresh and apply at
 * once after it.
 */
namespace Morvane.Game.Effects.Materials.Older;

/// <summary>Grades all graphics on and below its object, hidden ones and texts too. Each keeps its own tint under the group's.</summary>
public sealed class DynamicMaterialMultiOld : Component {
  public DynamicShaderCoreOld.BLEND_MODE _BlendMode = DynamicShaderCoreOld.BLEND_MODE.NORMAL;
  public Color _Color = Color.White;
  public float _Grey, _Brightness, _Contrast = 1;

  /// <summary>The graphics of these very objects stay as they are.</summary>
  public List<SceneObject> _IngonreList = [];
  public bool _RefreshPropertyInUpdate;

  /// <summary>A graphic's own tint, and what the group last made of it: any other colour is a new tint of its own.</summary>
  private readonly record struct ColorMaterialPair(Color Own, Color Shown);

  private readonly Dictionary<Graphic, ColorMaterialPair> _graded = new(ReferenceEqualityComparer.Instance);
  private readonly List<Graphic> _graphics = [];
  private bool _ignoresIgnoreList, _wasRefreshed;

  public Color Color {
    get => _Color;
    set => SetColor(value);
  }

  public Color color {
    get => _Color;
    set => SetColor(value);
  }

  public void SetBlendMode(DynamicShaderCoreOld.BLEND_MODE type) => Set(ref _BlendMode, type);

  public void SetGrey(float grey) => Set(ref _Grey, grey);

  public void SetColor(Color color) => Set(ref _Color, color);

  public void SetAlpha(float alpha) => SetColor(_Color.WithAlpha(alpha));

  public void SetBrightness(float brightnesss) => Set(ref _Brightness, brightnesss);

  public void SetContrast(float contrast) => Set(ref _Contrast, contrast);

  public void SetIgnoreIngnoreList(bool ignoreIgnoreList) {
    if (_ignoresIgnoreList == ignoreIgnoreList) return;
    _ignoresIgnoreList = ignoreIgnoreList;
    Refresh();
  }

  public void Refresh() {
    _wasRefreshed = true;
    RefreshChilds();
  }

  public void RefreshChilds() {
    RefreshImages();
    RefreshText();
  }

  public void RefreshImages() {
    var material = DynamicShaderCoreOld.GetMaterial(_BlendMode, _Grey, hue: 0, _Brightness, brightnessM: 0, _Contrast);
    foreach (var graphic in Graphics()) {
      if (IsText(graphic)) continue;
      var own = OwnColor(graphic);
      // The object's own graphic takes the group's tint as it is, and so does one whose own colour
      // equals it. Others are multiplied: (1, .5, .5) under a group's (.5, 1, 1) shows (.5, .5,
      // .5).
      Grade(graphic, material, graphic.Object == Object || own == _Color ? _Color : own * _Color);
    }
  }

  /// <summary>Texts take only the grey and the tint, which the brightness lifts.</summary>
  public void RefreshText() {
    // Brightness is added to each channel but alpha: a tint of .5 with brightness .25 gives .75.
    var tint = new Color(_Color.R + _Brightness, _Color.G + _Brightness, _Color.B + _Brightness, _Color.A);
    foreach (var graphic in Graphics())
      if (IsText(graphic)) Grade(graphic, new() { Saturation = 1 - _Grey }, OwnColor(graphic) * tint);
  }

  public void SetDefault() {
    foreach (var graphic in Graphics()) Restore(graphic);
  }

  protected override void OnEnable() => Refresh();

  protected override void OnFrame() {
    if (_RefreshPropertyInUpdate) Refresh();
  }

  protected override void OnDisable() => SetDefault();

  /// <summary>
  /// One list is reused, so a loop over it must end before this is called again.
  /// </summary>
  private List<Graphic> Graphics() {
    _graphics.Clear();
    Object.Collect(_graphics, inactive: true);
    return _graphics;
  }

  /// <summary>
  /// An exact match: a class derived from Label is graded as an image.
  /// </summary>
  private static bool IsText(Graphic graphic) => graphic.GetType() == typeof(Label);

  private void Grade(Graphic graphic, Material material, Color color) {
    if (!_ignoresIgnoreList && _IngonreList.Contains(graphic.Object)) {
      // This also frees a graphic that was graded before its object came on the list.
      Restore(graphic);
      return;
    }
    material.PutOn(graphic);
    // Must come before the colour is written, since OwnColor compares the graphic's present colour
    // with the previous Shown.
    _graded[graphic] = new(OwnColor(graphic), color);
    graphic.Color = color;
  }

  private Color OwnColor(Graphic graphic) =>
    _graded.TryGetValue(graphic, out var pair) && pair.Shown == graphic.Color ? pair.Own : graphic.Color;

  private void Restore(Graphic graphic) {
    // The colour goes first, as OwnColor needs the entry that Remove takes away. The material is
    // reset only if there was an entry, so a graphic that the group has not graded keeps its
    // grade.
    graphic.Color = OwnColor(graphic);
    if (_graded.Remove(graphic)) Material.Default.PutOn(graphic);
  }

  private void Set<T>(ref T setting, T value) {
    setting = value;
    if (_wasRefreshed) Refresh();
  }
}
