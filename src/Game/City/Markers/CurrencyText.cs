/*
 * Shows an amount in the look of its currency, then lays out icon and number again, because the
 * new text may differ in width.
 */
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Markers;

/// <summary>An amount of coins or gems with its icon.</summary>
public sealed class CurrencyText : Component {
  public Label _Value, _Plus;
  public SceneObject _CurrencyCoin, _CurrencySpin;
  public AlignFormater _Formater;

  /// <summary>Tints and fades all of it.</summary>
  public Color color {
    get => Object.Tint;
    set => Object.Tint = value;
  }

  public void SetCurrency(long value, int currencyId) {
    bool isGems = _CurrencySpin.Active = currencyId == CurrencyID.EXTRA_CURRENCY_1;
    // For an id that is neither gems nor coins, the gem icon is hidden while the coin icon and the
    // colours stay as they were.
    if (isGems || currencyId == CurrencyID.CURRENCY_COINS) {
      _CurrencyCoin.Active = !isGems;
      _Value.Color = _Plus.Color = Color.FromRgba(isGems ? 0xFFFFFFFF : 0xFBFF79FF);
    }
    _Value.Text = StringHelper.FormatCurrency(value, prefix: false);
    _Formater.RefreshPosition();
  }
}
