using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine;

/// <summary>The colours of a machine's pay lines. Where there are more lines than colours, they come round again.</summary>
public sealed class LinesColors {
  /// <summary>The set of lines for which the colours were chosen.</summary>
  public ELinesDefinitions Definiton;

  public Color[] Value = [];
}
