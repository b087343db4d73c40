using Morvane.Game.Effects;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.Wins;

/// <summary>Writes the amount of a win over the losing symbol that is nearest to it.</summary>
public sealed class LineWinPlate : Lingering {
  private const int Order = 1002;

  public Label AmountText;

  /// <summary>From so many bets on it is so much larger.</summary>
  public float GreatFrom = 15, GreatScale = 1.2f;

  public void Show(MasterEngine engine, WinLineVo line, long amount) {
    if (amount <= 0 || line._winningPositions.Count == 0 || FreeCell(engine, line._winningPositions) is not { } cell) return;
    var at = engine.GetValecItemScript(cell).Object.Position;
    Show();
    Object.Order = Order;
    Object.Position = at;
    AmountText.Text = "+" + StringHelper.FormatPlatePrize(amount).TrimStart('$');
    Tweens.Kill(Object);
    Object.LocalScale = new(new(line._betWinMultiplier >= GreatFrom ? GreatScale : 1), 1);
    Object.ScaleFrom(.4f, .25).Ease(Eases.OutBack).Named(MasterEngine.TweensId);
  }

  protected override void OnCreate() {
    base.OnCreate();
    HideAtOnce();
  }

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
