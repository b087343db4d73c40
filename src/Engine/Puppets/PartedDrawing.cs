using System.Globalization;
using System.Numerics;
using System.Text;

namespace Morvane.Engine.Puppets;

/// <summary>A named group of a drawing. The first part of every picture is the whole of it, and has no name.</summary>
/// <param name="Pivot">What it turns about, in fractions of the picture, y upwards.</param>
public readonly record struct PicturePart(string Name, int Parent, Vector2 Pivot, bool IsHidden);

/// <summary>
/// An SVG file taken apart at its groups with a `data-pivot`. Shapes that follow each other in the file and belong to the same
/// part make a layer; the layers on top of each other are the picture again.
/// </summary>
internal sealed class PartedDrawing {
  private const string Pivot = "data-pivot";

  private static readonly HashSet<string> Shapes =
    ["g", "use", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon", "text", "image", "svg"];

  private readonly string _text;
  private readonly float[] _box;
  private readonly List<SvgElement> _groups = [];

  public PartedDrawing(string path) {
    var root = SvgElement.Root(_text = File.ReadAllText(path));
    _box = Numbers(root.Attribute("viewBox")!);
    Parts.Add(new("", Parent: -1, IsPart(root) ? PivotOf(root) : new(.5f), IsHidden: false));
    Walk(root, part: 0);
  }

  /// <summary>Parents come before their children.</summary>
  public List<PicturePart> Parts { get; } = [];

  public List<(int Part, List<SvgElement> Shapes)> Layers { get; } = [];

  /// <summary>The file with nothing but one layer to be seen. Other shapes become definitions if this one could use them, or go.</summary>
  public static Stream OpenLayer(string path, int layer) {
    var drawing = new PartedDrawing(path);
    string text = drawing._text;
    List<(Range Place, string Instead)> changes = [];
    foreach (var group in drawing._groups)
      if (group.Place("display") is { } hiding) changes.Add((hiding, ""));
    foreach (var shape in drawing.Layers.Where((_, i) => i != layer).SelectMany(other => other.Shapes))
      changes.Add((shape.Start..shape.End, shape.Holds("id") ? $"<defs>{text[shape.Start..shape.End]}</defs>" : ""));

    var file = new StringBuilder();
    Index from = 0;
    foreach (var (place, instead) in changes.OrderBy(change => change.Place.Start.Value)) {
      file.Append(text.AsSpan(from..place.Start)).Append(instead);
      from = place.End;
    }
    return new MemoryStream(Encoding.UTF8.GetBytes(file.Append(text.AsSpan(from)).ToString()));
  }

  private void Walk(SvgElement group, int part) {
    foreach (var shape in group.Children.Where(element => Shapes.Contains(element.Name))) {
      if (IsPart(shape)) Walk(shape, AddPart(shape, part));
      else if (shape.Holds(Pivot)) Walk(shape, part);
      else if (Layers.Count > 0 && Layers[^1].Part == part) Layers[^1].Shapes.Add(shape);
      else Layers.Add((part, [shape]));
    }
  }

  private int AddPart(SvgElement group, int parent) {
    if (group.Name != "g" || group.Attribute("id") is not { Length: > 0 } name)
      throw new InvalidDataException("a data-pivot belongs on a <g> with an id");
    Parts.Add(new(name, parent, PivotOf(group), IsHidden: group.Attribute("display") == "none"));
    _groups.Add(group);
    return Parts.Count - 1;
  }

  private static bool IsPart(SvgElement element) => element.Place(Pivot) is not null;

  private Vector2 PivotOf(SvgElement part) => Numbers(part.Attribute(Pivot)!) is [var x, var y]
    ? new((x - _box[0]) / _box[2], 1 - (y - _box[1]) / _box[3])
    : throw new InvalidDataException($"the data-pivot of '{part.Attribute("id")}' should be two numbers");

  private static float[] Numbers(string text) =>
    [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
}
