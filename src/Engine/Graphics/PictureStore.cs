using System.Diagnostics;

namespace Morvane.Engine.Graphics;

/// <summary>
/// Paints pictures on background threads at the sizes in which they are shown, and keeps them on the graphics card.
/// Old pixels stay until the new ones have come.
/// </summary>
internal sealed class PictureStore {
  private const int Painters = 6, RowsAtOnce = 128, LargeBytes = 1 << 20;

  /// <summary>Lobby, a machine and their popups in an ordinary window: so the way back and forth costs no painting.</summary>
  private const long Room = 112 << 20, RoomAfterwards = Room / 8 * 7;

  // Smaller than half its size a picture flickers; a few percent too large can't be seen.
  private const float MostShrunk = .48f, MostEnlarged = 1.07f;

  /// <summary>From one size in which a picture is painted to the next larger one.</summary>
  private const float StepUp = 1.4142f;

  // A size that is wanted for a fifth of a second isn't just passed by a tween.
  public const int FramesBeforeRepainting = 12;

  /// <summary>Bars, buttons, panels and coins: every screen needs them.</summary>
  private const string Kit = "kit/";

  private static readonly TimeSpan UploadTime = TimeSpan.FromMilliseconds(3);

  private readonly TexturePages _pages;
  private readonly PaintingQueue _toPaint = new(), _toUpload = new();
  private readonly List<Thread> _painters = [];
  private readonly List<Picture> _kept = [];
  private Painting? _uploading;
  private float _scale, _nextScale;
  private int _framesAtNextScale, _awaited, _underWay, _ends;
  private bool _mayGiveBack;

  public PictureStore(TexturePages pages) {
    _pages = pages;
    NativeHeap.Tune();
    for (int i = 0; i < Math.Clamp(Environment.ProcessorCount - 1, 1, Painters); i++)
      _painters.Add(new(PaintAll) { IsBackground = true, Name = "pictures" });
    _painters.ForEach(painter => painter.Start());
  }

  /// <summary>Whether every picture that was asked for has pixels.</summary>
  public bool AllReady => _awaited == 0;

  /// <summary>While it is set, what is asked for is wanted on the screen; else it is asked for ahead of its time.</summary>
  public bool IsDrawing { get; set; }

  /// <summary>The latest frame had all its pictures and letters, and no lease has ended since.</summary>
  public bool LacksNothing { get; set; }

  public void BeginDrawing() => IsDrawing = LacksNothing = true;

  /// <summary>The pixels that suit a scale best. What doesn't suit well is painted anew for the next frames.</summary>
  public Sprite? Find(Picture picture, float pixelsPerUnit) {
    var pixels = Ask(picture);
    if (pixelsPerUnit >= pixels.LowestScale && pixelsPerUnit <= pixels.HighestScale) return pixels.Current;
    return Choose(picture, pixels, pixelsPerUnit);
  }

  public PicturePixels Ask(Picture picture) {
    if (picture.Pixels is not { } pixels) {
      pixels = picture.Pixels = new();
      _kept.Add(picture);
      _awaited++;
      if (_scale > 0) Paint(picture, pixels, _scale);
    }
    if (pixels.Lease < Pictures.Lease) pixels.Lease = LeaseFor(picture);
    if (picture.HasPixels || !IsDrawing) return pixels;
    LacksNothing = false;
    foreach (var painting in pixels.Paintings) painting.IsMissed = true;
    return pixels;
  }

  /// <summary>The scales for which things are painted: the window's own, halves of it for small copies, and steps up for enlarged ones.</summary>
  public static float StepFor(float windowScale, float wanted) {
    float step = windowScale;
    while (wanted > step * MostEnlarged) step *= StepUp;
    while (wanted <= step / 2 && step > .01f) step /= 2;
    return step;
  }

  /// <summary>Once a frame: takes over what was painted, a few milliseconds' worth. Tells whether there was any.</summary>
  public bool Update(float pixelsPerUnit) {
    AdoptScale(pixelsPerUnit);
    long start = Stopwatch.GetTimestamp();
    if ((_uploading ??= _toUpload.TryTake()) is null) return false;
    while ((_uploading ??= _toUpload.TryTake()) is { } painting && Stopwatch.GetElapsedTime(start) <= TimeFor(painting)) {
      if (painting.FindRoomLate()) {
        _uploading = null;
        _toPaint.Add(painting);
        continue;
      }
      if (!Upload(painting)) continue;
      _uploading = null;
      Finish(painting);
    }
    return true;
  }

