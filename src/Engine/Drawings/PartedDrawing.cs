using System.Numerics;
using Morvane.Engine.Puppets;
using SkiaSharp;

namespace Morvane.Engine.Drawings;

/// <summary>
/// A drawing taken apart at its groups with a `data-pivot`. Shapes that follow each other in the file and belong to the same
/// part make a layer; the layers on top of each other are the picture again.
/// </summary>
internal sealed class PartedDrawing {
  private const string Pivot = "data-pivot";

  private readonly SKRect _box;

  public PartedDrawing(SvgFile file) {
    _box = SvgValues.ViewBox(file.Root);
    Parts.Add(new("", Parent: -1, IsPart(file.Root) ? PivotOf(file.Root) : new(.5f), IsHidden: false));
    Walk(file.Root, part: 0);
  }

  /// <summary>Parents come before their children.</summary>
  public List<PicturePart> Parts { get; } = [];

  /// <summary>Each with the stretch of the file in which its shapes stand.</summary>
  public List<(int Part, Range Shapes)> Layers { get; } = [];

  public static bool IsPart(SvgElement element) => !element[Pivot].IsEmpty;

  private void Walk(SvgElement group, int part) {
    foreach (var shape in group.Children) {
      if (SvgPainter.IsDefinition(shape)) continue;
      if (IsPart(shape)) Walk(shape, AddPart(shape, part));
      else if (shape.Holds(Pivot)) Walk(shape, part);
      else if (Layers.Count > 0 && Layers[^1].Part == part) Layers[^1] = (part, Layers[^1].Shapes.Start..shape.End);
      else Layers.Add((part, shape.Start..shape.End));
    }
  }

  private int AddPart(SvgElement group, int parent) {
    if (group.Name is not "g" || group["id"].IsEmpty) throw new InvalidDataException("a data-pivot belongs on a <g> with an id");
    Parts.Add(new(group["id"].ToString(), parent, PivotOf(group), IsHidden: group["display"] is "none"));
    return Parts.Count - 1;
  }

  private Vector2 PivotOf(SvgElement part) => SvgValues.Numbers(part[Pivot], stackalloc float[4]) is [var x, var y]
    ? new((x - _box.Left) / _box.Width, 1 - (y - _box.Top) / _box.Height)
    : throw new InvalidDataException($"the data-pivot of '{part["id"]}' should be two numbers");
}
