/*
 * Packs a grade into two 64-bit values of four 16-bit numbers each and a mode from 0 to 255; `Mix`
 * unpacks two such values, blends them and packs the result.
 */
using System.Runtime.Intrinsics;

namespace Morvane.Engine.Graphics;

/// <summary>A grade as the vertices carry it.</summary>
internal readonly struct VertexColors {
  /// <summary>
  /// What `Pack` gives for saturation 1, contrast 1, hue 0 and light 0, from the lowest 16 bits up:
  /// 8192, 4096, 0, 32768.
  /// </summary>
  private const ulong Neutral = 0x8000_0000_1000_2000;
  private const float One = 8192, PlainContrast = 4096;

  public readonly ulong Tint, Grade;
  public readonly uint Mode;

  public VertexColors(in Grade grade) {
    var tint = Vector128.Create(grade.Tint.R * grade.Brightness, grade.Tint.G * grade.Brightness, grade.Tint.B * grade.Brightness,
      Math.Min(grade.Tint.A, 1));
    Tint = Pack(tint * One);
    Grade = grade is { Light: 0, Saturation: 1, Hue: 0, Contrast: 1 }
      ? Neutral
      : Pack(Vector128.Create(
        grade.Saturation * One, grade.Contrast * PlainContrast, Turns(grade.Hue) * 65536, grade.Light * 32767 + 32768));
    Mode = (uint)(Math.Clamp(grade.Additive, 0, 1) * 255 + .5f);
  }

  public bool IsGraded => Grade != Neutral;

  public static ulong Mix(ulong one, ulong other, float share) =>
    one == other ? one : Pack(Vector128.Lerp(Unpack(one), Unpack(other), Vector128.Create(share)));

  /// <summary>
  /// Wraps into one turn: minus a quarter becomes .75, which is stored as 49152.
  /// </summary>
  private static float Turns(float angle) {
    float turns = angle / MathF.Tau;
    return turns - MathF.Floor(turns);
  }

  private static Vector128<float> Unpack(ulong values) =>
    Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.CreateScalar(values).AsUInt16()));

  /// <summary>
  /// Adds a half so that cutting off rounds, and clamps to 0..65535, so a tint ends just below 8.
  /// </summary>
  private static ulong Pack(Vector128<float> values) {
    var whole = Vector128.ConvertToUInt32(
      Vector128.Min(Vector128.Max(values + Vector128.Create(.5f), Vector128<float>.Zero), Vector128.Create(65535f)));
    return Vector128.Narrow(whole, whole).AsUInt64().ToScalar();
  }
}
