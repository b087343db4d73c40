namespace Morvane.Game.Effects.Materials;

/// <summary>Gives a picture another colour for as long as it is enabled.</summary>
public sealed class ChangeColor : Component, IAnimToolCylinder {
  private const double FadeSeconds = .12;

  public Settings Config = new();
  public Color DefaultColor = Color.White;

  private Image? _image;

  public bool SetConfig(ScriptableData dataSo) {
    if (dataSo is not ChangeColorSo asset) return false;
    Config = asset.Settings;
    if (IsActiveAndEnabled) FadeTo(Config.DesiredColor);
    return true;
  }

  public void Enable(bool enable) => Enabled = enable;

  protected override void OnCreate() => _image = Get<Image>();

  protected override void OnEnable() => FadeTo(Config.DesiredColor);

  protected override void OnDisable() {
    FadeTo(DefaultColor);
    if (!Object.ActiveInTree) Tweens.Kill(this, complete: true);
  }

  private void FadeTo(Color to) {
    if (_image == null) return;
    Tweens.Kill(this);
    var (image, from) = (_image, _image.Color);
    if (from == to) return;
    Tweens.Value(0, 1, FadeSeconds, t => image.Color = Color.Lerp(from, to, t), this);
  }

  public sealed class Settings {
    public Color DesiredColor = Color.White;
  }
}

public sealed class ChangeColorSo : ScriptableData {
  public ChangeColor.Settings Settings = new();
}