  /// <summary>Holds the game until all that was asked for is painted and taken over.</summary>
  public void FinishAll() {
    while (_underWay > 0) {
      _uploading ??= _toUpload.Take();
      Update(_scale);
    }
  }

  public void End(Lease longest) {
    LacksNothing = false;
    _ends++;
    _mayGiveBack = false;
    foreach (var picture in _kept)
      if (picture.Pixels is { Lease: not Lease.Over } pixels && pixels.Lease <= longest) (pixels.Lease, pixels.EndedIn) = (Lease.Over, _ends);
  }

  /// <summary>From now on pictures whose lease is over make room for others.</summary>
  public void GiveBack() {
    _mayGiveBack = true;
    MakeRoom();
  }

  /// <summary>Those go first that free a texture, and were seen longest ago.</summary>
  private void MakeRoom() {
    if (!_mayGiveBack || TexturePages.Bytes <= Room) return;
    var ended = _kept.FindAll(static picture => picture.Pixels!.Lease == Lease.Over);
    _mayGiveBack = ended.Count > 0;
    // What is being painted must come home first.
    ended.RemoveAll(static picture => picture.Pixels!.Paintings.Exists(static painting => !painting.IsReady));
    foreach (var picture in ended.OrderBy(static picture => picture.Pixels!.Paintings.Exists(static painting => painting.Room?.Page != null))
      .ThenBy(static picture => picture.Pixels!.EndedIn)) {
      if (TexturePages.Bytes <= RoomAfterwards) break;
      foreach (var painting in picture.Pixels!.Paintings) Release(painting);
      (picture.Pixels, picture.HasPixels) = (null, false);
    }
    if (_kept.RemoveAll(static picture => picture.Pixels is null) > 0) _pages.ReleaseEmptyPages();
  }

  public void Close() {
    _toPaint.Close();
    // Skia takes itself apart when the process ends, and a thread that is still painting then crashes it.
    _painters.ForEach(painter => painter.Join());
    foreach (var picture in _kept) (picture.Pixels, picture.HasPixels) = (null, false);
    _pages.Close();
    TexturePages.Forget();
  }

  public void MarkOld(Picture picture) {
    if (picture.Pixels is { } pixels) MarkOld(pixels);
  }

  /// <summary>Of what stays for the whole run, layers and backgrounds don't: they are large, and quickly painted again.</summary>
  private static Lease LeaseFor(Picture picture) {
    if (picture.Name.StartsWith(Kit, StringComparison.Ordinal)) return Lease.Run;
    bool isBulky = picture.Name.Contains(PictureFile.LayerMark) || picture.Size.X >= PictureFile.WidthOfBackgrounds;
    return Pictures.Lease == Lease.Run && isBulky ? Lease.Screen : Pictures.Lease;
  }

  /// <summary>Until when in a frame it may go on. To make a large texture takes long, so nothing much may come before it.</summary>
  private static TimeSpan TimeFor(Painting painting) =>
    painting is { Room: null, Bitmap.ByteCount: > LargeBytes } ? UploadTime / 3 : painting.IsMissed ? UploadTime * 2 : UploadTime;

  private void AdoptScale(float pixelsPerUnit) {
    if (pixelsPerUnit == _scale) return;
    _framesAtNextScale = pixelsPerUnit == _nextScale ? _framesAtNextScale + 1 : 0;
    _nextScale = pixelsPerUnit;
    if (_scale > 0 && _framesAtNextScale < FramesBeforeRepainting) return;
    _scale = pixelsPerUnit;
    foreach (var picture in _kept) {
      MarkOld(picture.Pixels!);
      if (picture.Pixels!.Paintings.Count == 0) Paint(picture, picture.Pixels, _scale);
    }
  }

  private static void MarkOld(PicturePixels pixels) {
    foreach (var painting in pixels.Paintings) painting.IsOld = true;
    pixels.Forget();
  }

