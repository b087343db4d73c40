using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Machines.Books;

/// <summary>Shows the symbol that expands beside the free spins that are left.</summary>
public class BooksFeatureFreeSpin : FreeSpinUI {
  public Image Image;

  public BooksFeatureFreeSpin() => AlwaysSlides = true;

  public void SetType(Picture? sprite) => Image.Picture = sprite;
}
