namespace Morvane.Game.Machines.Books;

/// <summary>A counter with pictures of its own for the symbols that can expand, where those of the reels wouldn't do.</summary>
public sealed class BooksFreeSpinScript : BooksFeatureFreeSpin {
  public Picture EmptySprite;
  public Picture AckoSprite, KackoSprite, QckoSprite, JeckoSprite, DesinaSprite, VtakSprite, ScarabeusSprite, TypekSprite, SfingaSprite;

  public void SetType(int type) => SetSprite(type switch {
    BooksSymbols.Acko => AckoSprite,
    BooksSymbols.Kacko => KackoSprite,
    BooksSymbols.Qcko => QckoSprite,
    BooksSymbols.Jecko => JeckoSprite,
    BooksSymbols.Desina => DesinaSprite,
    BooksSymbols.Vtak => VtakSprite,
    BooksSymbols.Scarabeus => ScarabeusSprite,
    BooksSymbols.Typek => TypekSprite,
    BooksSymbols.Sfinga => SfingaSprite,
    _ => null,
  });

  public void SetSprite(Picture? sprite) => Image.Picture = sprite ?? EmptySprite;
}
