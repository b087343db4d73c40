namespace Morvane.Game.Slots.Outcome;

/// <summary>One pay line: the row that it crosses on each reel, and the colour in which it is drawn.</summary>
public sealed class LineDefinitionVo(Color color, List<int> path) {
  public Color Color = color;
  public List<int> Path = path;

  public LineDefinitionVo(List<int> path) : this(Color.Clear, path) { }
}
