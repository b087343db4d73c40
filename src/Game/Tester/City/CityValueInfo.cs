/*
 * Shows the city's daily income and the gems spent and held, read anew in each frame so that a
 * purchase or a press of the button shows at once.
 */
using Morvane.Game.City.Rules;

namespace Morvane.Game.Tester.City;

/// <summary>The city's economy in three lines, and a button for more gems.</summary>
public sealed class CityValueInfo : Component {
  /// <summary>
  /// What one press of the button adds.
  /// </summary>
  private const int Gems = 1000;

  public Label _CityIncomeText, _ExtraCurrencySpentText, _ExtraCurrencyText;
  public Button AddExtraCurrency;

  protected override void OnCreate() => AddExtraCurrency.Click.Add(() => ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, Gems));

  protected override void OnFrame() {
    // The format groups thousands and keeps a lone zero: 12345 gives 12,345 and 0 gives 0.
    _CityIncomeText.Text = $"City Income:{CityHelper.GetCityInfo().DailySoftCurrencyIncomeTotal:#,##0}";
    _ExtraCurrencySpentText.Text = $"Extra 1 Spent:{(long)ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: true):#,##0}";
    _ExtraCurrencyText.Text = $"Extra 1 Currenty:{(long)ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: false):#,##0}";
  }
}
