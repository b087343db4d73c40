using SkiaSharp;

namespace Morvane.Engine.Drawings;

/// <summary>How shapes are filled, stroked and lettered: what an element hands down to those in it.</summary>
internal ref struct SvgStyle() {
  public ReadOnlySpan<char> Fill = "#000", Stroke = "none", Dashes = "none";
  public float FillOpacity = 1, StrokeOpacity = 1, StrokeWidth = 1, DashOffset, FontSize = 16, FontWeight = 400;
  public SKPathFillType FillRule;
  public SKStrokeCap Cap;
  public SKStrokeJoin Join;

  /// <summary>The share of a text's width that stands before its place.</summary>
  public float Anchor;

  public readonly bool IsFilled => Fill is not "none";
  public readonly bool IsStroked => Stroke is not "none" && StrokeWidth > 0;

  /// <summary>An attribute that nobody reads is a mistake: the picture would differ from what its artist saw.</summary>
  public readonly SvgStyle Within(SvgElement element) {
    var style = this;
    for (var attribute = element.Attributes; attribute.MoveNext();)
      if (!style.Take(attribute.Name, attribute.Value) && !IsReadElsewhere(attribute.Name)) throw element.NotPainted(attribute);
    return style;
  }

  private bool Take(ReadOnlySpan<char> name, ReadOnlySpan<char> value) {
    switch (name) {
      case "fill": Fill = value; break;
      case "fill-opacity": FillOpacity = SvgValues.Number(value); break;
      case "fill-rule": FillRule = value is "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding; break;
      case "stroke": Stroke = value; break;
      case "stroke-opacity": StrokeOpacity = SvgValues.Number(value); break;
      case "stroke-width": StrokeWidth = SvgValues.Number(value); break;
      case "stroke-linecap": Cap = Enum.Parse<SKStrokeCap>(value, ignoreCase: true); break;
      case "stroke-linejoin": Join = Enum.Parse<SKStrokeJoin>(value, ignoreCase: true); break;
      case "stroke-dasharray": Dashes = value; break;
      case "stroke-dashoffset": DashOffset = SvgValues.Number(value); break;
      case "font-size": FontSize = SvgValues.Number(value); break;
      case "font-weight": FontWeight = SvgValues.Number(value); break;
      case "font-family": break;   // always the game's own
      case "text-anchor": Anchor = value switch { "middle" => .5f, "end" => 1, _ => 0 }; break;
      default: return false;
    }
    return true;
  }

  private static bool IsReadElsewhere(ReadOnlySpan<char> name) =>
    name is "d" or "x" or "y" or "cx" or "cy" or "r" or "rx" or "ry" or "width" or "height" or "viewBox"
      or "id" or "href" or "transform" or "opacity" or "clip-path" or "display"
    || name.StartsWith("data-") || name.StartsWith("xmlns");
}
