namespace Morvane.Engine.Graphics;

/// <summary>Colours along a way from 0 to 1, as layouts write them: "#FFF 0, #F80 .6, #F000 1". Without any it is white.</summary>
public sealed class Gradient(params (Color Color, float At)[] stops) {
  public Color Evaluate(float at) {
    if (stops.Length == 0) return Color.White;
    if (at <= stops[0].At) return stops[0].Color;
    for (int i = 1; i < stops.Length; i++)
      if (at < stops[i].At) return Color.Lerp(stops[i - 1].Color, stops[i].Color, (at - stops[i - 1].At) / (stops[i].At - stops[i - 1].At));
    return stops[^1].Color;
  }
}
