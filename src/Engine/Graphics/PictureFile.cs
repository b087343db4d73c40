using System.Globalization;
using System.Numerics;
using System.Xml;
using Morvane.Engine.Content;
using SkiaSharp;

namespace Morvane.Engine.Graphics;

/// <summary>Where a picture's file is and how large it is drawn, known without painting it.</summary>
/// <param name="Smear">How far the picture is blurred upwards and downwards, in canvas units.</param>
/// <param name="Layer">Which layer of a picture with moving parts is meant; none for all of it.</param>
internal readonly record struct PictureFile(string Path, Vector2 Size, float Smear = 0, int? Layer = null) {
  public const char LayerMark = '|';

  private const float FileUnitsPerCanvasUnit = 2;

  /// <summary>The room above and below a smeared picture, in which it fades.</summary>
  public float Margin => Smear * 2;

  /// <summary>"name~9" is the picture of that name as it looks while it rushes past, "name|2" its third layer.</summary>
  public static PictureFile Find(string name) {
    if (name.LastIndexOf(LayerMark) is > 0 and int end && int.TryParse(name[(end + 1)..], out int layer))
      return Find(name[..end]) with { Layer = layer };
    if (name.LastIndexOf('~') is > 0 and int mark && TryParse(name[(mark + 1)..], out float smear)) {
      var still = Find(name[..mark]);
      var moving = still with { Smear = smear };
      return moving with { Size = still.Size + new Vector2(0, 2 * moving.Margin) };
    }
    string path = PathOf(name);
    try {
      return new(path, (path.EndsWith(".svg") ? SvgSize(path) : BitmapSize(path)) / FileUnitsPerCanvasUnit);
    } catch (Exception error) {
      throw ContentException.In(path, error);
    }
  }

  private static string PathOf(string name) {
    if (System.IO.Path.IsPathRooted(name)) return name;
    string svg = ContentFolder.Path($"art/{name}.svg"), png = ContentFolder.Path($"art/{name}.png");
    return !File.Exists(svg) && File.Exists(png) ? png : svg;
  }

  private static Vector2 SvgSize(string path) {
    using var reader = XmlReader.Create(path, new() { DtdProcessing = DtdProcessing.Ignore });
    reader.MoveToContent();
    string[] box = (reader.GetAttribute("viewBox") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
    if (box.Length == 4 && TryParse(box[2], out float width) && TryParse(box[3], out float height)) return new(width, height);
    throw new InvalidDataException("it has no viewBox");
  }

  private static Vector2 BitmapSize(string path) {
    using var image = SKCodec.Create(path) ?? throw new InvalidDataException("it is no picture");
    return new(image.Info.Width, image.Info.Height);
  }

  private static bool TryParse(string text, out float number) =>
    float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && number > 0;
}
