/*
 * Computes gradient noise without a stored table: each grid corner's slope comes from hashing its
 * coordinates, so the same point gives the same height.
 */
namespace Morvane.Game.Effects.Particles;

internal static class Noise {
  /// <summary>Smooth hills between about 0 and 1, one to a unit.</summary>
  public static float Perlin(Vector2 at) {
    int x = (int)MathF.Floor(at.X), y = (int)MathF.Floor(at.Y);
    float across = Smooth(at.X - x), up = Smooth(at.Y - y);
    return .5f
      + .5f * float.Lerp(float.Lerp(Slope(x, y), Slope(x + 1, y), across), float.Lerp(Slope(x, y + 1), Slope(x + 1, y + 1), across), up);

    float Slope(int cornerX, int cornerY) {
      uint mixed = (uint)cornerX * 0x9E3779B1u ^ (uint)cornerY * 0x85EBCA77u;
      mixed = (mixed ^ mixed >> 15) * 0xC2B2AE3Du;
      return ((mixed >> 31) == 0 ? at.X - cornerX : cornerX - at.X) + ((mixed >> 30 & 1) == 0 ? at.Y - cornerY : cornerY - at.Y);
    }
  }

  /// <summary>
  /// Its slope is 0 at t = 0 and 1, so neighbouring cells meet without a crease.
  /// </summary>
  private static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);
}
