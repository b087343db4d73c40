namespace Morvane.Game.Effects.Shapes;

/// <summary>A die that tumbles and lands on the face that it is asked for. Its edge is as long as the object is wide.</summary>
public sealed class DiceMicroEngine : Graphic {
  /// <summary>The degrees about x and y that bring each face to the front.</summary>
  private static readonly Vector2[] Rotations = [new(0, 0), new(0, 90), new(90, 0), new(270, 0), new(0, 270), new(0, 180)];
  private static readonly Vector3 ToTheLight = Vector3.Normalize(new(-.35f, .45f, 1));

  public readonly Signal SIGNAL_COMPLETED = new();

  /// <summary>The last face asked for, 1 to 6.</summary>
  public int Number = 1;
  public Picture[] Faces = [.. Enumerable.Range(1, Rotations.Length).Select(face => Pictures.Get($"fx/die-{face}"))];

  /// <summary>Degrees by which it is seen from above and from the side, so that it looks a cube at rest too.</summary>
  public Vector2 Tilt = new(16, -18);

  /// <summary>Degrees about x and y.</summary>
  public Vector2 Rotation { get; private set; }

  public override bool IsReady => AreReady(Faces);

  /// <summary>A roll that is under way is given up, and tells of no end.</summary>
  /// <param name="turns">None for a whirl of many.</param>
  public void RotateNow(int number, float time, int? turns = null, Ease? ease = null) {
    var face = Rotations[number - 1];
    Number = number;
    float many = (turns ?? Randomizer.Range(15, 20)) * 360, few = (turns / 3 ?? Randomizer.Range(2, 5)) * 360;
    (many, few) = (many * EitherWay(), few * EitherWay());
    Vector2 from = new(Rotation.X % 360, Rotation.Y % 360), to = face + (face.X == 0 ? new Vector2(many, few) : new(few, many));
    Tweens.Kill(this);
    Tweens.Value(0, 1, time, t => Rotation = Vector2.Lerp(from, to, t), this).Ease(ease ?? Eases.Default).OnComplete(SIGNAL_COMPLETED.Dispatch);

    static int EitherWay() => Randomizer.Value() > .5f ? 1 : -1;
  }

  public void RotateText() => RotateNow(Number, 7 + Randomizer.Value() * 3);

  public void Show(int number) => Rotation = Rotations[(Number = number) - 1];

  public void SetToDefault() => Rotation = Rotations[0];

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (!IsReady) return;
    var place = placement;
    Shape(ref place, default);
    var seen = Turned(Rotation) * Turned(new(0, Tilt.Y)) * Turned(new(Tilt.X, 0));
    Span<Vector2> corners = stackalloc Vector2[4];
    Span<Color> tints = stackalloc Color[4];
    for (int face = 0; face < Rotations.Length; face++) {
      var turn = Matrix4x4.Transpose(Turned(Rotations[face])) * seen;
      var normal = Vector3.Transform(Vector3.UnitZ, turn);
      if (normal.Z <= 0) continue;
      for (int i = 0; i < corners.Length; i++) {
        var corner = Vector3.Transform(new(i is 0 or 3 ? -1 : 1, i < 2 ? -1 : 1, 1), turn) * (Object.Size.X / 2);
        corners[i] = Vector2.Transform(new(corner.X, corner.Y), place);
      }
      float light = .6f + .42f * Math.Max(0, Vector3.Dot(normal, ToTheLight));
      tints.Fill(new(light, light, light));
      painter.Quad(Faces[face], corners, tints, Rect.Unit, grade);
    }
  }

  private static Matrix4x4 Turned(Vector2 degrees) =>
    Matrix4x4.CreateRotationX(float.DegreesToRadians(degrees.X)) * Matrix4x4.CreateRotationY(float.DegreesToRadians(degrees.Y));
}
