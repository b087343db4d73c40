using System.Numerics;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  public void DrawMoved(Picture picture, in Matrix3x2 placement, in Matrix3x2 movement, in Rect area, in Grade grade) {
    if (Find(picture, placement, area, Rect.Unit) is not { } sprite) return;
    var crop = sprite.Crop;
    var filled = new Rect(area.X + crop.X * area.Width, area.Y + crop.Y * area.Height, crop.Width * area.Width, crop.Height * area.Height);
    if (movement.IsIdentity) Draw(sprite, placement, filled, Rect.Unit, grade);
    else Turned(sprite, movement * placement, filled, Rect.Unit, new VertexColors(grade));
  }
}
