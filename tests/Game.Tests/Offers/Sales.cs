using Morvane.Game.City.Rules;
using Morvane.Game.Offers;
using Morvane.Game.Offers.Popups;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.Offers;

/// <summary>The steps to a purchase from an offer's popup.</summary>
public static class Sales {
  /// <summary>The most that a new player can have had for the smallest of the best deals.</summary>
  public const long TopOfSmallestDeal = 200_000_000;

  /// <summary>Opens the popup of an offer, and with its button the store's window.</summary>
  public static void Order(this StartedGame game, string offerId) {
    game.ToStore();
    StartedGame.Profile.CreditBestDealMaxAchieved = TopOfSmallestDeal;
    Assert.True(SpecialOfferManager.Instance.Force(offerId));
    game.Run(2);
    (StartedGame.Popup is Choose3View three ? three.BuyPopularButton : ((SingleOfferView)StartedGame.Popup!).BuyButton).Press();
  }

  public static int PaidBuildings => CityHelper.GetCount(OfferTable.Castle) + CityHelper.GetCount(OfferTable.Airport);
}
