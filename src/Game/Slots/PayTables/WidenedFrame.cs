namespace Morvane.Game.Slots.PayTables;

/// <summary>
/// A frame at any width up to twice its own. Its left and its right end are drawn until they meet in the middle, so that its pearls and
/// nails stay round.
/// </summary>
public sealed class WidenedFrame : Graphic {
  public Picture? Whole;

  public override bool IsReady => Whole?.IsReady ?? true;

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (Whole is not { IsReady: true }) return;
    var half = Object.Area with { Width = Object.Area.Width / 2 };
    float share = half.Width / half.Height * Whole.Size.Y / Whole.Size.X;
    painter.DrawTile(Whole, placement, half, new(0, 0, share, 1), grade);
    painter.DrawTile(Whole, placement, half with { X = half.Right }, new(1 - share, 0, share, 1), grade);
  }
}
