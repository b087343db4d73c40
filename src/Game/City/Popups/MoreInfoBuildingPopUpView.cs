/*
 * Explains one building's use and income. SetParams fills the popup from a definition and a
 * record; a ruin shows the shop's income and the repair price where a standing building shows its
 * own income and, if it can be sold, its sale value. It leaves a timer in _wait, from which
 * OnFrame keeps the countdown going. FillColumn comes last, because it measures the lines that
 * SetParams has just switched on or off.
 */
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Popups;

/// <summary>Tells what a building is good for: what it earns and when, and what more it can earn.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/MoreInfoBuildingPopup")]
public sealed class MoreInfoBuildingPopUpView : ScreenView {
  private TimerInfoVO? _wait;
  private long _shownSeconds;

  public SceneObject Panel, Purpose, Wait, Growth;
  public Label _TittleText, _DescriptionText, WaitText, GrowthText, GemsName, GemsText;
  public BuildingIcon Icon;
  public StarBuildingInfo Stars;
  public AlignFormaterVertical Facts;
  public Button _CloseButton;

  public void SetParams(BuildingDefinition def, BuildingVO record) {
    var (level, isRuin) = (record.CurrentBuildingLevel, record.IsDestoroyed);
    // A ruin is treated as having no income record, which also hides the countdown and the growth
    // line further down.
    var income = isRuin ? null : BuildingFactory.GetVO<IncomeBuildingVO>(record.UniqId);
    _TittleText.Text = def._Tittle.ToUpperInvariant();
    Icon.Show(def, level, isRuin);
    // With an income the description is a format text: {0} is the hours, {1} the coins, {2} the
    // verb. A _Time of 7200 gives 2 hours. Without an income it is shown as it stands.
    _DescriptionText.Text = CityHelper.IncomeOf(record) is { } pays
      ? string.Format(def._Description, TimeSpan.FromSeconds(pays._Time).TotalHours,
        StringHelper.FormatCurrency(
          income == null ? CityHelper.GetIncomeInShop(def, daily: false) : CityHelper.GetIncomeBuilding(record.UniqId, daily: false),
          prefix: true),
        isRuin ? "will earn" : "earns")
      : def._Description;

    Stars.Object.Parent!.Active = def._MaxLevel > 1;
    Stars.Show(def, isRuin ? 0 : level);
    (_wait, _shownSeconds) = (income == null ? null : CityHelper.TimerOf(income), -1);
    Wait.Active = _wait != null;
    Growth.Active = income != null && level < def._MaxLevel;
    if (Growth.Active) GrowthText.Text = $"+{CityHelper.GetIncerementIncomeBuilding(record, IncomeLevel.CURRENT, daily: false):#,##0}";
    ShowGems(isRuin ? ("REPAIR", def.NewPrice) : def._CanSell ? ("SELLS FOR", CityHelper.GetSellValue(record.UniqId)) : null);
    FillColumn();
  }

  public override void SetSampleParams() {
    var record = CityBuilderScreenView.LoadForSample();
    SetParams(BuildingFactory.DefinitionOf(record), record);
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  protected override void OnCreate() {
    base.OnCreate();
    _CloseButton.Click.Add(CloseButtonClick);
  }

  protected override void OnFrame() {
    if (_wait == null) return;
    // The cast drops fractions, so 59.9 reads as 59, and an overdue timer stays at 0. SetParams
    // sets _shownSeconds to -1, a value that can't occur here, so the first frame always writes
    // the text.
    long seconds = Math.Max(0, (long)TimeManager.Instance.GetTimerInfoExpireteTime(_wait));
    if (seconds != _shownSeconds) WaitText.Text = DateTimeHelper.FormatDigital(_shownSeconds = seconds);
  }

  /// <summary>What the building is for takes the height that the other lines leave.</summary>
  private void FillColumn() {
    // If the column is 500 high and its lines take 440, Purpose grows by 60; lines that take too
    // much make it shrink.
    Purpose.Size += new Vector2(0, Facts.Object.Size.Y - Facts.GetHeight());
    Facts.RefreshPosition();
  }

  private void ShowGems((string Name, long Amount)? line) {
    GemsName.Object.Parent!.Active = line != null;
    if (line is var (name, amount)) (GemsName.Text, GemsText.Text) = (name, StringHelper.FormatCurrency(amount, prefix: false));
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}
