namespace Morvane.Engine.Graphics;

/// <summary>
/// How the colours of one graphic are changed on their way to the screen. Travels with each vertex, so graded graphics share a draw call.
/// </summary>
public struct Grade() {
  /// <summary>Multiplied; its alpha fades the graphic.</summary>
  public Color Tint = Color.White;

  /// <summary>Multiplies the brightness, after the tint.</summary>
  public float Brightness = 1;

  /// <summary>Added to red, green and blue, -1 to 1.</summary>
  public float Light;

  /// <summary>1 leaves the colours, 0 makes them grey, up to 4.</summary>
  public float Saturation = 1;

  /// <summary>Radians around the colour circle.</summary>
  public float Hue;

  /// <summary>1 leaves the colours, 0 makes them all middle grey, up to 16.</summary>
  public float Contrast = 1;

  /// <summary>0 paints over what is there, 1 adds light to it.</summary>
  public float Additive;

  public static readonly Grade None = new();
}
