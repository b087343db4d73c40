using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

namespace Morvane.Engine.Motion;

/// <summary>
/// A movement of an object, of what lies below it and of the parts of their pictures, written under `content/clips`: for each
/// property its values at their moments, between which it moves smoothly. Pictures and switches change at once.
/// </summary>
public sealed class Clip {
  private static readonly Dictionary<string, Clip> Known = [];
  private static readonly HashSet<string> Addresses = ["of", "name", "every", "delay"];

  private readonly List<(string Path, Func<SceneObject, Action<float>> Bind)> _tracks = [];
  private readonly HashSet<string> _posed = [];

  private Clip(string name, XElement source) {
    Name = name;
    if (source.Attribute("picture") is { } picture) Picture = Pictures.Get(picture.Value);
    foreach (var track in source.Elements()) {
      if (track.Name == "event") Events.Add(EventOf(track));
      else Add(track);
    }
    if (source.Attribute("length") is { } length) Length = Number(length);
  }

  public string Name { get; }

  /// <summary>Seconds; by default up to the last value.</summary>
  public float Length { get; private set; }

  /// <summary>The picture for which it was made, if it names one: that has all the parts which it moves.</summary>
  public Picture? Picture { get; }

  public List<ClipEvent> Events { get; } = [];

  public static Clip Get(string name) =>
    Known.TryGetValue(name, out var clip) ? clip : Known[name] = new(name, Markup.Read($"clips/{name}.xml"));

  /// <summary>None when there is no such file.</summary>
  public static Clip? Find(string name) => Exists(name) ? Get(name) : null;

  public static bool Exists(string name) => Known.ContainsKey(name) || File.Exists(ContentFolder.Path($"clips/{name}.xml"));

  /// <summary>Finds the objects that the clip moves. The action shows them as they are at a moment.</summary>
  public Action<float> Bind(SceneObject thing) {
    foreach (string path in _posed) {
      var image = ImageOf(Find(thing, path));
      image.Pose.Rest(atOnce: !thing.ActiveInTree);   // nobody has seen it stand otherwise
      _ = image.IsReady;   // has the layers painted
    }
    var shown = _tracks.ConvertAll(track => track.Bind(Find(thing, track.Path)));
    return time => {
      foreach (var show in shown) show(time);
    };
  }

  private SceneObject Find(SceneObject thing, string path) =>
    path == "" ? thing : thing.Find(path) ?? throw new InvalidOperationException($"clip {Name}: there is no '{path}' below '{thing.Name}'");

  private Image ImageOf(SceneObject thing) =>
    thing.Get<Image>() ?? throw new InvalidOperationException($"clip {Name}: '{thing.Name}' is no image");

  private void Add(XElement track) {
    string path = track.Attribute("of")?.Value ?? "";
    string[]? parts = track.Name.LocalName switch {
      "track" => null,
      "part" => (track.Attribute("name")?.Value ?? "").Split(' '),
      _ => throw Markup.Mistake(track, "a clip holds only <track>, <part> and <event>"),
    };
    if (parts is not null) _posed.Add(path);
    if (path == "" && Picture is { } picture && parts?.FirstOrDefault(part => !picture.Puppet.Has(part)) is { } unknown)
      throw Markup.Mistake(track, $"{picture.Name} has no part '{unknown}'");

    float every = Number(track.Attribute("every")), delay = Number(track.Attribute("delay"));
    float latest = parts is [_, _, ..] ? delay * (parts.Length - 1) : delay;
    foreach (var attribute in track.Attributes().Where(attribute => !Addresses.Contains(attribute.Name.LocalName))) {
      try {
        var keys = new ClipKeys(attribute.Value);
        Length = Math.Max(Length, every > 0 ? every : latest + keys.End);
        string property = attribute.Name.LocalName;
        if (parts is null) Add(path, OfObject(property, keys), every, delay);
        else for (int i = 0; i < parts.Length; i++) Add(path, OfPart(parts[i], property, keys), every, delay * (parts.Length > 1 ? i : 1));
      } catch (Exception error) when (error is FormatException or IndexOutOfRangeException) {
        throw Markup.Mistake(attribute, $"'{attribute.Value}' should be a moment and a value, and more after commas: {error.Message}", error);
      }
    }
  }

  private void Add(string path, Func<SceneObject, Action<float>> bind, float every, float delay) =>
    _tracks.Add((path, every == 0 && delay == 0 ? bind : thing => {
      var show = bind(thing);
      return time => show(every > 0 ? time - delay - every * MathF.Floor((time - delay) / every) : time - delay);
    }));

  private static Func<SceneObject, Action<float>> OfObject(string property, ClipKeys keys) {
    switch (property) {
      case "active":
        var active = keys.Steps<bool>();
        return thing => time => thing.Active = active(time);
      case "picture":
        var picture = keys.Steps<Picture>();
        return thing => {
          var image = thing.GetOrAdd<Image>();
          return time => image.Picture = picture(time);
        };
    }
    var value = keys.Course();
    return property switch {
      "at" => thing => time => thing.At = value(time),
      "scale" => thing => time => thing.LocalScale = new(value(time), 1),
      "turn" => thing => time => thing.LocalTurn = value(time).X,
      "opacity" => thing => time => thing.Opacity = value(time).X,
      _ => throw new FormatException("one of at, scale, turn, opacity, active, picture"),
    };
  }

  private Func<SceneObject, Action<float>> OfPart(string part, string property, ClipKeys keys) {
    var active = property == "active" ? keys.Steps<bool>() : null;
    var value = active is null ? keys.Course() : time => new(active(time) ? 1 : 0);
    Action<Puppets.Joint, Vector2> set = property switch {
      "at" => (joint, to) => joint.Stance.At = to,
      "scale" => (joint, to) => joint.Stance.Scale = to,
      "turn" => (joint, to) => joint.Stance.Turn = to.X,
      "lean" => (joint, to) => joint.Stance.Lean.X = to.X,
      "wave" => (joint, to) => joint.Stance.Lean.Y = to.X,
      "brightness" => (joint, to) => joint.Stance.Brightness = to.X,
      "opacity" => (joint, to) => joint.Stance.Opacity = to.X,
      "active" => (joint, to) => (joint.Stance.Opacity, joint.Stance.IsSwitched) = (to.X, true),
      _ => throw new FormatException("one of at, scale, turn, lean, wave, brightness, opacity, active"),
    };
    return thing => {
      var joint = ImageOf(thing).Pose[part];
      return time => set(joint, value(time));
    };
  }

  private static ClipEvent EventOf(XElement source) => new(Number(source.Attribute("at")),
    source.Attribute("int") is { } whole ? (int)Number(whole)
    : source.Attribute("float") is { } number ? Number(number) : source.Attribute("string")?.Value);

  private static float Number(XAttribute? attribute) =>
    attribute is null ? 0
    : float.TryParse(attribute.Value, CultureInfo.InvariantCulture, out float number) ? number
    : throw Markup.Mistake(attribute, $"'{attribute.Value}' should be a number");
}

/// <summary>
/// A moment of a clip of which its player tells: `&lt;event at=".4" string="bell"/&gt;`; also with an `int`, a `float` or no value.
/// </summary>
public sealed record ClipEvent(float Time, object? Value);
