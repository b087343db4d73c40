using System.Numerics;

namespace Morvane.Engine.Text;

/// <summary>A text laid out in canvas units: lines, letters and colours in their places. Widths are the same with and without a window.</summary>
public sealed class TextBlock {
  public string Text { get; private set; } = "";
  public Vector2 Size { get; private set; }
}
