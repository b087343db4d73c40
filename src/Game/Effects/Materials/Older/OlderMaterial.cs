namespace Morvane.Game.Effects.Materials.Older;

/// <summary>What the older grading components for one graphic share. Their setters work whether they are enabled or not.</summary>
public abstract class OlderMaterial : Component {
  private readonly RendererWrapper _wrapper = new();
  private Shine? _shine;
  private float _shownBrightness, _shownBrightnessM, _clip = 1;
  private bool _isShiny, _isCut;

  /// <summary>The highlight that <see cref="ShowShine"/> shows.</summary>
  public Shine Shine => _shine ??= new();

  protected abstract bool RefreshesAlways { get; }

  public void Init() {
    if (_wrapper.IsEmpty()) _wrapper.SetSceneObject(Object);
  }

  /// <summary>Shows all settings as they are stored.</summary>
  public abstract void Refresh();

  public Material GetMaterial() => MaterialWith(_shownBrightness, _shownBrightnessM);

  protected abstract Material MaterialWith(float brightness, float brightnessM);

  protected override void OnEnable() {
    ShowShine(_isShiny);
    ShowClip(_clip);
    Refresh();
  }

  protected override void OnFrame() {
    if (RefreshesAlways) Refresh();
  }

  protected override void OnDisable() {
    if (_isShiny) _wrapper.SetShading(Shine, on: false);
    Cut(1);
    _wrapper.SetMaterialDefault();
  }

  protected override void OnDestroy() => Tweens.Kill(this);

  protected void Show<T>(ref T setting, T value) {
    setting = value;
    Init();
    _wrapper.SetMaterial(GetMaterial());
  }

  protected void ShowBrightness(float brightness) => Show(ref _shownBrightness, brightness);

  protected void ShowBrightnessMultiply(float brightnessM) => Show(ref _shownBrightnessM, brightnessM);

  protected void ShowColor(ref Color setting, Color color) {
    Show(ref setting, color);
    _wrapper.SetColor(color);
  }

  protected void ShowShine(bool shiny) {
    Init();
    if (shiny || _isShiny) _wrapper.SetShading(Shine, _isShiny = shiny);
  }

  /// <summary>Shows so much of the picture, from its left edge.</summary>
  protected void ShowClip(float clip) => Cut(_clip = clip);

  private void Cut(float clip) {
    if ((_isCut || clip != 1) && Get<Image>() is { } image) (image.FillWay, image.FillAmount, _isCut) = (FillWay.FromLeft, clip, clip != 1);
  }
}
