using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.PayTables;

/// <summary>All pay lines of a machine, each on small reels of its own, as large as they fit into rows that are nearly full.</summary>
public sealed class PayLineSheet : Component {
  private const float LargestScale = 2.4f;

  public PayLineSample SampleTemplate;
  public Color[] Colors = [];

  public void Init(SlotData data, List<LineDefinitionVo> lines) {
    var reels = data.SlotStettings.Size;
    // With a step of room around each.
    var need = new Vector2(reels.x + 1.2f, reels.y + 1.2f) * PayLineSample.Step;
    int columns = Enumerable.Range(1, lines.Count).MaxBy(columns => Fit(columns) * (1 - .07f * (columns * Rows(columns) - lines.Count)));
    var (rows, scale) = (Rows(columns), Fit(columns));
    for (int i = 0; i < lines.Count; i++) {
      var sample = Layouts.Copy(SampleTemplate);
      var (row, column) = Math.DivRem(i, columns);
      int inRow = Math.Min(columns, lines.Count - row * columns);
      sample.Object.At = new Vector2(column - (inRow - 1) / 2f, (rows - 1) / 2f - row) * Object.Size / new Vector2(columns, rows);
      sample.Object.LocalScale = new(scale, scale, 1);
      sample.Show([.. lines[i].Path], reels.y, Colors[i % Colors.Length]);
    }

    int Rows(int columns) => (lines.Count + columns - 1) / columns;

    float Fit(int columns) =>
      Math.Min(LargestScale, Math.Min(Object.Size.X / columns / need.X, Object.Size.Y / Rows(columns) / need.Y));
  }
}
