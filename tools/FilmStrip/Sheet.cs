/*
 * Films clips into one bitmap and saves it as a PNG. Save gives each scene a block of rows and
 * calls Film, which poses an image for each moment and has the pose draw itself with this object
 * as painter; the pose then calls back into DrawMoved. The canvas lives only during Save, while
 * painted pictures are kept until Dispose.
 */
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Puppets;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using SkiaSharp;

namespace Morvane.Tools.FilmStrip;

/// <summary>Moments of clips side by side, from the game's own layers and poses, but without a window.</summary>
internal sealed class Sheet(int frames, int columns, int width) : ILayerPainter, IDisposable {
  /// <summary>Parts may leave their picture.</summary>
  private const float Room = 1.2f;
  private const int Caption = 14;

  private readonly Dictionary<Picture, Painting> _painted = [];
  private SKCanvas _canvas = null!;

  /// <summary>
  /// Rounds up: 13 frames in 12 columns take 2 rows.
  /// </summary>
  private int Rows => (frames + columns - 1) / columns;

  public void Save(string path, (Clip Clip, Picture Picture)[] scenes) {
    using var bitmap = new SKBitmap(columns * width, scenes.Sum(scene => Rows * HeightOf(scene.Picture)));
    using (_canvas = new SKCanvas(bitmap)) {
      _canvas.Clear(new SKColor(0x3A, 0x30, 0x68));
      int top = 0;
      foreach (var (clip, picture) in scenes) {
        Film(clip, picture, top);
        top += Rows * HeightOf(picture);
      }
    }
    using var file = File.Create(path);
    bitmap.Encode(file, SKEncodedImageFormat.Png, quality: 100);
  }

  public void DrawMoved(Picture picture, in Matrix3x2 placement, in Matrix3x2 movement, in Rect area, in Grade grade) {
    // Painted once, at the scale of its first use, and reused for later frames.
    if (!_painted.TryGetValue(picture, out var painting)) (_painted[picture] = painting = new(picture, placement.M11)).Paint();
    if (painting.Error is { } error) throw error;
    // With these row-vector matrices the movement applies first, then the placement.
    var (to, lit) = (movement * placement, grade.Brightness);
    // Brightness scales the three colours; of the tint only its alpha is used.
    using var light = SKColorFilter.CreateColorMatrix([lit, 0, 0, 0, 0, 0, lit, 0, 0, 0, 0, 0, lit, 0, 0, 0, 0, 0, grade.Tint.A, 0]);
    using var paint = new SKPaint { ColorFilter = light };
    using var image = SKImage.FromBitmap(painting.Bitmap);
    // SKMatrix takes its values by rows of the transposed matrix, hence M21 before M12.
    _canvas.SetMatrix(new SKMatrix(to.M11, to.M21, to.M31, to.M12, to.M22, to.M32, 0, 0, 1));
    _canvas.Translate(area.X, area.Top);
    // The scene's y axis points up and the bitmap's down, so the height is negated to keep the
    // picture upright.
    _canvas.Scale(area.Width / painting.Width, -area.Height / painting.Height);
    _canvas.DrawImage(image, painting.Corner.X, painting.Corner.Y, new SKSamplingOptions(SKFilterMode.Linear), paint);
    // Captions are placed in plain pixels and need the matrix cleared.
    _canvas.ResetMatrix();
  }

  public void Dispose() {
    foreach (var painting in _painted.Values) painting.FreeBitmap();
  }

  /// <summary>
  /// At width 160 a picture of 200 × 100 takes 80 pixels, plus 14 for the caption.
  /// </summary>
  private int HeightOf(Picture picture) => (int)(width * picture.Size.Y / picture.Size.X) + Caption;

  private void Film(Clip clip, Picture picture, int top) {
    var image = new SceneObject(picture.Name).Add<Image>();
    image.Picture = picture;
    var show = clip.Bind(image.Object);
    float scale = width / Room / picture.Size.X, height = HeightOf(picture);
    using var face = SKTypeface.FromStream(typeof(Picture).Assembly.GetManifestResourceStream("Roboto-Bold.ttf"));
    using var font = new SKFont(face, Caption - 2);
    using var ink = new SKPaint { Color = SKColors.White };
    for (int frame = 0; frame < frames; frame++) {
      // The clip's end isn't shown: 12 frames of 1.2 s run from 0 to 1.1.
      float time = clip.Length * frame / frames;
      // Frame 13 in 12 columns stands in the second column of the second row. Half the caption's
      // height moves the picture below its caption.
      var middle = new Vector2((frame % columns + .5f) * width, top + (frame / columns + .5f) * height + Caption / 2f);
      // Sets the pose for this moment, so it must come before the drawing.
      show(time);
      image.Pose.Draw(this, picture, new(scale, 0, 0, -scale, middle.X, middle.Y), Rect.Centered(Vector2.Zero, picture.Size), Grade.None);
      _canvas.DrawText($"{time:0.00}", middle.X, middle.Y - height / 2 + Caption / 2f, SKTextAlign.Center, font, ink);
    }
    Console.WriteLine($"{clip.Name}: {clip.Length} s, {picture.Puppet.Parts.Length - 1} parts in {picture.Puppet.Layers.Length} layers");
  }
}
