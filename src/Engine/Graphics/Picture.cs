using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>A picture by its name. Its size is known at once, its pixels come later from another thread.</summary>
public sealed class Picture(string name, Vector2 size) {
  public string Name { get; } = name;

  /// <summary>In canvas units.</summary>
  public Vector2 Size { get; internal set; } = size;

  /// <inheritdoc cref="PictureFile.MostPixels"/>
  internal float MostPixels { get; set; }

  /// <summary>Has pixels to show; always true without a window. To ask is enough to have it painted.</summary>
  public bool IsReady => Pictures.AskFor(this);

  /// <summary>Its moving parts, read from the file when they are first asked for.</summary>
  public Puppets.Puppet Puppet => ReadPuppet ??= new(this);

  internal Puppets.Puppet? ReadPuppet { get; set; }

  /// <summary>Known once it has been painted.</summary>
  internal Silhouette? Silhouette { get; set; }

  /// <summary>Shaders read it, who know nothing of pieces.</summary>
  internal bool StaysWhole {
    get;
    set {
      if (value != field) Pictures.PaintAnew(this);
      field = value;
    }
  }

  internal bool HasPixels { get; set; }

  internal PicturePixels? Pixels { get; set; }

  /// <summary>A snapshot is given back at once, and shows nothing from then on. Other pictures are shared, and stay.</summary>
  internal void LetGo() {
    if (Pixels is not SnapshotPixels snapshot) return;
    TexturePages.ReleaseTexture(snapshot.Current!.Texture);
    Pixels = null;
    Size = Vector2.Zero;
  }
}
