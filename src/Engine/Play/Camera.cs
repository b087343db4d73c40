using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;
using Morvane.Engine.Window;
using SkiaSharp;

namespace Morvane.Engine.Play;

/// <summary>Takes a play's pictures into a folder. The game stands still while they are painted and taken.</summary>
public sealed class Camera(GameWindow window, string folder) {
  /// <summary>Around a filmed object, as a share of its size: what moves seldom stays within its rectangle.</summary>
  private const float Margin = .2f;

  /// <summary>Paints what can be seen now, so that a picture that fails is reported.</summary>
  internal void Look() => window.FinishPictures(World.Draw);

  internal void Shoot(string file) {
    using var image = Take();
    Screenshot.Save(image.PeekPixels(), Path.Combine(folder, file));
  }

  internal FilmStrip StartFilm(int frames, SceneObject? thing) {
    var screen = SKRect.Create(window.Size.X, window.Size.Y);
    var area = thing is null ? screen : SKRect.Intersect(Around(thing), screen);
    return area.Width >= 1 && area.Height >= 1 ? new(frames, SKRectI.Round(area)) : throw new PlayException("it has no area in the window");
  }

  internal void Film(FilmStrip strip, double seconds) {
    using var image = Take();
    strip.Add(image, seconds);
  }

  internal void Save(FilmStrip strip, string file) => Screenshot.Save(strip.Pixels, Path.Combine(folder, file));

  private SKImage Take() {
    Look();
    return window.Capture(World.Draw);
  }

  private static SKRect Around(SceneObject thing) {
    var area = thing.Area;
    Vector2 one = Pointer.ToPixel(thing.ToWorldPoint(new(area.X, area.Y)));
    Vector2 other = Pointer.ToPixel(thing.ToWorldPoint(new(area.Right, area.Top)));
    var box = new SKRect(one.X, one.Y, other.X, other.Y).Standardized;
    return SKRect.Inflate(box, box.Width * Margin, box.Height * Margin);
  }
}
