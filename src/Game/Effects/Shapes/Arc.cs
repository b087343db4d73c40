namespace Morvane.Game.Effects.Shapes;

/// <summary>A share of the circle that fits the object, from the top and with the clock, with soft edges.</summary>
public sealed class Arc : Graphic {
  private const int Pieces = 64;

  public float Share = 1, Width = 6;

  /// <summary>How far the edges fade.</summary>
  public float Softness = .8f;

  /// <summary>Along the whole circle.</summary>
  public Gradient Colors = new();

  public Vector2 PointAt(float share, float outwards = 0) {
    var (sine, cosine) = MathF.SinCos(share * MathF.Tau);
    return new Vector2(sine, cosine) * (Object.Size.X / 2 + outwards);
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var place = placement;
    Shape(ref place, default);
    ReadOnlySpan<float> across = [-Width / 2 - Softness, -Width / 2, Width / 2, Width / 2 + Softness];
    Span<Vector2> corners = stackalloc Vector2[4];
    Span<Color> tints = stackalloc Color[4];
    for (int piece = 0; piece < Share * Pieces; piece++)
      for (int band = 0; band < 3; band++) {
        for (int i = 0; i < 4; i++) {
          var (along, edge) = (Math.Min((piece + (i is 1 or 2 ? 1f : 0)) / Pieces, Share), band + i / 2);
          corners[i] = Vector2.Transform(PointAt(along, across[edge]), place);
          tints[i] = edge is 0 or 3 ? Colors.Evaluate(along).WithAlpha(0) : Colors.Evaluate(along);
        }
        painter.Quad(null, corners, tints, Rect.Unit, grade);
      }
  }
}
