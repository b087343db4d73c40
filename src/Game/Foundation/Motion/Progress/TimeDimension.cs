using MathHelper = Morvane.Game.Foundation.Motion.Helpers.MathHelper;

namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>Maps an eased progress into a range: shifted, cut into steps, or there and back.</summary>
public sealed class TimeDimension {
  public enum TimeEndValue { Start, End, Custom }

  /// <summary>The values at the start and at the end.</summary>
  public Vector2 TRange = new(0, 1);

  /// <summary>Moves the values round within the range, in shares of it.</summary>
  public float TShift;

  /// <summary>The value that stays when the progress has reached its end.</summary>
  public TimeEndValue TEndValue = TimeEndValue.End;
  public float TEndValueCustom;

  /// <summary>Steps into which the progress is cut.</summary>
  public int TSplit = 1;

  /// <summary>The share of the progress that is spent waiting between the steps.</summary>
  public float TSplitPercentDelay;
  public Curve TSplitEaseCurve = Curve.Line;

  /// <summary>Goes forth and back within one loop.</summary>
  public bool YoyoEmulation;

  public float Map(float t, Func<float, float> ease) {
    bool split = TSplit >= 2;
    if (split) t = TSplitEaseCurve.At(t);

    float way = YoyoEmulation ? 2 * t : t;
    float local = way > 1 && YoyoEmulation ? MathHelper.Modulo(way, 1) : way;
    float eased;
    if (split) {
      float step = 1f / TSplit;
      int index = (int)((local - .00001f) / step);
      float moving = MathHelper.GetDistribution(TSplit, TSplitPercentDelay).ProgressDistribution;
      eased = step * (ease(Math.Min(MathHelper.Modulo(local, step) / moving, 1)) + index);
    } else {
      eased = ease(local);
    }
    if (YoyoEmulation && way > 1) eased = 1 - eased;

    bool ended = MathHelper.IsEquel(t, 1);
    if (ended && TEndValue == TimeEndValue.Custom) return TEndValueCustom;
    if (ended && TEndValue == TimeEndValue.Start && TShift == 0) return TRange.X;
    return TShift == 0 ? TRange.X + eased * (TRange.Y - TRange.X) : Shift(eased);
  }

  private float Shift(float eased) {
    float size = MathF.Abs(TRange.X - TRange.Y);
    float value = MathHelper.Modulo(size * TShift + eased * size, size) + Math.Min(TRange.X, TRange.Y);
    return TRange.X > TRange.Y ? 1 - value : value;
  }
}
