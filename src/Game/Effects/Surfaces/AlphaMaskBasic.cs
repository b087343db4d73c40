namespace Morvane.Game.Effects.Surfaces;

/// <summary>
/// Shows the graphic through a mask that scrolls without end: shafts of light, drifting mist. Offsets are in widths and heights of the
/// mask.
/// </summary>
public class AlphaMaskBasic() : SurfaceEffect("mask") {
  public Picture? _Mask;
  public float _OffsetXSpeed, _OffsetYSpeed, _OffsetX, _OffsetY;
  public bool _BlendModeAdd;

  public override void Refresh() {
    Shading.First = _Mask;
    AddLight(_BlendModeAdd);
  }

  protected internal override void OnUpdate() {
    _OffsetX += (float)Clock.Delta * _OffsetXSpeed;
    _OffsetY += (float)Clock.Delta * _OffsetYSpeed;
    Shading.A = new(_OffsetX % 1, _OffsetY % 1, 0, 0);
  }
}

public sealed class AlphaMaskBasicOld : AlphaMaskBasic;
