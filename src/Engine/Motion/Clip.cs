using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Engine.Motion;

/// <summary>
/// A movement of an object and of what lies below it, written under `content/clips`: for each object and property its values at
/// their moments, between which it moves smoothly. Pictures and switches change at once.
/// </summary>
public sealed class Clip {
  private static readonly Dictionary<string, Clip> Known = [];

  private readonly List<(string Path, Func<SceneObject, Action<float>> Bind)> _tracks = [];

  private Clip(string name, XElement source) {
    Name = name;
    foreach (var track in source.Elements("track"))
      foreach (var attribute in track.Attributes())
        if (attribute.Name != "of") _tracks.Add((track.Attribute("of")?.Value ?? "", Read(attribute)));
    if (source.Attribute("length") is { } length) Length = float.Parse(length.Value, CultureInfo.InvariantCulture);
  }

  public string Name { get; }

  /// <summary>Seconds; by default up to the last value.</summary>
  public float Length { get; private set; }

  public static Clip Get(string name) =>
    Known.TryGetValue(name, out var clip) ? clip : Known[name] = new(name, Markup.Read($"clips/{name}.xml"));

  /// <summary>Finds the objects that the clip moves. The action shows them as they are at a moment.</summary>
  public Action<float> Bind(SceneObject thing) {
    var shown = _tracks.ConvertAll(track => track.Bind(track.Path == "" ? thing : thing.Find(track.Path) ?? throw new InvalidOperationException($"clip {Name}: there is no '{track.Path}' below '{thing.Name}'")));
    return time => {
      foreach (var show in shown) show(time);
    };
  }

  private Func<SceneObject, Action<float>> Read(XAttribute attribute) {
    var keys = attribute.Value.Split(',', StringSplitOptions.TrimEntries).Select(key => key.Split(' ', 2)).ToArray();
    try {
      float[] times = [.. keys.Select(key => float.Parse(key[0], CultureInfo.InvariantCulture))];
      Length = Math.Max(Length, times[^1]);
      switch (attribute.Name.LocalName) {
        case "at":
          var at = Course(keys, times);
          return thing => time => thing.At = at(time);
        case "scale":
          var scale = Course(keys, times);
          return thing => time => thing.LocalScale = new(scale(time), 1);
        case "turn":
          var turn = Course(keys, times);
          return thing => time => thing.LocalTurn = turn(time).X;
        case "opacity":
          var opacity = Course(keys, times);
          return thing => time => thing.Opacity = opacity(time).X;
        case "active":
          bool[] states = [.. keys.Select(key => (bool)Values.Read(key[1], typeof(bool)))];
          return thing => time => thing.Active = states[At(times, time)];
        case "picture":
          Picture[] pictures = [.. keys.Select(key => Pictures.Get(key[1]))];
          return thing => {
            var image = thing.GetOrAdd<Image>();
            return time => image.Picture = pictures[At(times, time)];
          };
        default:
          throw new FormatException("one of at, scale, turn, opacity, active, picture");
      }
    } catch (Exception error) when (error is FormatException or IndexOutOfRangeException) {
      throw Markup.Mistake(attribute, $"'{attribute.Value}' should be a moment and a value, and more after commas: {error.Message}", error);
    }
  }

  private static Func<float, Vector2> Course(string[][] keys, float[] times) {
    Vector2[] values = [.. keys.Select(key => (Vector2)Values.Read(key[1], typeof(Vector2)))];
    var x = new Curve([.. values.Select((value, i) => new Vector2(times[i], value.X))]);
    var y = new Curve([.. values.Select((value, i) => new Vector2(times[i], value.Y))]);
    return time => new(x.At(time), y.At(time));
  }

  private static int At(float[] times, float time) {
    int at = times.Length - 1;
    while (at > 0 && times[at] > time) at--;
    return at;
  }
}
