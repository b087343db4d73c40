using System.Globalization;
using Morvane.Engine.Text;
using SkiaSharp;

namespace Morvane.Engine.Play;

/// <summary>One area of the window at moments in a row, as a sheet that is read like a page. Each frame has its time below it.</summary>
internal sealed class FilmStrip : IDisposable {
  private const int LongestSide = 2000, Gap = 4, Caption = 18;

  /// <summary>Width to height.</summary>
  private const double SheetShape = 1.3;

  private readonly SKRectI _area;
  private readonly SKSizeI _frame;
  private readonly SKBitmap _sheet;
  private readonly int _columns;
  private int _count;

  public FilmStrip(int frames, SKRectI area) {
    _area = area;
    _columns = Math.Clamp((int)Math.Ceiling(Math.Sqrt(SheetShape * frames * area.Height / area.Width)), 1, frames);
    int rows = (frames + _columns - 1) / _columns;
    float scale = Math.Min(1, (float)LongestSide / Math.Max(_columns * area.Width, rows * area.Height));
    _frame = new((int)Math.Ceiling(area.Width * scale), (int)Math.Ceiling(area.Height * scale));
    _sheet = new(_columns * (_frame.Width + Gap) - Gap, rows * (_frame.Height + Caption), SKColorType.Rgba8888, SKAlphaType.Opaque);
    _sheet.Erase(SKColors.Black);
  }

  public SKPixmap Pixels => _sheet.PeekPixels();

  public void Add(SKImage window, double seconds) {
    var (row, column) = Math.DivRem(_count++, _columns);
    var place = SKRect.Create(column * (_frame.Width + Gap), row * (_frame.Height + Caption), _frame.Width, _frame.Height);
    using var canvas = new SKCanvas(_sheet);
    using var font = new SKFont(Typeface.Get("Bold").Outlines, size: 13);
    using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
    canvas.DrawImage(window, _area, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    canvas.DrawText(seconds.ToString("0.00 s", CultureInfo.InvariantCulture), place.Left + 2, place.Bottom + 13, SKTextAlign.Left, font, white);
  }

  public void Dispose() => _sheet.Dispose();
}
