using Raylib_cs;

namespace Morvane.Engine.Graphics;

// What is released leaves gaps, and new pages come while the old ones are half empty. So whatever lies on the emptiest page moves into the
// gaps of the others, a little in each calm frame, until the page can go.
internal sealed unsafe partial class TexturePages {
  private const int MovesInFrame = 4;

  /// <summary>The share of all pages but one that may be in use; small gaps can't be filled.</summary>
  private const float MostInUse = .7f;

  private readonly uint _source = Rlgl.LoadFramebuffer(), _target = Rlgl.LoadFramebuffer();
  private bool _hasGaps;

  /// <summary>Only between two frames: the vertices of one know where its pictures lie.</summary>
  public void CloseGaps() {
    if (!_hasGaps) return;
    // The first page stays, and the emptiest is the last to get new pictures.
    long used = _pages[0].Used;
    for (int i = 1; i < _pages.Count; i++) {
      used += _pages[i].Used;
      if (_pages[i - 1].Used < _pages[i].Used && i > 1) (_pages[i - 1], _pages[i]) = (_pages[i], _pages[i - 1]);
    }
    _hasGaps = _pages.Count > PagesKept && used < MostInUse * PageSize * PageSize * (_pages.Count - 1);
    for (int moves = 0; _hasGaps && moves < MovesInFrame && _pages[^1].Sprites is [.., var sprite]; moves++) _hasGaps = Move(sprite);
    ReleaseEmptyPages();
  }

  private bool Move(Sprite sprite) {
    int width = sprite.Width + 2 * Border, height = sprite.Height + 2 * Border, x = 0, y = 0;
    var page = _pages.Find(candidate => candidate != sprite.Page && candidate.Packer.TryPlace(width, height, out x, out y));
    if (page is null) return false;
    LetCopy(sprite.Texture, page.Texture);
    PixelCopy.Copy(_source, (sprite.X - Border, sprite.Y - Border), _target, (x, y), (width, height));
    LetCopy(0, 0);   // or a page would outlive its release
    Release(sprite);
    page.Take(sprite);
    (sprite.Texture, sprite.Page, sprite.X, sprite.Y) = (page.Texture, page, x + Border, y + Border);
    return true;
  }

  private void LetCopy(uint from, uint to) {
    Rlgl.FramebufferAttach(_source, from, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    Rlgl.FramebufferAttach(_target, to, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
  }
}
