namespace Morvane.Game.Effects.Materials;

/// <summary>Gives a picture another colour for as long as it is enabled.</summary>
public sealed class ChangeColor : Component, IAnimToolCylinder {
  public Settings Config = new();
  public Color DefaultColor = Color.White;

  private Image? _image;

  public bool SetConfig(ScriptableData dataSo) {
    if (dataSo is not ChangeColorSo asset) return false;
    Config = asset.Settings;
    return true;
  }

  public void Enable(bool enable) => Enabled = enable;

  protected override void OnCreate() => _image = Get<Image>();

  protected override void OnFrame() => Paint(Config.DesiredColor);

  protected override void OnDisable() => Paint(DefaultColor);

  private void Paint(Color color) {
    if (_image != null) _image.Color = color;
  }

  public sealed class Settings {
    public Color DesiredColor = Color.White;
  }
}

public sealed class ChangeColorSo : ScriptableData {
  public ChangeColor.Settings Settings = new();
}
