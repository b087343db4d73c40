namespace Morvane.Game.Effects.Surfaces;

/// <summary>A fire whose settings can be shared, as the symbols of a machine do.</summary>
public sealed class FireSpriteSheet2Old : Fire, IAnimToolCylinder {
  public Settings Config = new();

  protected override Flames Values =>
    new(Config.SharedMaterial, Config.ActiveChange, Config.__MainTex2, Config.Fading, Config.FireSpeed, Config.FireIntensity, Config._Value3,
      Config._Value4);

  public bool SetConfig(ScriptableData dataSo) {
    if (dataSo is not FireSpriteSheetSoOld asset) return false;
    Config = asset.Settings;
    return true;
  }

  public void Enable(bool enable) => Enabled = enable;

  public void RemoveSharedMaterial() {
    (Config.SharedMaterial, Config.ActiveChange) = (null, true);
    CallUpdate();
  }

  protected override void OnEnable() {
    Config.ActiveChange |= Config.SharedMaterial is null;
    base.OnEnable();
  }

  /// <summary>As those of <see cref="FireSpriteSheet"/>; the fading is the flames' opacity.</summary>
  public sealed class Settings {
    public Shading? SharedMaterial;
    public float FireSpeed = 64, FireIntensity = 1, Fading = 1, _Value3 = 1, _Value4;
    public bool ActiveChange = true;
    public Picture? __MainTex2;
  }
}

public sealed class FireSpriteSheetSoOld : ScriptableData {
  public FireSpriteSheet2Old.Settings Settings = new();
}
