using Morvane.Engine.Window;
using SDL;
using SkiaSharp;

namespace Morvane.Tests.Engine.Fixtures;

/// <summary>An empty scene in a real window that nobody sees, painted by the processor. A unit of its canvas is a pixel.</summary>
internal sealed class UnseenWindow : IDisposable {
  /// <summary>What is drawn into a row stands in these squares, whose middles are looked at.</summary>
  public const int Square = 40, SquaresInRow = 8;

  private static readonly Dictionary<(int Red, int Green, int Blue), char> Letters = new() {
    [(10, 0, 0)] = 'R', [(0, 10, 0)] = 'G', [(0, 0, 10)] = 'B', [(10, 10, 0)] = 'Y', [(0, 10, 10)] = 'C', [(10, 0, 10)] = 'M',
    [(10, 10, 10)] = 'W', [(0, 0, 0)] = '.',
  };

  private readonly Vector2 _oldSize = World.ScreenSize;
  private readonly string _folder = Directory.CreateTempSubdirectory("art").FullName;

  public UnseenWindow(WindowPlace? place = null, Splash? splash = null) {
    if (OperatingSystem.IsLinux()) SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
    SDL3.SDL_setenv_unsafe("LP_NUM_THREADS", "1", overwrite: 1);   // several threads only wait for each other on a busy PC
    World.Start(DateTime.UnixEpoch);
    try {
      Window = new(() => "Stage", () => place ?? new(800, 480), canvas: new(800, 480), splash);
    } catch (NoScreenException error) when (OperatingSystem.IsLinux()) {
      throw new InvalidOperationException("To paint unseen, these tests need a package on Linux: sudo apt install libegl1", error);
    }
    World.ScreenSize = Window.Size;
  }

  public GameWindow Window { get; }

  public void Dispose() {
    World.Stop();
    Window.Dispose();
    (World.ScreenSize, Desktop.HasFocus) = (_oldSize, true);
    Directory.Delete(_folder, recursive: true);
  }

  /// <summary>Two units of a file are one on the canvas.</summary>
  public Picture Draw(int width, int height, string shapes) {
    string file = Path.Combine(_folder, $"{Guid.NewGuid()}.svg");
    File.WriteAllText(file, $"<svg viewBox='0 0 {width * 2} {height * 2}'><g transform='scale(2)'>{shapes}</g></svg>");
    return Pictures.Get(file);
  }

  /// <summary>Places something in the row, from one square on.</summary>
  public static T Put<T>(T graphic, float square, float squares = 1) where T : Graphic {
    var place = new Vector2((square + squares / 2 - SquaresInRow / 2f) * Square, 0);
    new SceneObject("Drawn") { Size = new(squares * Square, Square), At = place }.Add(graphic);
    return graphic;
  }

  /// <summary>Builds one scene after the other, alone and among many things, and compares the rows that they show.</summary>
  public void Show(params (string What, Action Build, string Row)[] scenes) {
    Picture[] others = [Draw(300, 200, "<circle r='900'/>"), Draw(300, 200, "<circle r='900' fill='#FFF'/>")];
    foreach (var (what, build, row) in scenes)
      foreach (int crowd in new[] { 0, 30 }) {
        World.Stop();
        for (int i = 0; i < crowd; i++) new SceneObject("Other") { Size = others[i % 2].Size, At = new(0, -200) }.Add(new Image { Picture = others[i % 2] });
        build();
        Assert.Equal($"{what}, among {crowd}: {row}", $"{what}, among {crowd}: {LookAtRow()}");
      }
  }

  /// <summary>The window as it looks once all pictures are there, or at once.</summary>
  public SKBitmap Look(bool atOnce = false) {
    if (!atOnce) Window.FinishPictures(World.Draw);
    using var image = Window.Capture(World.Draw);
    return SKBitmap.FromImage(image);
  }

  /// <summary>The colours of the row, each as a letter.</summary>
  public string LookAtRow(bool atOnce = false) {
    using var seen = Look(atOnce);
    return string.Concat(Enumerable.Range(0, SquaresInRow)
      .Select(square => LetterOf(seen.GetPixel(seen.Width / 2 + (int)((square + .5f - SquaresInRow / 2f) * Square), seen.Height / 2))));
  }

  /// <summary>A colour between those that have a letter is told by its red, green and blue in tenths.</summary>
  public static string LetterOf(SKColor color) {
    var tenths = (Tenths(color.Red), Tenths(color.Green), Tenths(color.Blue));
    return Letters.TryGetValue(tenths, out char letter) ? $"{letter}" : $"({tenths.Item1} {tenths.Item2} {tenths.Item3})";

    static int Tenths(byte value) => (int)MathF.Round(value / 25.5f);
  }
}
