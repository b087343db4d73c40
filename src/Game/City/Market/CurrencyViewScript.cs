/*
 * Fills up to three places of a price, one for each known currency, and then lines up what is left
 * visible. Each container, text and formatter may be missing from a layout and is then passed
 * over.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Market;

/// <summary>A price: an icon and an amount for each currency in it that the layout has a place for.</summary>
public sealed class CurrencyViewScript : Component {
  public SceneObject? _SoftCurrencyContaner, _ExtraCurrency1Contaner, _ExtraCurrency2Contaner;
  public Label? _SoftCurrencyText, _ExtraCurrency1Text, _ExtraCurrency2Text;
  public AlignFormater? _AlignFormater;
  public AlignFormaterVertical? _AlignVerticalFormater;

  public void SetDefinition(List<Currency> price) {
    TryToSet(_SoftCurrencyContaner, _SoftCurrencyText, AmountOf(CurrencyID.CURRENCY_COINS));
    TryToSet(_ExtraCurrency1Contaner, _ExtraCurrency1Text, AmountOf(CurrencyID.EXTRA_CURRENCY_1));
    TryToSet(_ExtraCurrency2Contaner, _ExtraCurrency2Text, AmountOf(CurrencyID.EXTRA_CURRENCY_2));
    // Comes after the containers are switched on or off, so that the row is laid out for the ones
    // now shown.
    if (_AlignFormater != null) _AlignFormater.RefreshPosition();
    if (_AlignVerticalFormater != null) _AlignVerticalFormater.RefreshPosition();

    // Parts of the same currency are not added up: of 100 and then 250 coins, 250 is shown. Null
    // means that the price has no such part, while an amount of 0 still shows its place.
    long? AmountOf(int currencyId) => price.FindLast(part => part._CurrencyId == currencyId)?._Value;
  }

  private static void TryToSet(SceneObject? container, Label? text, long? value) {
    if (container != null) container.Active = value != null;
    if (text != null && value is { } amount) text.Text = StringHelper.FormatCurrency(amount, prefix: false);
  }
}
