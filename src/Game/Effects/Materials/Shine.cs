namespace Morvane.Game.Effects.Materials;

/// <summary>A band of light on its way across a graphic.</summary>
public sealed class Shine : Shading {
  public Shine() : base("shine") {
    IsOrnament = true;
    SetSettings(new());
    Ramp = ShinyShared.GetTexture(ShinyAnimator.ShinyType.CLASSIC);
  }

  /// <summary>Says when the light passes each place: white first, black last.</summary>
  public Picture? Ramp {
    get => First;
    set => First = value;
  }

  /// <summary>1 before the graphic, 0 after it.</summary>
  public float Place {
    get => A.X;
    set => A.X = value;
  }

  public void SetSettings(ShinySettings settings) =>
    SetSettings(settings.LightSize, settings.Intensity, settings.LightOnly, settings.LightBump);

  public void SetSettings(float lightSize, float intensity, float onlyLight, float lightBump) =>
    (A.Y, A.Z, A.W, B.X) = (lightSize, intensity, lightBump, onlyLight);
}

public sealed class ShinySettings {
  public float LightSize = .25f, Intensity = 1;

  /// <summary>1 shows the light without the graphic.</summary>
  public float LightOnly;

  /// <summary>How much the graphic's own light and dark bend the band.</summary>
  public float LightBump = .18f;
}

/// <summary>The four usual ways of a shine.</summary>
public static class ShinyShared {
  private static readonly string[] Ramps = [
    "fx/patterns/ShinyClassic", "fx/patterns/ShinyLeft", "fx/patterns/ShinyTop", "fx/patterns/ShinyCenter",
  ];

  public static Picture GetTexture(ShinyAnimator.ShinyType type) => Pictures.Get(Ramps[Math.Min((uint)type, Ramps.Length - 1)]);

  public static bool IsInDatabase(Picture? shinyTexture) => shinyTexture is not null && Ramps.Contains(shinyTexture.Name);
}
