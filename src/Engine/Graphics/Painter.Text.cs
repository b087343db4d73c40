using System.Numerics;
using Morvane.Engine.Text;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  // A text whose scale changes is drawn from letters of another size, as long as they aren't too far off.
  private const float MostEnlarged = 1.15f, MostShrunk = .4f;

  /// <summary>
  /// Of <see cref="GlyphCells.Effort"/>, some four milliseconds. When a frame has spent it, texts that are new wait for the next one, and
  /// the others keep the letters they have. Behind a picture that hides all nothing moves, and a popup's letters may take twice as long.
  /// </summary>
  private const float EffortOfFrame = 150, EffortWhileHidden = 2 * EffortOfFrame;

  private readonly List<GlyphCells> _styles = [];
  private float _mostEffort = EffortOfFrame;
  private bool _hidesLetters;
  private int _visit;

  public void Draw(TextBlock text, in Matrix3x2 placement, in Grade grade) {
    if (text.Letters.Length == 0) return;
    float scale = Math.Max(Length(placement.M11, placement.M12), Length(placement.M21, placement.M22));
    if (scale <= 0) return;
    ref var shown = ref text.Shown;
    bool isBusy = GlyphCells.Effort > _mostEffort;
    if (isBusy && shown.Frame < _frame - 1) {
      Pictures.LacksNothing = false;
      return;
    }
    shown.Frame = _frame;
    if (!ReferenceEquals(shown.Style, text.Style)) (shown.Style, shown.Cells) = (text.Style, CellsOf(text.Style));
    bool keepsScale = Math.Abs(scale - shown.Scale) <= 1e-4f * scale;
    if (!isBusy) shown.PaintedScale = keepsScale ? scale : ScaleWhileChanging(text, scale);
    var origin = placement.Translation;
    bool rests = keepsScale && shown.Origin == origin;
    shown.Scale = scale;
    shown.Origin = origin;

    bool isUpright = placement.M12 == 0 && placement.M21 == 0 && Math.Abs(placement.M11 + placement.M22) <= 1e-3f * scale && placement.M11 > 0;
    var place = new TextPlace(placement, scale, shown.PaintedScale, isUpright && Math.Abs(scale - shown.PaintedScale) <= 1e-3f * scale);
    if (rests) origin = new(MathF.Round(origin.X), MathF.Round(origin.Y));
    var cells = shown.Cells!;
    if (cells.HasShadow) DrawLayer(text, GlyphLayer.Shadow, place, origin, grade);
    if (cells.HasOutline) DrawLayer(text, GlyphLayer.Outline, place, origin, grade);
    for (int rim = 0; rim < text.Style.Rims.Length; rim++) DrawLayer(text, GlyphLayer.Rim + rim, place, origin, grade);
    DrawLayer(text, GlyphLayer.Fill, place, origin, grade);
  }

  private float ScaleWhileChanging(TextBlock text, float scale) {
    float painted = text.Shown.PaintedScale;
    if (text.GrowsTo > 0) return _pixelsPerUnit * text.GrowsTo;
    bool grows = scale > text.Shown.Scale;
    if (grows ? scale <= painted * MostEnlarged : scale >= painted * MostShrunk) return painted;
    // What grows out of nothing, as a popup does, is painted once for the size in which it will stand.
    return Math.Max(PictureStore.StepFor(_pixelsPerUnit, scale), grows ? _pixelsPerUnit : 0);
  }

  private readonly record struct TextPlace(Matrix3x2 Placement, float Scale, float PaintedScale, bool IsPixelExact);

  private void DrawLayer(TextBlock text, GlyphLayer layer, in TextPlace place, Vector2 origin, in Grade grade) {
    var cells = text.Shown.Cells!;
    var colors = new VertexColors(grade);
    Color? color = null;
    foreach (ref readonly var letter in text.Letters) {
      if (letter.Kind != LetterKind.Glyph) continue;
      if (letter.Color != color) {
        color = letter.Color;
        colors = new VertexColors(Colored(grade, color, layer));
      }
      var painted = layer == GlyphLayer.Fill && color != null ? GlyphLayer.PlainFill : layer;
      float size = GlyphCells.RoundSize(letter.Size * place.PaintedScale);
      if (place.IsPixelExact) {
        float x = letter.Position.X * place.Scale, y = MathF.Round(-letter.Position.Y * place.Scale);
        var cell = cells.Get(letter.Face, letter.Glyph, size, GlyphCells.PlaceOf(size, ref x), painted, _visit);
        if (cell.Sprite is not { } sprite) continue;
        float left = origin.X + x + cell.Left, top = origin.Y + y + cell.Top;
        var box = new Box { Left = left, Top = top, Right = left + sprite.Width, Bottom = top + sprite.Height };
        Upright(sprite, box, Texels(sprite, Rect.Unit, box), colors);
      } else {
        var cell = cells.Get(letter.Face, letter.Glyph, size, place: 0, painted, _visit);
        if (cell.Sprite is not { } sprite) continue;
        float unit = letter.Size / size;
        var area = new Rect(letter.Position.X + cell.Left * unit, letter.Position.Y - (cell.Top + sprite.Height) * unit, sprite.Width * unit,
          sprite.Height * unit);
        Turned(sprite, place.Placement, area, Rect.Unit, colors);
      }
    }
  }

  // A colour within the text replaces the fill; outline and shadow only fade with it.
  private static Grade Colored(Grade grade, Color? color, GlyphLayer layer) {
    if (color is { } given) grade.Tint *= layer == GlyphLayer.Fill ? given : Color.White.WithAlpha(given.A);
    return grade;
  }

  private GlyphCells CellsOf(TextStyle style) {
    foreach (var cells in _styles)
      if (cells.Style.LooksLike(style)) return cells;
    var added = new GlyphCells(_pages, style);
    _styles.Add(added);
    return added;
  }
}
