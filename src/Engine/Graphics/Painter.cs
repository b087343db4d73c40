using System.Numerics;
using System.Runtime.CompilerServices;

namespace Morvane.Engine.Graphics;

/// <summary>Paints the scene into the window.</summary>
public sealed unsafe partial class Painter : IPainter {
  private const int FramesBeforePreparing = 3;

  private readonly TexturePages _pages = new();
  private readonly Batch _batch = new();
  private readonly Vector2 _canvas;
  private Vector2 _size;
  private float _pixelsPerUnit;
  private bool _putsOff;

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
    _size = size;
    _pixelsPerUnit = Math.Min(size.X / _canvas.X, size.Y / _canvas.Y);
    Trim();
    Graphics.Pictures.TakeChanges();
    _putsOff = IsCrowded && !_putsOff;
    IsCrowded = false;
    if (!_putsOff && !Pictures.Update(_pixelsPerUnit)) {
      Time.Sweeping.InCalmFrame();
      _pages.CloseGaps();
    }
    _clip = default;
    _clips.Clear();
    _clipNumber = 0;
    _frame++;
    Text.GlyphCells.Effort = _putsOff ? float.PositiveInfinity : 0;
    _batch.Begin(size);
    if (_frame > FramesBeforePreparing) {
      RehearseNext();
      _pages.StockUp();
    }
  }

  /// <summary>Paints what has been drawn so far; needed only before drawing by other means.</summary>
  public void Flush() => _batch.Flush();

  public void Draw(Picture picture, in Matrix3x2 placement, in Rect area, in Rect part, in Grade grade) {
    if (Find(picture, placement, area, part) is not { } sprite) return;
    if (picture.Pixels is SnapshotPixels && HidesAll(placement, area, grade)) _batch.DropAll();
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
    const float white = TexturePages.WhiteSpot;
    Placed(PlainTexture(), placement, area, new() { Left = white, Right = white, Bottom = white, Top = white }, new VertexColors(grade));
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
    var tinted = grade;
    bool graded = new VertexColors(grade).IsGraded;
    var vertices = _batch.Add(sprite?.Texture ?? PlainTexture(), graded, _clip);
    for (int i = 0; i < 4; i++) {
      tinted.Tint = grade.Tint * tints[i];
      var texel = new Vector2(TexturePages.WhiteSpot);
      if (sprite != null) {
        float u = i is 0 or 3 ? part.X : part.Right, v = i < 2 ? 1 - part.Y : 1 - part.Top;
        texel = new((sprite.X + .5f + u * (sprite.Width - 1)) * sprite.TexelWidth,
          (sprite.Y + .5f + v * (sprite.Height - 1)) * sprite.TexelHeight);
      }
      Set(vertices + i, corners[i], texel, new VertexColors(tinted));
    }
    if (sprite != null) TakeApart(sprite, graded);
  }

  // Plain areas join the run of a page, whichever it is; large pictures have no white spot.
  private uint PlainTexture() => _pages.IsPage(_batch.Texture) ? _batch.Texture : _pages.FirstPage;

  private void Upright(Sprite sprite, in Box box, in Box texels, in VertexColors colors) {
    var corners = _batch.Add(sprite.Texture, colors.IsGraded, _clip);
    Set(corners, new(box.Left, box.Bottom), new(texels.Left, texels.Bottom), colors);
    Set(corners + 1, new(box.Right, box.Bottom), new(texels.Right, texels.Bottom), colors);
    Set(corners + 2, new(box.Right, box.Top), new(texels.Right, texels.Top), colors);
    Set(corners + 3, new(box.Left, box.Top), new(texels.Left, texels.Top), colors);
    TakeApart(sprite, colors.IsGraded);
  }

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

  private void Placed(Sprite sprite, in Matrix3x2 placement, in Rect area, in Box texels, in VertexColors colors) {
    Placed(sprite.Texture, placement, area, texels, colors);
    TakeApart(sprite, colors.IsGraded);
  }

  private void Placed(uint texture, in Matrix3x2 placement, in Rect area, in Box texels, in VertexColors colors) {
    var corners = _batch.Add(texture, colors.IsGraded, _clip);
    Set(corners, Vector2.Transform(new(area.X, area.Y), placement), new(texels.Left, texels.Bottom), colors);
    Set(corners + 1, Vector2.Transform(new(area.Right, area.Y), placement), new(texels.Right, texels.Bottom), colors);
    Set(corners + 2, Vector2.Transform(new(area.Right, area.Top), placement), new(texels.Right, texels.Top), colors);
    Set(corners + 3, Vector2.Transform(new(area.X, area.Top), placement), new(texels.Left, texels.Top), colors);
  }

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

  [MethodImpl(MethodImplOptions.AggressiveInlining)]
  private static void Set(Vertex* vertex, Vector2 position, Vector2 texel, in VertexColors colors) {
    vertex->Position = position;
    vertex->Texel = texel;
    vertex->Tint = colors.Tint;
    vertex->Grade = colors.Grade;
    vertex->Mode = colors.Mode;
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
