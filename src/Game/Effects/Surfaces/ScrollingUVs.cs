namespace Morvane.Game.Effects.Surfaces;

/// <summary>Scrolls the object's picture without end, by so many pictures a second.</summary>
public sealed class ScrollingUVs : Component {
  public Vector2 uvAnimationRate = new(1, 0), uvOffset;

  protected override void OnFrame() {
    uvOffset += uvAnimationRate * (float)Clock.Delta;
    if (Get<Image>() is { } image) image.Tiling = image.Tiling with { X = uvOffset.X, Y = uvOffset.Y };
  }
}

/// <summary>Rushes the object's picture sideways, which shows up a seam at once.</summary>
public sealed class ShaderTest : Component {
  public float speed = 10.1f, posX;

  protected override void OnFrame() {
    posX += (float)Clock.Delta * speed;
    if (Get<Image>() is { } image) image.Tiling = image.Tiling with { X = posX, Y = 0 };
  }
}
