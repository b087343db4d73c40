namespace Morvane.Game.Effects.Materials.Older;

/// <summary>The highlight's settings in the components that work on a <see cref="DynamicMaterialOld"/>. Without one they do nothing.</summary>
public abstract class OlderShine : Component {
  /// <summary>A distortion of this much is before the graphic, and as much below 0 is after it.</summary>
  private const float HalfTheWay = 1.5f;

  public DynamicMaterialOld? m_DynamicMaterial;
  public float _LightSize = .25f, _Intensity = 1, _OnlyLight, _LightBump = .18f, _Distortion;

  /// <summary>1 comes from the left, 2 from the top, 3 from the middle; any other slants.</summary>
  public int _ShinyType;
  public Color _ColorShiny = Color.White;
  public Picture? _OverrideShinyType;

  public abstract void Refresh();

  protected override void OnEnable() {
    if (m_DynamicMaterial == null) m_DynamicMaterial = Get<DynamicMaterialOld>();
    Refresh();
  }

  protected override void OnDisable() {
    if (m_DynamicMaterial == null) return;
    m_DynamicMaterial.SetShiny(false);
    if (!m_DynamicMaterial.IsActiveAndEnabled) return;
    m_DynamicMaterial.SetBrightnessMultiply(m_DynamicMaterial._BrightnessM, setVariable: false);
    m_DynamicMaterial.SetBrightness(m_DynamicMaterial._Brightness, setVariable: false);
  }

  protected void SetSettings(Shine shine) {
    shine.SetSettings(_LightSize, _Intensity, _OnlyLight, _LightBump);
    shine.Color = _ColorShiny;
    shine.Ramp = _OverrideShinyType ?? ShinyShared.GetTexture((ShinyAnimator.ShinyType)(_ShinyType is >= 1 and <= 3 ? _ShinyType : 0));
  }

  protected static void Distortion(Shine shine, float distortion) => shine.Place = (distortion + HalfTheWay) / (2 * HalfTheWay);
}

/// <summary>A highlight that stands still.</summary>
public sealed class DynamicMaterialShinyExtensionOld : OlderShine {
  public bool _ShinyEnabled;

  public override void Refresh() {
    if (m_DynamicMaterial == null) return;
    m_DynamicMaterial.SetShiny(_ShinyEnabled);
    SetSettings(m_DynamicMaterial.Shine);
    Distortion(m_DynamicMaterial.Shine, _Distortion);
  }

  protected override void OnFrame() => Refresh();
}