  private Sprite? Choose(Picture picture, PicturePixels pixels, float wanted) {
    Painting? best = null;
    bool isNewOnItsWay = false;
    float nextSmaller = 0;
    foreach (var painting in pixels.Paintings) {
      if (!painting.IsReady) isNewOnItsWay |= !painting.IsOld;
      else if (best == null || IsBetter(painting, best, wanted)) best = painting;
    }
    if (best == null) return null;
    foreach (var painting in pixels.Paintings)
      if (painting.IsReady && painting.Scale < best.Scale) nextSmaller = Math.Max(nextSmaller, painting.Scale);
    pixels.Current = best.Sprite;
    if (isNewOnItsWay) return best.Sprite;
    if (best.IsOld) {
      if (_framesAtNextScale == 0 || _nextScale == _scale) Paint(picture, pixels, StepFor(Math.Max(wanted, _scale)));
    } else if (best.Error == null && !Suits(best, wanted)) {
      if (++pixels.FramesWanted >= FramesBeforeRepainting) Paint(picture, pixels, StepFor(wanted));
    } else {
      pixels.LowestScale = best.Error != null ? 0 : Math.Max(best.Scale * MostShrunk, nextSmaller * MostEnlarged);
      pixels.HighestScale = best.Error != null || IsLargest(best) ? float.PositiveInfinity : best.Scale * MostEnlarged;
    }
    return best.Sprite;
  }

  private static bool IsBetter(Painting one, Painting other, float wanted) {
    if (one.IsOld != other.IsOld) return other.IsOld;
    bool isLargeEnough = one.Scale * MostEnlarged >= wanted, isOtherLargeEnough = other.Scale * MostEnlarged >= wanted;
    return isLargeEnough != isOtherLargeEnough ? isLargeEnough : isLargeEnough == one.Scale < other.Scale;
  }

  private static bool Suits(Painting painting, float wanted) =>
    (wanted <= painting.Scale * MostEnlarged || IsLargest(painting))
      && (wanted >= painting.Scale * MostShrunk || painting.Width * painting.Height < 256);

  /// <summary>Shrunk by one step, the larger looks as good.</summary>
  private static bool StandsInFor(Painting larger, Painting smaller) =>
    larger.Error == null && larger.Scale > smaller.Scale && larger.Scale <= smaller.Scale * StepUp * MostEnlarged;

  private static bool IsLargest(Painting painting) => Math.Max(painting.Width, painting.Height) >= painting.Picture.MostPixels - 1;

  private float StepFor(float wanted) => StepFor(_scale, wanted);

  private void Paint(Picture picture, PicturePixels pixels, float scale) {
    pixels.FramesWanted = 0;
    var painting = new Painting(picture, Math.Min(scale, picture.MostPixels / Math.Max(picture.Size.X, picture.Size.Y)));
    if (!picture.Name.Contains(PictureFile.LayerMark)) painting.RoomForTexture = NativeHeap.RoomFor(painting.Width, painting.Height);
    pixels.Paintings.Add(painting);
    _underWay++;
    _toPaint.Add(painting);
  }

  private void PaintAll() {
    while (_toPaint.Take() is { } painting) {
      if (painting.Bitmap is null) {
        painting.Paint();
        painting.LeaveOutWhatIsEmpty();
      }
      painting.RoomForTexture.Touch();
      _toUpload.Add(painting);
    }
  }

  private bool Upload(Painting painting) {
    painting.FreeRoom();
    if (painting.Bitmap is not { } bitmap || painting.Error != null) return true;
    if (painting.Room is null) painting.Lie(_pages.Reserve(bitmap.Width - 2 * TexturePages.Border, bitmap.Height - 2 * TexturePages.Border));
    int rows = Math.Min(RowsAtOnce, bitmap.Height - painting.RowsUploaded);
    TexturePages.Upload(painting.Room!, bitmap.GetPixels(), painting.RowsUploaded, rows);
    painting.RowsUploaded += rows;
    return painting.RowsUploaded == bitmap.Height;
  }

  private void Finish(Painting painting) {
    var picture = painting.Picture;
    var pixels = picture.Pixels!;
    painting.FreeBitmap();
    painting.IsReady = true;
    _underWay--;
    if (painting.Error != null) Faults.Report(painting.Error, $"picture {picture.Name}");
    if (!painting.IsOld)
      for (int i = pixels.Paintings.Count - 1; i >= 0; i--)
        if (pixels.Paintings[i] is { IsReady: true } other && other != painting && (other.IsOld || StandsInFor(painting, other))) {
          Release(other);
          pixels.Paintings.RemoveAt(i);
        }
    pixels.Forget();
    if (picture.HasPixels) return;
    picture.HasPixels = true;
    _awaited--;
    MakeRoom();
  }

  private void Release(Painting painting) {
    if (painting.Room != null) _pages.Release(painting.Room);
  }
}
