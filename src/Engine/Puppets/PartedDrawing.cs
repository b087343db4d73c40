using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Morvane.Engine.Puppets;

/// <summary>A named group of a drawing. The first part of every picture is the whole of it, and has no name.</summary>
/// <param name="Pivot">What it turns about, in fractions of the picture, y upwards.</param>
public readonly record struct PicturePart(string Name, int Parent, Vector2 Pivot, bool IsHidden);

/// <summary>
/// An SVG file taken apart at its groups with a `data-pivot`. Shapes that follow each other in the file and belong to the same
/// part make a layer; the layers on top of each other are the picture again.
/// </summary>
internal sealed class PartedDrawing {
  private static readonly HashSet<string> Shapes =
    ["g", "use", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon", "text", "image", "svg"];

  private readonly XElement _root;
  private readonly float[] _box;
  private readonly List<XElement> _groups = [];

  public PartedDrawing(string path) {
    _root = XElement.Load(path, LoadOptions.PreserveWhitespace);
    _box = Numbers(_root.Attribute("viewBox")!);
    Parts.Add(new("", Parent: -1, IsPart(_root) ? PivotOf(_root) : new(.5f), IsHidden: false));
    Walk(_root, part: 0);
  }

  /// <summary>Parents come before their children.</summary>
  public List<PicturePart> Parts { get; } = [];

  public List<(int Part, List<XElement> Shapes)> Layers { get; } = [];

  /// <summary>The file with nothing but one layer to be seen. Other shapes become definitions if this one could use them, or go.</summary>
  public static Stream OpenLayer(string path, int layer) {
    var drawing = new PartedDrawing(path);
    foreach (var group in drawing._groups) group.SetAttributeValue("display", null);
    foreach (var shape in drawing.Layers.Where((_, i) => i != layer).SelectMany(other => other.Shapes)) {
      if (!shape.DescendantsAndSelf().Attributes("id").Any()) {
        shape.Remove();
        continue;
      }
      var definition = new XElement(shape.Name.Namespace + "defs");
      shape.ReplaceWith(definition);
      definition.Add(shape);
    }
    var file = new MemoryStream();
    drawing._root.Save(file, SaveOptions.DisableFormatting);
    file.Position = 0;
    return file;
  }

  private void Walk(XElement group, int part) {
    foreach (var shape in group.Elements().Where(element => Shapes.Contains(element.Name.LocalName))) {
      if (IsPart(shape)) Walk(shape, AddPart(shape, part));
      else if (shape.Descendants().Any(IsPart)) Walk(shape, part);
      else if (Layers.Count > 0 && Layers[^1].Part == part) Layers[^1].Shapes.Add(shape);
      else Layers.Add((part, [shape]));
    }
  }

  private int AddPart(XElement group, int parent) {
    if (group.Name.LocalName != "g" || group.Attribute("id")?.Value is not { Length: > 0 } name)
      throw new InvalidDataException("a data-pivot belongs on a <g> with an id");
    Parts.Add(new(name, parent, PivotOf(group), IsHidden: group.Attribute("display")?.Value == "none"));
    _groups.Add(group);
    return Parts.Count - 1;
  }

  private static bool IsPart(XElement element) => element.Attribute("data-pivot") is not null;

  private Vector2 PivotOf(XElement part) => Numbers(part.Attribute("data-pivot")!) is [var x, var y]
    ? new((x - _box[0]) / _box[2], 1 - (y - _box[1]) / _box[3])
    : throw new InvalidDataException($"the data-pivot of '{part.Attribute("id")?.Value}' should be two numbers");

  private static float[] Numbers(XAttribute attribute) =>
    [.. attribute.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
      .Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
}
