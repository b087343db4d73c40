using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>Paints the scene into the window.</summary>
public sealed partial class Painter : IPainter {
  private const int FramesBeforePreparing = 3;

  private static readonly Box White =
    new() { Left = TexturePages.WhiteSpot, Top = TexturePages.WhiteSpot, Right = TexturePages.WhiteSpot, Bottom = TexturePages.WhiteSpot };

  private readonly TexturePages _pages = new();
  private readonly Batch _batch = new();
  private readonly Vector2 _canvas;
  private Vector2 _size;
  private float _pixelsPerUnit;
  private bool _putsOff;

  /// <summary>New pictures or a new popup take what a software renderer had written its last frames into.</summary>
  private bool _takesMemory;

  /// <param name="canvas">The size of the canvas that always fits into the window.</param>
  internal Painter(Vector2 canvas) {
    _canvas = canvas;
    Pictures = new(_pages);
    Graphics.Pictures.Open(this);
  }

  internal PictureStore Pictures { get; }

  /// <summary>Frames come by themselves. Only one of them tells what a new screen lacks, and many updates may pass before it.</summary>
  internal bool IsLive { get; set; }

  /// <summary>The frame has had much else to do, such as making a popup: new pictures and letters wait for the next one, but not longer.</summary>
  internal bool IsCrowded { get; set; }

  internal void Begin(Vector2 size) {
    BeginAnew(size);
    Trim();
    Graphics.Pictures.TakeChanges();
    _putsOff = IsCrowded && !_putsOff;
    IsCrowded = false;
    _frame++;
    _takesMemory = _putsOff || Pictures.Update(_pixelsPerUnit);
    if (!_takesMemory) {
      Time.Sweeping.InCalmFrame();
      _pages.CloseGaps();
    }
    Text.GlyphCells.Effort = _putsOff ? float.PositiveInfinity : 0;
    (_mostEffort, _hidesLetters) = (_hidesLetters ? EffortWhileHidden : EffortOfFrame, false);
    if (_frame > FramesBeforePreparing) {
      RehearseNext();
      _pages.StockUp();
    }
  }

  /// <summary>For one more picture within the same frame, which takes over and prepares nothing.</summary>
  internal void BeginAnew(Vector2 size) {
    _size = size;
    _pixelsPerUnit = Math.Min(size.X / _canvas.X, size.Y / _canvas.Y);
    _clip = default;
    _clips.Clear();
    _clipNumber = 0;
    _batch.Begin(size);
  }

  /// <summary>Paints what has been drawn so far; needed only before drawing by other means.</summary>
  public void Flush() {
    if (_takesMemory) _pages.FreeRoom();
    _batch.Flush();
    if (_takesMemory) _pages.KeepRoom();
  }

  public void Draw(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) {
    if (Find(picture, placement, area, part) is not { } sprite) return;
    if (picture.Pixels is SnapshotPixels && HidesAll(placement, area, grade)) {
      _batch.DropAll();
      _hidesLetters = Text.GlyphCells.Effort > 0;
    }
    Draw(sprite, placement, area, part, grade);
  }

  private Sprite? Find(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part) {
    if (picture.Size.X <= 0 || area.Width == 0 || area.Height == 0) return null;
    float x = Length(placement.M11, placement.M12) * area.Width / (picture.Size.X * part.Width);
    float y = Length(placement.M21, placement.M22) * area.Height / (picture.Size.Y * part.Height);
    return Pictures.Find(picture, Math.Min(Math.Abs(x), Math.Abs(y)));
  }

  private void Draw(Sprite sprite, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) {
    var colors = new VertexColors(grade);
    if (placement.M12 == 0 && placement.M21 == 0) {
      var box = new Box(placement, area);
      if (part == Rect.Unit && Rests(sprite, box)) box.Settle(sprite.Width, sprite.Height);
      Upright(sprite, box, Texels(sprite, part, box), colors);
    } else {
      Turned(sprite, placement, area, part, colors);
    }
  }

