namespace Morvane.Game.Effects.Moves;

internal static class Angles {
  /// <summary>The shorter way between two angles, in degrees; half a turn goes against the clock.</summary>
  public static float Between(float from, float to) => ((to - from) % 360 + 360) % 360 is var way && way > 180 ? way - 360 : way;

  public static float Lerp(float from, float to, float share) => from + Between(from, to) * Math.Clamp(share, 0, 1);

  public static float Towards(Vector3 from, Vector3 to) => MathHelper.AngleDirectionFromPosition(from.AsVector2(), to.AsVector2());
}
