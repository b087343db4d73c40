using Morvane.Engine.UI;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Markers;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Screen;
using Morvane.Life.Desk;

namespace Morvane.Life.Accounts;

// Gems by the prices on the buttons; the city's income by the amounts that rise above it.
public sealed partial class Bookkeeper {
  private List<CurrencyText> _rising = [];

  private void PressedInCity(Button button) {
    var thing = button.Object;
    if (thing.GetInParents<AcceptBuilding>() is { } trial && button == trial._AcceptNewBuilding) {
      Spend("building", Sight.Amount(trial.Price._ExtraCurrency1Text!));
    } else if (thing.GetInParents<UpgradeBuildingPopUpView>() is { } upgrade && button == upgrade._UpgradeBuilding) {
      Spend(upgrade._UpgradeText.Text.ToLowerInvariant(), Sight.Amount(upgrade._ExtraCurrencyPriceText));
    } else if (thing.GetInParents<SellBuildingPopUpView>() is { } sale && button == sale._YesButton) {
      _books.AddGems("sale", Sight.Amount(sale._SellText));
    }
  }

  private void Spend(string kind, long price) {
    _books.Decisions++;
    if (price <= _books.Gems) _books.AddGems(kind, -price);
  }

  private void LookAtCity() {
    if (Sight.Screen is not CityBuilderScreenView city) return;
    var rising = city.CityBuilderGameLogic.CityBuilderScene._GuiLayer.Children
      .Select(thing => thing.Get<CurrencyText>()).OfType<CurrencyText>().ToList();
    foreach (var amount in rising.Except(_rising).Where(amount => amount._CurrencyCoin.Active)) {
      _books.Decisions++;
      _books.AddCoins("city", Sight.Amount(amount._Value));
    }
    _rising = rising;
  }
}
