namespace Morvane.Game.Offers;

/// <summary>How often the player has seen a special offer.</summary>
public sealed class SpecialOfferVO {
  public string _SpecialOfferId = "";
  public int _Impresions;

  public string SpecialOfferId => _SpecialOfferId;
  public int Impresions => _Impresions;
}
