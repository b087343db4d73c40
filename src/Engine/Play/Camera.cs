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
  private const int Grid = 31;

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

  /// <summary>Red, green and blue at a grid of points across an object.</summary>
  internal byte[] Sample(SceneObject thing) {
    using var image = Take();
    using var pixels = image.PeekPixels();
    var area = thing.Area;
    return [.. Enumerable.Range(0, Grid * Grid).SelectMany(i => {
      var at =
        Pointer.ToPixel(thing.ToWorldPoint(new Vector2(area.X, area.Y) + area.Size * new Vector2(i % Grid + .47f, i / Grid + .47f) / Grid));
      var color = pixels.GetPixelColor(Math.Clamp((int)at.X, 0, image.Width - 1), Math.Clamp((int)at.Y, 0, image.Height - 1));
      return new[] { color.Red, color.Green, color.Blue };
    })];
  }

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
