/*
 * Reads the balance at each enabling and follows the change signal only until disabled, so the new
 * reading makes up for changes missed in between.
 */
namespace Morvane.Game.Hud.TopBar;

/// <summary>The player's gems, wherever a layout wants them.</summary>
public sealed class ExtraCurrencyPanel : Component {
  public Label _VirtualCurrencyText;

  protected override void OnEnable() {
    Show(ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: false));
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Add(Changed);
  }

  protected override void OnDisable() => ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Remove(Changed);

  private void Changed(int currencyId, double changeValue, double actualCurrency) {
    if (currencyId == CurrencyID.EXTRA_CURRENCY_1) Show(actualCurrency);
  }

  /// <summary>
  /// The cast drops any fraction: 12.9 shows as 12.
  /// </summary>
  private void Show(double gems) => _VirtualCurrencyText.Text = StringHelper.FormatCurrency((long)gems, prefix: false);
}
