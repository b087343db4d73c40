namespace Morvane.Game.City.Status;

/// <summary>A tail of sparks along the way that its object has lately gone.</summary>
public sealed class Comet : Graphic {
  private readonly Vector2[] _way = new Vector2[18];

  public Picture Sprite;

  protected override void OnEnable() => Array.Fill(_way, Object.At);

  protected override void OnFrame() {
    Array.Copy(_way, 0, _way, 1, _way.Length - 1);
    _way[0] = Object.At;
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    for (int i = 1; i < _way.Length; i++) {
      var size = Sprite.Size * (1 - (float)i / _way.Length);
      if (_way[i] != _way[i - 1]) painter.Draw(Sprite, placement, Rect.Centered(_way[i] - Object.At, size), Rect.Unit, grade);
    }
  }
}
