/*
 * Paints a line as bands of quads whose colours run across its width. SetPoints works out a mitred
 * side and the running length for each point, and Draw scales and blends these, so width, profile
 * and shown share can change without setting the points anew. The end is measured by length, and
 * the beads, laid on top, stop there too.
 */
namespace Morvane.Game.Effects.Shapes;

/// <summary>A glowing line through points of the object's own space, with mitred corners and soft edges.</summary>
public sealed class Polyline : Graphic {
  /// <summary>Colours across the line: where they lie as a share of half its width, and what they are. Beyond 1 lies the glow.</summary>
  public (Color Color, float At)[] Profile = [(Color.White, 0), (Color.White, .9f), (Color.Clear, 1)];

  public float Width = 10;

  /// <summary>How much of the line is drawn, from its start.</summary>
  public float Shown = 1;

  /// <summary>Strung along the line, so far apart, and running along it by so much a second.</summary>
  public Picture? Beads;
  public float BeadSpacing = 24, BeadSpeed, BeadScale = 1;

  /// <summary>
  /// The three arrays share one index and are replaced together in SetPoints.
  /// </summary>
  private Vector2[] _points = [];
  private Vector2[] _sides = [];
  private float[] _distances = [];

  /// <summary>Its last point is its first.</summary>
  public bool IsLoop;

  public ReadOnlySpan<Vector2> Points => _points;

  public Vector2 Tip => _points.Length < 2 ? default : PointAt(_distances[^1] * Shown);

  public override bool IsReady => Beads?.IsReady ?? true;

  public void SetPoints(ReadOnlySpan<Vector2> points) {
    _points = points.ToArray();
    _sides = new Vector2[points.Length];
    _distances = new float[points.Length];
    for (int i = 0; i < points.Length; i++) {
      var before = i > 0 ? Vector2.Normalize(_points[i] - _points[i - 1]) : Vector2.Zero;
      var after = i < points.Length - 1 ? Vector2.Normalize(_points[i + 1] - _points[i]) : before;
      if (i == 0) before = after;
      var along = Vector2.Normalize(before + after);
      var side = new Vector2(-along.Y, along.X);
      // Stretches the side so that the line keeps its width round a corner: at a right angle the
      // dot product is .707 and the side 1.41 long. The floor of .5 holds it to 2, so sharp turns
      // grow no spikes.
      _sides[i] = side / Math.Max(.5f, Vector2.Dot(side, new(-after.Y, after.X)));
      if (i > 0) _distances[i] = _distances[i - 1] + Vector2.Distance(_points[i], _points[i - 1]);
    }
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    if (_points.Length < 2) return;
    float end = _distances[^1] * Shown;
    Span<Vector2> corners = stackalloc Vector2[4];
    Span<Color> tints = stackalloc Color[4];
    for (int i = 1; i < _points.Length && _distances[i - 1] < end; i++) {
      // Cuts the last segment: with distances 0, 10 and 30 and half shown, the end is 15 and the
      // second segment's part (15 - 10) / 20 = .25.
      float part = Math.Min(1, (end - _distances[i - 1]) / (_distances[i] - _distances[i - 1]));
      var (from, to) = (_points[i - 1], Vector2.Lerp(_points[i - 1], _points[i], part));
      var (fromSide, toSide) = (_sides[i - 1] * (Width / 2), Vector2.Lerp(_sides[i - 1], _sides[i], part) * (Width / 2));
      for (int stop = 1; stop < Profile.Length; stop++) {
        var (inner, innerAt) = Profile[stop - 1];
        var (outer, outerAt) = Profile[stop];
        (tints[0], tints[1], tints[2], tints[3]) = (inner, inner, outer, outer);
        for (int way = -1; way <= 1; way += 2) {
          corners[0] = Vector2.Transform(from + fromSide * (innerAt * way), placement);
          corners[1] = Vector2.Transform(to + toSide * (innerAt * way), placement);
          corners[2] = Vector2.Transform(to + toSide * (outerAt * way), placement);
          corners[3] = Vector2.Transform(from + fromSide * (outerAt * way), placement);
          painter.Quad(null, corners, tints, Rect.Unit, grade);
        }
      }
    }
    if (Beads is not null) DrawBeads(painter, Beads, placement, grade, end);
  }

  private void DrawBeads(IPainter painter, Picture bead, in Matrix3x2 placement, in Grade grade, float end) {
    // Once the beads have moved by one spacing, the remainder starts at 0 again with each in its
    // neighbour's place, so no jump shows.
    for (float along = (float)(Clock.Now * BeadSpeed % BeadSpacing); along < end; along += BeadSpacing) {
      // Beads grow and shrink over half a spacing at either end: at a spacing of 24, one 6 from an
      // end has half its size. The clamp hides one that a negative speed puts before the start.
      float size = BeadScale * Math.Clamp(Math.Min(along, end - along) / (BeadSpacing / 2), 0, 1);
      painter.DrawMoved(bead, placement, Matrix3x2.CreateScale(size) * Matrix3x2.CreateTranslation(PointAt(along)),
        Rect.Centered(default, bead.Size), grade);
    }
  }

  private Vector2 PointAt(float along) {
    // Needs two points, which Tip and Draw check first.
    int i = 1;
    while (i < _points.Length - 1 && _distances[i] < along) i++;
    return Vector2.Lerp(_points[i - 1], _points[i], (along - _distances[i - 1]) / (_distances[i] - _distances[i - 1]));
  }
}
