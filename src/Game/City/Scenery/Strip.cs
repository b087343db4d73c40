namespace Morvane.Game.City.Scenery;

/// <summary>A picture again and again, from one side of the window to the other. It hangs down from its object's place.</summary>
public sealed class Strip : Graphic {
  public Picture? Picture;

  /// <summary>Below this object's place something else covers it, so nothing is drawn there.</summary>
  public SceneObject? CoveredFrom;

  public override bool IsReady => Picture is null || Picture.IsReady;

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (Picture is not { IsReady: true, Size: { X: > 0 } size } picture || placement.M11 <= 0) return;
    // Each reaches a pixel into the next, or their soft edges would show as a seam.
    float pixel = 1 / placement.M11, right = (World.ScreenSize.X - placement.M31) * pixel;
    float depth = CoveredFrom == null ? size.Y : Math.Min(size.Y, pixel - Object.ToLocal(CoveredFrom.ToWorldPoint(Vector2.Zero)).Y);
    var part = new Rect(0, 1 - depth / size.Y, 1, depth / size.Y);
    for (float x = MathF.Floor(-placement.M31 * pixel / size.X) * size.X; x < right; x += size.X)
      painter.Draw(picture, placement, new(x - pixel, -depth, size.X + 2 * pixel, depth), part, grade);
  }
}
