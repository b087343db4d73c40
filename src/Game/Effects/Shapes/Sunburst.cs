namespace Morvane.Game.Effects.Shapes;

/// <summary>Rays that shine out of one point and fade on their way. They turn slowly.</summary>
public sealed class Sunburst : Graphic {
  private const float FeatherPixels = 2.5f;

  public int Rays = 18;

  /// <summary>Canvas units from the middle to the end of a ray.</summary>
  public float Length = 600;

  /// <summary>The share of the circle that the rays cover.</summary>
  public float Width = .5f;
  public Color Inner = Color.White, Outer = Color.White.WithAlpha(0);

  /// <summary>Degrees a second.</summary>
  public float TurnSpeed = 6;

  protected override void OnFrame() => Object.LocalTurn = (Object.LocalTurn + TurnSpeed * (float)Clock.Delta) % 360;

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    var place = placement;
    Shape(ref place, default);
    var middle = Vector2.Transform(Vector2.Zero, place);
    for (int ray = 0; ray < Rays; ray++) {
      Vector2 left = Tip(place, ray + Width / 2), right = Tip(place, ray - Width / 2);
      painter.Quad(null, [middle, middle, left, right], [Inner, Inner, Outer, Outer], Rect.Unit, grade);
      Feather(painter, middle, left, Vector2.Normalize(left - right), grade);
      Feather(painter, middle, right, Vector2.Normalize(right - left), grade);
    }
  }

  /// <summary>Lets a ray's edge fade over a few pixels, so that it shows no steps.</summary>
  private void Feather(IPainter painter, Vector2 middle, Vector2 tip, Vector2 outwards, in Grade grade) => painter.Quad(null,
    [middle, middle + outwards * FeatherPixels, tip + outwards * FeatherPixels, tip],
    [Inner, Inner.WithAlpha(0), Outer.WithAlpha(0), Outer], Rect.Unit, grade);

  private Vector2 Tip(in Matrix3x2 place, float ray) {
    var (sine, cosine) = MathF.SinCos(ray / Rays * MathF.Tau);
    return Vector2.Transform(new Vector2(cosine, sine) * Length, place);
  }
}
