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

  public void Enable(bool enable) {
    Enabled = enable;
    if (!enable && !Object.ActiveInTree) Take(DefaultColor);
  }

  protected override void OnCreate() => _image = Get<Image>();

  protected override void OnEnable() => FadeTo(Config.DesiredColor);

  // One that is only hidden, by a popup, keeps its colour: it would be seen to take it again.
  protected override void OnDisable() {
    if (Object.ActiveInTree) FadeTo(DefaultColor);
    else Take(Enabled ? Config.DesiredColor : DefaultColor);
  }

  private void Take(Color color) {
    Tweens.Kill(this);
    if (_image != null) _image.Color = color;
  }

  private void FadeTo(Color to) {
    if (_image == null) return;
    Tweens.Kill(this);
    var (image, from) = (_image, _image.Color);
    if (from == to) return;
    // A hurried one would flash.
    Tweens.Value(0, 1, FadeSeconds * Clock.Scale, t => image.Color = Color.Lerp(from, to, t), this);
  }

  public sealed class Settings {
    public Color DesiredColor = Color.White;
  }
}

public sealed class ChangeColorSo : ScriptableData {
  public ChangeColor.Settings Settings = new();
}
