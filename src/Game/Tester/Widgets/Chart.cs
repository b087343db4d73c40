/*
 * Plots several series on a logarithmic scale. Show turns the amounts into points between 0 and 1
 * once, and Draw stretches them over the object's area each time it paints. The two share _lines
 * and _rulers. Colors needs an entry for each line, since Draw looks them up by the same index.
 */
namespace Morvane.Game.Tester.Widgets;

/// <summary>Amounts over time, as lines, on a scale on which equal steps are equal factors. The last line is the one that matters.</summary>
public sealed class Chart : Graphic {
  private const int MostPoints = 320;
  private const double Headroom = 1.05;

  private readonly List<Vector2[]> _lines = [];
  private float[] _rulers = [];

  /// <summary>One for each line.</summary>
  public Color[] Colors = [];

  public Label Highest, Lowest, Length;

  /// <summary>Lines of equal length. What lies far below the last one runs along the bottom.</summary>
  public void Show(params IReadOnlyList<long>[] lines) {
    _lines.Clear();
    _rulers = [0, .25f, .5f, .75f, 1];
    int count = lines[^1].Count;
    Highest.Text = Lowest.Text = Length.Text = "";
    // A single point makes no line, so just the quarter rulers remain and the labels stay empty.
    if (count < 2) return;
    // The bottom follows the last line, the top the highest of all. Amounts under 1 count as 1
    // because of the logarithm. Headroom also keeps top and bottom apart: if every amount is
    // 1,000, their ratio is still 1.1025, and the logarithm has a usable base.
    double bottom = Math.Max(1, lines[^1].Min()) / Headroom, top = Math.Max(1, lines.Max(line => line.Max())) * Headroom;
    (Lowest.Text, Highest.Text) = (StringHelper.FormatNumberToShortString(bottom), StringHelper.FormatNumberToShortString(top));
    Length.Text = $"{count:#,0} spins";
    // Rulers at both edges and at each power of ten in between: a scale from 952 to 5,250 gets one
    // more, at 1,000.
    _rulers = [0, 1, .. Enumerable.Range(0, 19).Select(power => Height(Math.Pow(10, power))).Where(height => height is > 0 and < 1)];
    int points = Math.Min(count, MostPoints);
    // Evenly spaced samples that include the first and the last amount. With 1,000 amounts and 320
    // points, the second sample is number 3, from 999 / 319 rounded.
    foreach (var line in lines)
      _lines.Add([.. Enumerable.Range(0, points).Select(i => i / (points - 1f))
        .Select(x => new Vector2(x, Height(line[(int)Math.Round(x * (count - 1))])))]);

    float Height(double amount) => (float)Math.Clamp(Math.Log(Math.Max(1, amount) / bottom, top / bottom), 0, 1);
  }

  protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) {
    Rect area = Object.Area;
    var place = Matrix3x2.CreateScale(area.Size) * Matrix3x2.CreateTranslation(area.X, area.Y) * placement;
    // The placement's scale, so that line widths grow with the screen.
    float unit = Math.Abs(placement.M11);
    foreach (float height in _rulers) painter.Line(new(0, height), new(1, height), place, unit, Color.White.WithAlpha(.1f), grade);
    for (int index = 0; index < _lines.Count; index++) {
      var (line, color, isMain) = (_lines[index], Colors[index], index == _lines.Count - 1);
      for (int i = 1; i < line.Length; i++) {
        if (isMain) Shade(painter, line[i - 1], line[i], place, color, grade);
        painter.Line(line[i - 1], line[i], place, unit * (isMain ? 2 : 1.2f), color, grade);
      }
    }
  }

  /// <summary>
  /// Fills the space under a piece of line, fading to nothing at the bottom; at half height the
  /// upper edge has alpha .175.
  /// </summary>
  private static void Shade(IPainter painter, Vector2 left, Vector2 right, in Matrix3x2 place, Color color, in Grade grade) => painter.Quad(
    picture: null,
    [Vector2.Transform(left with { Y = 0 }, place), Vector2.Transform(right with { Y = 0 }, place), Vector2.Transform(right, place),
      Vector2.Transform(left, place)],
    [color.WithAlpha(0), color.WithAlpha(0), color.WithAlpha(.35f * right.Y), color.WithAlpha(.35f * left.Y)], Rect.Unit, grade);
}
