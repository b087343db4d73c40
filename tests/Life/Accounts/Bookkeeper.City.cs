/*
 * Books what the player gains and spends in the city, reading amounts from the screen and not from
 * the game's own sums. Presses on buttons book gems and new houses, while each look at the city
 * books the coins that rise above it. ReadCards has to see a card before its house is built, since
 * the press looks the income up by title. An upgrade waits in _upgrade from the press until the
 * next look.
 */
using System.Text.RegularExpressions;
using Morvane.Engine.Time;
using Morvane.Engine.UI;
using Morvane.Game.App.Profile;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Markers;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Products;
using Morvane.Game.Offers;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Shop.Products;
using Morvane.Life.Desk;

namespace Morvane.Life.Accounts;

// Gems by the prices on the buttons. The amount that rises above the city must be what its houses were promised to earn.
public sealed partial class Bookkeeper {
  /// <summary>The incomes on the cards of the city's shop, by their titles.</summary>
  private readonly Dictionary<string, long> _promised = [];
  /// <summary>
  /// The amounts seen at the last look, so that one that rises over several looks is booked once.
  /// </summary>
  private List<CurrencyText> _rising = [];
  /// <summary>An upgrade first pays what is ready, at the old rate.</summary>
  private (string Title, long Gain)? _upgrade;

  /// <summary>
  /// Set when a house is bought in this run, whose promise was read from the offer and must not be
  /// replaced by RenewPromises.
  /// </summary>
  private bool _isPromiseFresh;

  private void PressedInCity(Button button) {
    var thing = button.Object;
    if (thing.GetInParents<AcceptBuilding>() is { } trial && button == trial._AcceptNewBuilding) {
      string title = trial.NameText.Text;
      if (Spend("building", Sight.Amount(trial.Price._ExtraCurrency1Text!))) _books.Rents.Build(title, _promised[title], Clock.Utc);
    } else if (thing.GetInParents<UpgradeBuildingPopUpView>() is { } upgrade && button == upgrade._UpgradeBuilding) {
      Upgrade(upgrade);
    } else if (thing.GetInParents<SellBuildingPopUpView>() is { } sale && button == sale._YesButton) {
      _books.AddGems("sale", Sight.Amount(sale._SellText));
    }
  }

  private void Upgrade(UpgradeBuildingPopUpView popup) {
    // Cuts the first word and the level off the title, so "UPGRADE BANK TO LEVEL 3" leaves "BANK".
    // The catalogue is then searched without regard to case, for its own spelling is the key in
    // the books.
    string kind = popup._UpgradeText.Text.ToLowerInvariant(), shown = Regex.Replace(popup._TittleText.Text, @"^\w+ | TO LEVEL \d+$", "");
    string title = BuildingCatalogue.Buildings.First(row => row._Tittle.Equals(shown, StringComparison.OrdinalIgnoreCase))._Tittle;
    if (!Spend(kind, Sight.Amount(popup._ExtraCurrencyPriceText))) return;
    // A repaired house starts to earn afresh from now.
    if (kind == "repair") _books.Rents.Build(title, Sight.Amount(popup._AddUpgradeCoins), Clock.Utc);
    else _upgrade = (title, Sight.Amount(popup._AddUpgradeCoins));
  }

  /// <summary>
  /// Returns false and books nothing when the gems don't reach, but the press counts as a decision
  /// either way.
  /// </summary>
  private bool Spend(string kind, long price) {
    _books.Decisions++;
    if (price > _books.Gems) return false;
    _books.AddGems(kind, -price);
    return true;
  }

  private void ReadCards(CityShopPopUpView shop) {
    foreach (var card in shop.Object.AllInChildren<CityShopItem>(inactive: true))
      _promised[card._TittleText.Text] = Sight.Amount(card._InComeScript._InComeRewardText);
  }

  private void BuyHouse(SpecialOfferBuildingView offer) {
    _isPromiseFresh = true;
    _books.Rents.Build(
      TitleOf(offer.castleContainer.Active ? OfferTable.Castle : OfferTable.Airport), Sight.Amount(offer.inComeScript._InComeRewardText), Clock.Utc);
  }

  /// <summary>A house that was paid for in a run that was killed is put up in this one, by what gems are worth now.</summary>
  private void RenewPromises() {
    foreach (string product in UserModel.Instance.UserProfileVo.PaidGoods) {
      if (_isPromiseFresh || PurchaseHelper.GetGameProductById(product)?.CategoryId != ProductCategoryIds.CATEGORY_OFFER_BUILDING) continue;
      string id = PaidBuilding.DefinitionOf(product);
      _books.Rents.Promise(TitleOf(id), CityHelper.GetIncomeInShop(BuildingFactory.GetDefinition<InComeBuildingDefinition>(id)!, daily: false));
    }
  }

  private static string TitleOf(string definitionId) =>
    BuildingCatalogue.Buildings.First(row => row._BuildingDefinitionId == definitionId)._Tittle;

  private void LookAtCity() {
    if (Sight.Screen is not CityBuilderScreenView city) return;
    RenewPromises();
    var rising = city.CityBuilderGameLogic.CityBuilderScene._GuiLayer.Children
      .Select(thing => thing.Get<CurrencyText>()).OfType<CurrencyText>().ToList();
    // Amounts without the coin are not coins and are passed over.
    foreach (var amount in rising.Except(_rising).Where(amount => amount._CurrencyCoin.Active)) {
      _books.Decisions++;
      _books.Rents.Collect(Sight.Amount(amount._Value), Clock.Utc);
      _books.AddCoins("city", Sight.Amount(amount._Value));
    }
    // Comes after the collecting above, so that income already earned is checked at the old rate.
    if (_upgrade is var (title, gain)) _books.Rents.Raise(title, gain);
    (_rising, _upgrade) = (rising, null);
  }
}
