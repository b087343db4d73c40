namespace Morvane.Game.Effects.Surfaces;

/// <summary>A fire with settings of its own.</summary>
public class FireSpriteSheet : Fire {
  /// <summary>Another fire's material, in place of the own.</summary>
  public Shading? ForceMaterial;

  /// <summary>Changed values are taken over in every frame.</summary>
  public bool ActiveChange = true;
  public float _Alpha = 1;

  /// <summary>The noise of which the flames are made, if not the usual.</summary>
  public Picture? __MainTex2;

  /// <summary>The flames' speed; their height; how many stand side by side; how much of the graphic gives way to them (1: only flames).</summary>
  public float _Value1 = 64, _Value2 = 1, _Value3 = 1, _Value4;

  protected override Flames Values => new(ForceMaterial, ActiveChange, __MainTex2, _Alpha, _Value1, _Value2, _Value3, _Value4);

  protected override void OnEnable() {
    ActiveChange |= ForceMaterial is null;
    base.OnEnable();
  }
}

public sealed class FireSpriteSheetOld : FireSpriteSheet;
