using System.Numerics;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

/// <summary>Where painted pixels lie on the graphics card.</summary>
internal sealed class Sprite {
  public uint Texture { get => Room?.Texture ?? field; set; }
  public required int X, Y, Width, Height;

  /// <summary>The size of one pixel of the texture.</summary>
  public required float TexelWidth, TexelHeight;

  /// <summary>None for a large picture, which has a texture of its own.</summary>
  public TexturePages.Page? Page;

  /// <summary>Of a picture in pieces: those, and the room that they share. All else then speaks of the whole, as if that were the texture.</summary>
  public Piece[]? Pieces;
  public Sprite? Room;
}

/// <summary>
/// Pictures and letters share a few large textures, since changing textures is what costs. Each has a transparent border of
/// one pixel, so that neighbours don't shine through and turned edges are smooth.
/// </summary>
internal sealed unsafe partial class TexturePages {
  public const int Border = 1;

  /// <summary>
  /// No side of a texture is a power of two: for each mixture of such sides with others, a driver may make a program ready anew, in the
  /// frame that first has it.
  /// </summary>
  private const int PageSize = 1016, LargeSize = 1000, PagesKept = 4, RoomsKept = 3;

  /// <summary>Larger pictures would leave pages half empty, and changing textures costs little beside painting them.</summary>
  private const int LargeArea = 50_000;

  private static readonly Dictionary<uint, long> Sizes = [];

  private readonly List<Page> _pages = [];

  /// <summary>A page's worth each: a popup that comes needs one for its texture, and one for each of two snapshots.</summary>
  private readonly Queue<Task<NativeHeap.Room>> _rooms = new();

  public TexturePages() => AddPage();

  /// <summary>All pages are white around this point, so plain areas join the run of any page.</summary>
  public const float WhiteSpot = 2f / PageSize;

  public static long Bytes { get; private set; }
  public static long MostBytes { get; set; }

  public uint FirstPage => _pages[0].Texture;

  public bool IsPage(uint texture) {
    foreach (var page in _pages)
      if (page.Texture == texture) return true;
    return false;
  }

  /// <summary>Whether it gets a texture of its own.</summary>
  public static bool IsLarge(int width, int height) => Math.Max(width, height) > LargeSize || width * height > LargeArea;

  public Sprite Reserve(int width, int height) {
    int outerWidth = width + 2 * Border, outerHeight = height + 2 * Border;
    if (IsLarge(outerWidth, outerHeight)) {
      if (BitOperations.IsPow2(outerWidth)) outerWidth++;
      if (BitOperations.IsPow2(outerHeight)) outerHeight++;
      return new() {
        Texture = CreateTexture(outerWidth, outerHeight), X = Border, Y = Border, Width = width, Height = height,
        TexelWidth = 1f / outerWidth, TexelHeight = 1f / outerHeight,
      };
    }
    int x = 0, y = 0;
    var page = _pages.Find(candidate => candidate.Packer.TryPlace(outerWidth, outerHeight, out x, out y));
    if (page == null) (page = AddPage()).Packer.TryPlace(outerWidth, outerHeight, out x, out y);
    var sprite = new Sprite {
      Texture = page.Texture, Page = page, X = x + Border, Y = y + Border, Width = width, Height = height,
      TexelWidth = 1f / PageSize, TexelHeight = 1f / PageSize,
    };
    page.Take(sprite);
    return sprite;
  }

  /// <summary>Sends rows of pixels, borders included.</summary>
  public static void Upload(Sprite sprite, nint pixels, int firstRow, int rows) {
    int width = sprite.Width + 2 * Border;
    Rlgl.UpdateTexture(sprite.Texture, sprite.X - Border, sprite.Y - Border + firstRow, width, rows,
      PixelFormat.UncompressedR8G8B8A8, (byte*)pixels + (nint)firstRow * width * 4);
  }

  public void Release(Sprite sprite) {
    if (sprite.Page is not { } page) {
      ReleaseTexture(sprite.Texture);
      return;
    }
    page.Packer.Free(sprite.X - Border, sprite.Y - Border, sprite.Width + 2 * Border);
    page.Sprites.Remove(sprite);
    page.Used -= sprite.Width * sprite.Height;
    _hasGaps = true;
  }

  /// <summary>A new page can hold up a frame: those that the game always needs are made one by one while it loads.</summary>
  public void StockUp() {
    if (_pages.Count < PagesKept) AddPage();
  }

  public void ReleaseEmptyPages() {
    for (int i = _pages.Count - 1; i >= PagesKept; i--) {
      if (_pages[i].Sprites.Count > 0) continue;
      ReleaseTexture(_pages[i].Texture);
      _pages.RemoveAt(i);
    }
  }

  private Page AddPage() {
    var page = new Page(CreateLargeTexture(PageSize, PageSize), new ShelfPacker(PageSize));
    page.Packer.TryPlace(4, 4, out _, out _);
    Span<uint> white = stackalloc uint[16];
    white.Fill(uint.MaxValue);
    fixed (uint* pixels = white) Rlgl.UpdateTexture(page.Texture, 0, 0, 4, 4, PixelFormat.UncompressedR8G8B8A8, pixels);
    _pages.Add(page);
    return page;
  }

  /// <summary>For one that can't wait for a painter to find room for it.</summary>
  public uint CreateLargeTexture(int width, int height) {
    FreeRoom();
    uint texture = CreateTexture(width, height);
    KeepRoom();
    return texture;
  }

  /// <summary>To be called before a driver needs much memory at once.</summary>
  public void FreeRoom() {
    // To wait for one would take longer than it saves.
    if (_rooms.TryPeek(out var room) && room.IsCompleted) _rooms.Dequeue().Result.Free();
  }

  public void KeepRoom() {
    while (_rooms.Count < RoomsKept) _rooms.Enqueue(NativeHeap.RoomFor(PageSize, PageSize).TouchedMeanwhile());
  }

  /// <summary>Memory of this kind outlives its window.</summary>
  public void Close() {
    while (_rooms.TryDequeue(out var room)) room.Result.Free();
  }

  public static uint CreateTexture(int width, int height) {
    uint texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
    Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
    Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    Bytes += Sizes[texture] = 4L * width * height;
    MostBytes = Math.Max(MostBytes, Bytes);
    return texture;
  }

  public static void ReleaseTexture(uint texture) {
    if (Sizes.Remove(texture, out long size)) Bytes -= size;
    Rlgl.UnloadTexture(texture);
  }

  /// <summary>All textures end with their window.</summary>
  public static void Forget() {
    Sizes.Clear();
    Bytes = 0;
  }

  internal sealed record Page(uint Texture, ShelfPacker Packer) {
    public readonly List<Sprite> Sprites = [];

    /// <summary>In pixels.</summary>
    public int Used;

    public void Take(Sprite sprite) {
      Sprites.Add(sprite);
      Used += sprite.Width * sprite.Height;
    }
  }
}
