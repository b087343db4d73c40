using Morvane.Game.Effects;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>Writes the amount of a win over the losing symbol that is nearest to it.</summary>
public sealed class LineWinPlate : Lingering {
  private const int Order = 1002;
  private const float SumScale = 1.35f;

  public Label AmountText;

  /// <summary>Names the number of lines above their sum.</summary>
  public Label? LinesText;

  /// <summary>From so many bets on it is so much larger.</summary>
  public float GreatFrom = 15, GreatScale = 1.2f;

  public void Show(MasterEngine engine, WinLineVo line, long amount) {
    if (amount <= 0 || !Place(engine, line._winningPositions, line._betWinMultiplier >= GreatFrom ? GreatScale : 1)) return;
    Write(amount);
    if (LinesText != null) LinesText.Text = "";
  }

  /// <summary>Counts what some lines pay together.</summary>
  public void ShowSum(MasterEngine engine, List<WinLineVo> lines, long amount, double seconds) {
    if (!Place(engine, [.. lines.SelectMany(line => line._winningPositions).Distinct()], SumScale)) return;
    Tweens.Value(0, 1, seconds, share => Write((long)(amount * (decimal)share)), Object).Ease(Eases.OutQuad).Named(MasterEngine.TweensId);
    if (LinesText != null) LinesText.Text = lines.Count == 1 ? "1 LINE" : $"{lines.Count} LINES";
  }

  protected override void OnCreate() {
    base.OnCreate();
    HideAtOnce();
  }

  /// <summary>Pops up there; false when everything around has won.</summary>
  private bool Place(MasterEngine engine, List<Vector2IntSer> winning, float scale) {
    if (winning.Count == 0 || FreeCell(engine, winning) is not { } cell) return false;
    var at = engine.GetValecItemScript(cell).Object.Position;
    Show();
    Object.Order = Order;
    Object.Position = at;
    var room = Vector2.Max(Vector2.Zero, (Object.Parent!.Size - scale * Object.Size) / 2);
    Object.At = Vector2.Clamp(Object.At, -room, room);   // a wide one at the edge would cover the frame
    Tweens.Kill(Object);
    Object.LocalScale = new(new(scale), 1);
    Object.ScaleFrom(.4f, .25).Ease(Eases.OutBack).Named(MasterEngine.TweensId);
    return true;
  }

  private void Write(long amount) => AmountText.Text = "+" + StringHelper.FormatPlatePrize(amount).TrimStart('$');

  private static Vector2IntSer? FreeCell(MasterEngine engine, List<Vector2IntSer> winning) {
    float middleX = (float)winning.Average(cell => cell.x), middleY = (float)winning.Average(cell => cell.y), nearest = float.MaxValue;
    Vector2IntSer? free = null;
    var size = engine.SlotData.SlotStettings.Size;
    for (int x = 0; x < size.x; x++)
      for (int y = 0; y < size.y; y++) {
        float distance = (x - middleX) * (x - middleX) + (y - middleY) * (y - middleY);
        if (distance >= nearest || winning.Contains(new(x, y)) || engine.GetValecItemScript(new(x, y)).IsKeptClear) continue;
        (nearest, free) = (distance, new(x, y));
      }
    return free;
  }
}
