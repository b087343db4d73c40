using System.Globalization;
using System.Numerics;
using Morvane.Engine.Content;

namespace Morvane.Engine.Motion;

/// <summary>The values of one property at their moments, as clips write them: "0 0, .4 110".</summary>
internal sealed class ClipKeys {
  private readonly float[] _times;
  private readonly string[] _values;

  public ClipKeys(string text) {
    string[][] keys = [.. text.Split(',', StringSplitOptions.TrimEntries).Select(key => key.Split(' ', 2))];
    _times = [.. keys.Select(key => float.Parse(key[0], CultureInfo.InvariantCulture))];
    _values = [.. keys.Select(key => key[1])];
  }

  public float End => _times[^1];

  public Func<float, Vector2> Course() {
    var values = Read<Vector2>();
    var x = new Curve([.. values.Select((value, i) => new Vector2(_times[i], value.X))]) { IsSteady = true };
    var y = new Curve([.. values.Select((value, i) => new Vector2(_times[i], value.Y))]) { IsSteady = true };
    return time => new(x.At(time), y.At(time));
  }

  public Func<float, T> Steps<T>() {
    var values = Read<T>();
    return time => {
      int at = _times.Length - 1;
      while (at > 0 && _times[at] > time) at--;
      return values[at];
    };
  }

  private T[] Read<T>() => [.. _values.Select(value => (T)Values.Read(value, typeof(T)))];
}
