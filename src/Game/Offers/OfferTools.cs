using Morvane.Engine.Play;
using Morvane.Game.Offers.Popups;

namespace Morvane.Game.Offers;

/// <summary>What plays can ask of the offers.</summary>
public static class OfferTools {
  /// <summary>Lets an offer come now, whatever its conditions say.</summary>
  [PlayStep("offer")]
  private static void Offer(string id) {
    if (id == OfferIds.FREE_SPINS_OFFER) ScreenHolder.Instance.ShowScreen<SpecialOfferFreeSpins>();
    else if (!SpecialOfferManager.Instance.Force(id)) throw new PlayException($"there is no offer '{id}'");
  }
}
