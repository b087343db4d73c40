namespace Morvane.Game.Wheels.Turning;

/// <summary>Lies on a disc and smears its picture while it turns too fast for the eye. Without it, single numbers would flicker.</summary>
public sealed class WheelBlur : Graphic {
  private const int Copies = 16;

  /// <summary>The disc's way in one frame, in degrees: where the blur begins, and where it is whole.</summary>
  private const float Least = 6, Whole = 11;

  /// <summary>The eye keeps more than one frame.</summary>
  private const float Afterglow = 2.2f;

  private float _lastTurn, _way;

  public Image Disc;

  protected override void OnEnable() => (_lastTurn, _way) = (Disc.Object.LocalTurn, 0);

  protected override void OnFrame() {
    float turn = Disc.Object.LocalTurn;
    (_way, _lastTurn) = (MathF.IEEERemainder(turn - _lastTurn, 360), turn);
  }

  /// <summary>Each copy covers those before it so far that all of them, and the disc, are seen alike.</summary>
  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    float strength = Math.Clamp((MathF.Abs(_way) - Least) / (Whole - Least), 0, 1);
    if (strength <= 0 || Disc.Picture is not { IsReady: true } picture) return;
    var area = Rect.Centered(Vector2.Zero, picture.Size);
    var faded = grade;
    for (int copy = 1; copy <= Copies; copy++) {
      float back = -_way * Afterglow * copy / Copies * MathF.PI / 180;
      faded.Tint.A = grade.Tint.A * strength / (copy + 1);
      painter.Draw(picture, Matrix3x2.CreateRotation(back) * placement, area, Rect.Unit, faded);
    }
  }
}
