using System.Collections.Concurrent;
using System.Numerics;
using Morvane.Engine.Content;
using Morvane.Engine.Drawings;
using SkiaSharp;

namespace Morvane.Engine.Graphics;

/// <summary>All pictures under content/art by their names, such as "kit/panel"; others by their full path.</summary>
public static class Pictures {
  private static readonly Dictionary<string, Picture> Known = [];
  private static readonly ConcurrentQueue<string> Changed = [];
  private static Painter? _painter;
  private static FileSystemWatcher? _watcher;

  /// <summary>Whether all pictures that were asked for can be shown.</summary>
  public static bool AllReady => _painter?.Pictures.AllReady ?? true;

  /// <summary>Whether all that is on the screen can be shown, letters too. What is hidden may still be on its way.</summary>
  public static bool AllSeenReady => _painter?.Pictures is not { } store || store.LacksNothing || store.AllReady && !_painter.IsLive;

  /// <summary>For how long the pictures are kept that are asked for or drawn now.</summary>
  public static Lease Lease { get; set; } = Lease.Screen;

  /// <summary>A picture that can't be read is reported once and drawn as nothing.</summary>
  public static Picture Get(string name) {
    if (Known.TryGetValue(name, out var picture)) return picture;
    return Known[name] = Read(name);
  }

  /// <summary>Has pictures painted before they are shown.</summary>
  public static void Load(IEnumerable<string> names) {
    foreach (string name in names) AskFor(Get(name));
  }

  /// <summary>Pixels that were leased for so long or less may make room for others, unless they are asked for again by the next frame.</summary>
  public static void End(Lease longest) => _painter?.End(longest);

  /// <summary>The same for one picture, unless it stays for the whole run.</summary>
  public static void End(Picture picture) => _painter?.End(picture);

  /// <summary>The pictures that this asks for stay for the whole run.</summary>
  public static void Keep(Action ask) {
    var before = Lease;
    Lease = Lease.Run;
    try { ask(); }
    finally { Lease = before; }
  }

  /// <summary>From now on a picture is painted again when its file is saved.</summary>
  public static void WatchFiles() {
    if (_watcher != null) return;
    _watcher = new(ContentFolder.Path("art")) { IncludeSubdirectories = true, EnableRaisingEvents = true };
    _watcher.Changed += (_, file) => Changed.Enqueue(file.Name ?? "");
    _watcher.Created += (_, file) => Changed.Enqueue(file.Name ?? "");
    _watcher.Renamed += (_, file) => Changed.Enqueue(file.Name ?? "");
  }

  /// <summary>Paints a picture once, small and for nobody, to find mistakes in its file. Any thread may ask.</summary>
  public static string? MistakeIn(string name) {
    try {
      if (PictureFile.Find(name).Path is var path && path.EndsWith(".svg")) CheckParts(path);
      var painting = new Painting(new Picture(name, PictureFile.Find(name).Size), scale: .25f);
      painting.Paint();
      if (painting.Error is { } error) return error.Message;
      bool isEmpty = painting.Bitmap!.GetPixelSpan().IndexOfAnyExcept((byte)0) < 0;
      painting.FreeBitmap();
      return isEmpty ? "it shows nothing" : null;
    } catch (Exception error) {
      return error.Message;
    }
  }

  /// <summary>A picture so many pixels wide, with straight alpha, for the system to show. Any thread may ask.</summary>
  public static SKBitmap? PaintAlone(string name, int width) {
    var picture = Read(name);
    if (picture.Size == Vector2.Zero) return null;
    var painting = new Painting(picture, width / picture.Size.X);
    painting.Paint();
    if (painting.Error is { } error) {
      Faults.Report(error, $"picture {name}");
      return null;
    }
    var alone = new SKBitmap(painting.Width, painting.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
    using (var pixels = painting.Bitmap!.PeekPixels())
      pixels.ReadPixels(alone.Info, alone.GetPixels(), alone.RowBytes, TexturePages.Border, TexturePages.Border);
    painting.FreeBitmap();
    return alone;
  }

  internal static Picture GetLayer(Picture whole, int layer) {
    string name = $"{whole.Name}{PictureFile.LayerMark}{layer}";
    return Known.TryGetValue(name, out var known) ? known : Known[name] = new(name, whole.Size) { MostPixels = whole.MostPixels };
  }

  internal static void BeginDrawing() => _painter?.Pictures.BeginDrawing();

  internal static void EndDrawing() => _painter?.Pictures.IsDrawing = false;

  /// <summary>While the scene is drawn: whether a graphic is ready, without the frame missing it if it isn't.</summary>
  internal static bool AskAhead(UI.Graphic graphic) {
    EndDrawing();
    bool isReady = graphic.IsReady;
    _painter?.Pictures.IsDrawing = true;
    return isReady;
  }

  internal static void Open(Painter painter) => _painter = painter;

  /// <summary>The pixels go with their window: a later one paints them anew, and a run without one waits for none.</summary>
  internal static void Close() {
    _painter?.Pictures.Close();
    _painter = null;
  }

  /// <summary>Has the picture painted if it isn't yet, and tells whether it can be shown.</summary>
  internal static bool AskFor(Picture picture) {
    if (_painter == null || picture.Size == Vector2.Zero) return true;
    _painter.Pictures.Ask(picture);
    return picture.HasPixels;
  }

  internal static void PaintAnew(Picture picture) => _painter?.Pictures.MarkOld(picture);

  internal static void TakeChanges() {
    while (Changed.TryDequeue(out string? file)) {
      string name = Path.ChangeExtension(file, null).Replace('\\', '/');
      if (!Known.TryGetValue(name, out var picture)) continue;
      var now = Read(name);
      foreach (var changed in (picture.ReadPuppet?.Layers ?? []).Select(layer => layer.Picture).Append(picture)) {
        (changed.Size, changed.MostPixels, changed.ReadPuppet) = (now.Size, now.MostPixels, null);
        PaintAnew(changed);
      }
    }
  }

  /// <summary>The picture at rest doesn't show all of them.</summary>
  private static void CheckParts(string path) {
    using var file = new SvgFile(path);
    using var nowhere = new SKNoDrawCanvas(1, 1);
    if (new PartedDrawing(file).Parts.Count > 1) SvgPainter.Paint(file, nowhere, SKRect.Create(1, 1), layer: ..file.Root.End);
  }

  private static Picture Read(string name) {
    try {
      var file = PictureFile.Find(name);
      return new(name, file.Size) { MostPixels = file.MostPixels };
    } catch (Exception error) {
      Faults.Report(error, $"picture {name}");
      return new(name, Vector2.Zero);
    }
  }
}
