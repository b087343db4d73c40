using Morvane.Game.Offers;
using Morvane.Game.Wheels;
using Morvane.Tests.Game.Offers;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.Kills;

/// <summary>The offers whose goods come after the store's answer.</summary>
public sealed class OfferRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    Offer("the mystery box", OfferIds.MYSTERY_OFFER, () => 0),
    Offer("the joker friend", OfferIds.JOKER_FRIEND, () => JokerFriendScript.IsJokerFriendActiveZone() ? 1 : 0),
    Offer("a building is paid for", OfferIds.OFFER_BUILDING, () => Sales.PaidBuildings) with { Until = () => true },
    new("a paid building is put up", PayForBuilding, game => game.RunUntil(() => Sales.PaidBuildings > 0)) {
      Cause = profile => (profile.PaidGoods.Count, Sales.PaidBuildings, profile.ExtraCurrency1),
      BeforeCouriers = true,
      Until = () => true,   // its first income is collected only once it has been seen
    },
  ];

  private static void PayForBuilding(StartedGame game) {
    game.Order(OfferIds.OFFER_BUILDING);
    game.Pay();
  }

  /// <summary>At every moment the goods are either given or on the list of those to give, never both.</summary>
  private static Kill Offer(string name, string id, Func<int> given) => new(name, game => game.Order(id), _ =>
    Shopper.Window.BuyButton.Press()) {
    Cause = profile => (profile.ProductsOwnedList.Count, given() + profile.PaidGoods.Count, profile.ExtraCurrency1),
  };
}
