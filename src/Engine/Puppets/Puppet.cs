using Morvane.Engine.Content;
using Morvane.Engine.Drawings;
using Morvane.Engine.Graphics;

namespace Morvane.Engine.Puppets;

/// <summary>A picture as the parts that clips can move. Its layers are painted only once somebody asks whether they are ready.</summary>
public sealed class Puppet {
  private static readonly PicturePart[] OnlyTheWhole = [new("", Parent: -1, Pivot: new(.5f), IsHidden: false)];

  internal Puppet(Picture picture) {
    if (picture.Size.X <= 0) return;
    string path = picture.Name;
    try {
      path = PictureFile.Find(picture.Name).Path;
      if (!path.EndsWith(".svg")) return;
      using var file = new SvgFile(path);
      var drawing = new PartedDrawing(file);
      Parts = [.. drawing.Parts];
      // A blurred copy moves only as a whole.
      if (Parts.Length == 1 || picture.Name.AsSpan().ContainsAny('~', '@')) return;
      Layers = [.. drawing.Layers.Select((layer, i) => (layer.Part, Pictures.GetLayer(picture, i)))];
    } catch (Exception error) {
      Faults.Report(ContentException.In(path, error), $"picture {picture.Name}");
    }
  }

  public PicturePart[] Parts { get; } = OnlyTheWhole;

  /// <summary>In the order in which they are drawn; none for a picture that is all of one piece.</summary>
  public (int Part, Picture Picture)[] Layers { get; } = [];

  /// <summary>To ask is enough to have the layers painted.</summary>
  public bool IsReady {
    get {
      bool ready = true;
      foreach (var layer in Layers) ready &= layer.Picture.IsReady;
      return ready;
    }
  }

  public bool Has(string part) => Array.Exists(Parts, known => known.Name == part);
}
