using System.Globalization;
using System.Numerics;
using System.Text;
using Morvane.Engine.Content;
using Morvane.Engine.Drawings;
using SkiaSharp;

namespace Morvane.Engine.Graphics;

/// <summary>Where a picture's file is and how large it is drawn, known without painting it.</summary>
/// <param name="MostPixels">Of its longer side. A soft light says so itself: it gains nothing from being painted large.</param>
/// <param name="Smear">How far the picture is blurred upwards and downwards, in canvas units.</param>
/// <param name="Softness">How far out of focus it is, in canvas units.</param>
/// <param name="Layer">Which layer of a picture with moving parts is meant; none for all of it.</param>
internal readonly record struct PictureFile(string Path, Vector2 Size, float MostPixels, float Smear = 0, float Softness = 0, int? Layer = null) {
  public const char LayerMark = '|';

  /// <summary>In canvas units. What is as wide as the window lies behind everything, and is soft enough for the largest screens.</summary>
  public const float WidthOfBackgrounds = 960;

  private const float FileUnitsPerCanvasUnit = 2, MostPixelsOfAny = 4096, MostPixelsOfBackgrounds = 2560;

  /// <summary>So many pixels to the unit are enough for a picture that is one unit out of focus.</summary>
  private const float PixelsForSoftness = 1.5f;

  /// <summary>Bytes within which the opening tag of a drawing ends.</summary>
  private const int LongestHead = 4096;

  /// <summary>The room above and below a smeared picture, in which it fades.</summary>
  public float Margin => Smear * 2;

  /// <summary>"name~9" is the picture of that name as it looks while it rushes past, "name@2" as it looks far behind what is in focus, "name|2" its third layer.</summary>
  public static PictureFile Find(string name) {
    if (name.LastIndexOf(LayerMark) is > 0 and int end && int.TryParse(name[(end + 1)..], out int layer))
      return Find(name[..end]) with { Layer = layer };
    if (name.LastIndexOf('~') is > 0 and int mark && TryParse(name[(mark + 1)..], out float smear)) {
      var still = Find(name[..mark]);
      var moving = still with { Smear = smear };
      return moving with { Size = still.Size + new Vector2(0, 2 * moving.Margin) };
    }
    if (name.LastIndexOf('@') is > 0 and int sign && TryParse(name[(sign + 1)..], out float softness)) {
      var sharp = Find(name[..sign]);
      return sharp with { Softness = softness, MostPixels = MathF.Min(sharp.MostPixels, MathF.Max(sharp.Size.X, sharp.Size.Y) * PixelsForSoftness / softness) };
    }
    string path = PathOf(name);
    try {
      var (size, mostPixels) = path.EndsWith(".svg") ? ReadSvg(path) : (BitmapSize(path), MostPixelsOfAny);
      return new(path, size / FileUnitsPerCanvasUnit, mostPixels);
    } catch (Exception error) {
      throw ContentException.In(path, error);
    }
  }

  private static string PathOf(string name) {
    if (System.IO.Path.IsPathRooted(name)) return name;
    string svg = ContentFolder.Path($"art/{name}.svg"), png = ContentFolder.Path($"art/{name}.png");
    return !File.Exists(svg) && File.Exists(png) ? png : svg;
  }

  private static (Vector2 Size, float MostPixels) ReadSvg(string path) {
    using var file = File.OpenHandle(path);
    Span<byte> head = stackalloc byte[LongestHead];
    var root = SvgElement.RootAlone(Encoding.UTF8.GetString(head[..RandomAccess.Read(file, head, fileOffset: 0)]));
    var box = SvgValues.ViewBox(root);
    bool isBackground = box.Width / FileUnitsPerCanvasUnit >= WidthOfBackgrounds;
    return (new(box.Width, box.Height), root.Number("data-most-pixels", isBackground ? MostPixelsOfBackgrounds : MostPixelsOfAny));
  }

  private static Vector2 BitmapSize(string path) {
    using var image = SKCodec.Create(path) ?? throw new InvalidDataException("it is no picture");
    return new(image.Info.Width, image.Info.Height);
  }

  private static bool TryParse(string text, out float number) =>
    float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && number > 0;
}