  public void DrawSliced(Picture picture, in Matrix3x2 placement, in Rect area, in Insets slice, in Grade grade) {
    if (picture.Size.X <= 0 || area.Width <= 0 || area.Height <= 0) return;
    float xScale = Length(placement.M11, placement.M12), yScale = Length(placement.M21, placement.M22), scale = Math.Min(xScale, yScale);
    if (scale <= 0 || Pictures.Find(picture, scale) is not { } sprite) return;
    var colors = new VertexColors(grade);

    // Corners keep their shape on a canvas that is stretched, and shrink together when there is no room for them.
    float shrink = Math.Min(1,
      Math.Min(area.Width * xScale / ((slice.Left + slice.Right) * scale), area.Height * yScale / ((slice.Top + slice.Bottom) * scale)));
    float xUnit = scale * shrink / xScale, yUnit = scale * shrink / yScale;
    float texelsX = sprite.Width / picture.Size.X, texelsY = sprite.Height / picture.Size.Y;

    bool upright = placement.M12 == 0 && placement.M21 == 0 && placement.M11 > 0 && placement.M22 < 0;
    var toPixels = placement;
    var outer = area;
    if (upright) {
      var box = new Box(placement, area);
      if (Rests(sprite, box)) box.Round();
      toPixels = new(1, 0, 0, -1, 0, 0);
      outer = new(box.Left, -box.Bottom, box.Right - box.Left, box.Bottom - box.Top);
      xUnit = yUnit = scale * shrink;
    }
    Span<float> x = [outer.X, outer.X + slice.Left * xUnit, outer.Right - slice.Right * xUnit, outer.Right];
    Span<float> y = [outer.Y, outer.Y + slice.Bottom * yUnit, outer.Top - slice.Top * yUnit, outer.Top];
    float insetX = slice.Left == 0 && slice.Right == 0 ? .5f : 0, insetY = slice.Top == 0 && slice.Bottom == 0 ? .5f : 0;
    Span<float> u = [
      sprite.X + insetX, sprite.X + slice.Left * texelsX, sprite.X + sprite.Width - slice.Right * texelsX, sprite.X + sprite.Width - insetX,
    ];
    Span<float> v = [sprite.Y + sprite.Height - insetY, sprite.Y + sprite.Height - slice.Bottom * texelsY, sprite.Y + slice.Top * texelsY,
      sprite.Y + insetY];
    if (insetX > 0) (u[1], u[2]) = (u[0], u[3]);
    if (insetY > 0) (v[1], v[2]) = (v[0], v[3]);

    for (int row = 0; row < 3; row++) {
      if (y[row + 1] <= y[row]) continue;
      for (int column = 0; column < 3; column++) {
        if (x[column + 1] <= x[column]) continue;
        Placed(sprite, toPixels, new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]), new() {
          Left = u[column] * sprite.TexelWidth, Right = u[column + 1] * sprite.TexelWidth,
          Bottom = v[row] * sprite.TexelHeight, Top = v[row + 1] * sprite.TexelHeight,
        }, colors);
      }
    }
  }

  public void Fill(in Matrix3x2 placement, in Rect area, in Grade grade) {
    Placed(PlainTexture(), placement, area, White, new VertexColors(grade));
  }

  public void Quad(Picture? picture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Color> tints, in Rect part, in Grade grade) {
    Sprite? sprite = null;
    if (picture != null) {
      if (picture.Size.X <= 0) return;
      float x = Math.Max(Vector2.Distance(corners[0], corners[1]), Vector2.Distance(corners[3], corners[2])) / (picture.Size.X * part.Width);
      float y = Math.Max(Vector2.Distance(corners[0], corners[3]), Vector2.Distance(corners[1], corners[2])) / (picture.Size.Y * part.Height);
      sprite = Pictures.Find(picture, Math.Min(x, y));
      if (sprite == null) return;
    }
    var texels = sprite is null ? White : Inside(sprite, part);
    var quad = new Quad(
      Corner(corners[0], new(texels.Left, texels.Bottom), grade, tints[0]), Corner(corners[1], new(texels.Right, texels.Bottom), grade, tints[1]),
      Corner(corners[2], new(texels.Right, texels.Top), grade, tints[2]), Corner(corners[3], new(texels.Left, texels.Top), grade, tints[3]));
    bool isGraded = new VertexColors(grade).IsGraded;
    if (sprite is null) _batch.Add(PlainTexture(), quad, isGraded, _clip);
    else Show(sprite, quad, isGraded);

    static Vertex Corner(Vector2 at, Vector2 texel, in Grade grade, in Color tint) =>
      new(at, texel, new(grade with { Tint = grade.Tint * tint }));
  }

  // Plain areas join the run of a page, whichever it is; large pictures have no white spot.
  private uint PlainTexture() => _pages.IsPage(_batch.Texture) ? _batch.Texture : _pages.FirstPage;

  private void Upright(Sprite sprite, in Box box, in Box texels, in VertexColors colors) => Show(sprite, new(
    new(new(box.Left, box.Bottom), new(texels.Left, texels.Bottom), colors),
    new(new(box.Right, box.Bottom), new(texels.Right, texels.Bottom), colors),
    new(new(box.Right, box.Top), new(texels.Right, texels.Top), colors),
    new(new(box.Left, box.Top), new(texels.Left, texels.Top), colors)), colors.IsGraded);

  // A turned picture takes its transparent border along, which makes its edges smooth: up to the border's middle, since what an
  // earlier picture has left beyond it would shine through.
  private void Turned(Sprite sprite, in Matrix3x2 placement, Rect area, Rect part, in VertexColors colors) {
    if (part == Rect.Unit) {
      float x = .5f / sprite.Width, y = .5f / sprite.Height;
      area = new(area.X - x * area.Width, area.Y - y * area.Height, area.Width * (1 + 2 * x), area.Height * (1 + 2 * y));
      part = new(-x, -y, 1 + 2 * x, 1 + 2 * y);
    }
    Placed(sprite, placement, area, new() {
      Left = (sprite.X + part.X * sprite.Width) * sprite.TexelWidth, Right = (sprite.X + part.Right * sprite.Width) * sprite.TexelWidth,
      Bottom = (sprite.Y + (1 - part.Y) * sprite.Height) * sprite.TexelHeight,
      Top = (sprite.Y + (1 - part.Top) * sprite.Height) * sprite.TexelHeight,
    }, colors);
  }

  private void Placed(Sprite sprite, in Matrix3x2 placement, in Rect area, in Box texels, in VertexColors colors) =>
    Show(sprite, Place(placement, area, texels, colors), colors.IsGraded);

  private void Placed(uint texture, in Matrix3x2 placement, in Rect area, in Box texels, in VertexColors colors) =>
    _batch.Add(texture, Place(placement, area, texels, colors), colors.IsGraded, _clip);

  private static Quad Place(in Matrix3x2 placement, in Rect area, in Box texels, in VertexColors colors) => new(
    new(Vector2.Transform(new(area.X, area.Y), placement), new(texels.Left, texels.Bottom), colors),
    new(Vector2.Transform(new(area.Right, area.Y), placement), new(texels.Right, texels.Bottom), colors),
    new(Vector2.Transform(new(area.Right, area.Top), placement), new(texels.Right, texels.Top), colors),
    new(Vector2.Transform(new(area.X, area.Top), placement), new(texels.Left, texels.Top), colors));

  // An enlarged picture is sampled up to half a pixel inside, or its edges would fade into the border.
  private static Box Texels(Sprite sprite, in Rect part, in Box box) {
    float width = part.Width * sprite.Width, height = part.Height * sprite.Height;
    float insetX = Math.Clamp(.5f - .5f * width / Math.Abs(box.Right - box.Left), 0, .5f);
    float insetY = Math.Clamp(.5f - .5f * height / Math.Abs(box.Bottom - box.Top), 0, .5f);
    float left = sprite.X + part.X * sprite.Width, top = sprite.Y + (1 - part.Top) * sprite.Height;
    return new() {
      Left = (left + insetX) * sprite.TexelWidth, Right = (left + width - insetX) * sprite.TexelWidth,
      Top = (top + insetY) * sprite.TexelHeight, Bottom = (top + height - insetY) * sprite.TexelHeight,
    };
  }

  private static float Length(float x, float y) => y == 0 ? Math.Abs(x) : x == 0 ? Math.Abs(y) : MathF.Sqrt(x * x + y * y);

  /// <summary>An upright area in pixels; edges may be swapped in a mirrored picture.</summary>
  private struct Box {
    public float Left, Top, Right, Bottom;

    public Box(in Matrix3x2 placement, in Rect area) {
      Left = placement.M31 + area.X * placement.M11;
      Right = placement.M31 + area.Right * placement.M11;
      Bottom = placement.M32 + area.Y * placement.M22;
      Top = placement.M32 + area.Top * placement.M22;
    }

    public void Round() {
      (Left, Right) = (MathF.Round(Left), MathF.Round(Right));
      (Top, Bottom) = (MathF.Round(Top), MathF.Round(Bottom));
    }

    /// <summary>
    /// Moves by less than a pixel so that each pixel of the picture meets one of the screen, if it is shown in the size for which it was
    /// painted.
    /// </summary>
    public void Settle(int width, int height) {
      Settle(ref Left, ref Right, width);
      Settle(ref Top, ref Bottom, height);
    }

    private static void Settle(ref float low, ref float high, int pixels) {
      if (Math.Abs(high - low - pixels) < 1) {
        low = MathF.Round((low + high - pixels) / 2);
        high = low + pixels;
      }
    }
  }
}
