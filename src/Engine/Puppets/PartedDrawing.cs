using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Morvane.Engine.Puppets;

/// <summary>A named group of a drawing. The first part of every picture is the whole of it, and has no name.</summary>
/// <param name="Pivot">What it turns about, in fractions of the picture, y upwards.</param>
public readonly record struct PicturePart(string Name, int Parent, Vector2 Pivot, bool IsHidden);

/// <summary>
/// An SVG file taken apart at its groups with a `data-pivot`. Shapes that follow each other in the file and belong to the same
/// part make a layer; the layers on top of each other are the picture again.
/// </summary>
internal sealed partial class PartedDrawing {
  private const string Pivot = "data-pivot";

  private static readonly HashSet<string> Shapes =
    ["g", "use", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon", "text", "image", "svg"];

  private readonly string _text;
  private readonly SvgElement _root;
  private readonly float[] _box;
  private readonly List<SvgElement> _groups = [];

  public PartedDrawing(string path) {
    var root = _root = SvgElement.Root(_text = File.ReadAllText(path));
    _box = Numbers(root.Attribute("viewBox")!);
    Parts.Add(new("", Parent: -1, IsPart(root) ? PivotOf(root) : new(.5f), IsHidden: false));
    Walk(root, part: 0);
  }

  /// <summary>Parents come before their children.</summary>
  public List<PicturePart> Parts { get; } = [];

  public List<(int Part, List<SvgElement> Shapes)> Layers { get; } = [];

  /// <summary>
  /// The file with nothing but one layer to be seen. Of the definitions and the other shapes only those stay that it uses: to read them
  /// takes longer than to paint the layer.
  /// </summary>
  public static Stream OpenLayer(string path, int layer) {
    var drawing = new PartedDrawing(path);
    string text = drawing._text;
    List<SvgElement> spare = [
      .. drawing._root.Children.Where(child => child.Name == "defs").SelectMany(defs => defs.Children).Where(each => each.Ids().Any()),
      .. drawing.Layers.Where((_, i) => i != layer).SelectMany(other => other.Shapes),
    ];
    spare.Sort((one, other) => one.Start - other.Start);
    var used = drawing.UsedOf(spare);
    var changes = spare.ConvertAll(each => (Place: each.Start..each.End, Instead: used.Contains(each) ? $"<defs>{each.Text}</defs>" : ""));
    foreach (var group in drawing._groups)
      if (group.Place("display") is { } hiding) changes.Add((hiding, ""));

    var file = new StringBuilder();
    Index from = 0;
    foreach (var (place, instead) in changes.OrderBy(change => change.Place.Start.Value)) {
      file.Append(text.AsSpan(from..place.Start)).Append(instead);
      from = place.End;
    }
    return new MemoryStream(Encoding.UTF8.GetBytes(file.Append(text.AsSpan(from)).ToString()));
  }

  /// <summary>Those to which the rest of the file refers, or others of them that are used.</summary>
  private HashSet<SvgElement> UsedOf(List<SvgElement> spare) {
    Dictionary<string, SvgElement> holders = [];
    HashSet<SvgElement> used = [];
    foreach (var element in spare)
      foreach (string id in element.Ids()) holders.TryAdd(id, element);
    int from = 0;
    foreach (var element in spare) {
      Follow(_text.AsSpan(from..element.Start));
      from = element.End;
    }
    Follow(_text.AsSpan(from));
    return used;

    void Follow(ReadOnlySpan<char> text) {
      foreach (var found in Reference().EnumerateMatches(text))
        if (holders.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text.Slice(found.Index + 1, found.Length - 1), out var holder)
          && used.Add(holder)) Follow(holder.Text);
    }
  }

  [GeneratedRegex("""#[^\s"')<&]+""")]
  private static partial Regex Reference();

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
