/*
 * Shows the income, the wait and the next step of one building. In every frame RefreshView first
 * tries to collect, then updates the countdown, then gathers what the other texts depend on into
 * one tuple and stops if it equals the last one shown. Otherwise ShowIncome and ShowUpgrade write
 * texts and switch buttons, and the layout follows from the inside out: rows, column, background,
 * press blocker. FirstSetOnChange clears what was remembered, so another building is written in
 * full.
 */
using Morvane.Game.City.Controllers;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.Foundation.Screens.Lines;
using Morvane.Game.Lobby.Popups;

namespace Morvane.Game.City.Cards;

/// <summary>What a building earns and when, and what its next step costs. Opening it collects all that is ready.</summary>
public sealed class InfoBoxBuildingClassic : AInfoBoxBuilding {
  private const float CardWidth = 210, AroundColumn = 80, BlockMargin = 1.2f;

  /// <summary>All that the card's texts depend on, so that they are written only when it changes.</summary>
  private (int Level, bool IsRuin, long? Income, bool IsReady, int PlayerLevel, bool IsPointedOut)? _shown;
  private long _shownSeconds;

  public Label _TimerInfoText, _UpgradeBtnText, _TakeBtnText, _FullUpgradedText, _UpgradeInfoText, _UpgradeNeedLevelText;
  public Label _InComeText, _PriceExtraCurrencyText;
  public Button _UpgradeButton, _UpgradeNeedLevelButton, _TakeButton;
  public SceneObject _UpgradeNotification, _InComeContainer, _Background;
  public Image WaitBar;
  public StarBuildingInfo Stars;
  public AlignFormater _InComeAlignFormater;
  public AlignFormaterVertical _FormaterVertical;

  /// <summary>Keeps presses that just miss the card from the buildings behind it.</summary>
  public SceneObject _Box2DColider;

  /// <summary>
  /// RefreshView calls this in every frame for a building with income, so the sound must depend on
  /// success; otherwise it would play without end.
  /// </summary>
  public void TakeReward() {
    if (BuildingDefinitionManazer.Instance.GetControler<IncomeControler>()!.TryToGetReward(m_SelectedUniqId))
      SoundModelNew.Instance.Play(AudioConstants.Click_sound);
  }

  public void UpgradeBuilding() {
    ButtonClick.Report(this);
    UpgradeBuildingPopUpView.Open(m_SelectedUniqId);
  }

  protected override void OnCreate() {
    _UpgradeButton.Click.Add(UpgradeBuilding);
    _TakeButton.Click.Add(TakeReward);
    _UpgradeNeedLevelButton.Click.Add(() => ScreenHolder.Instance.ShowScreen<NeedLevelPopupView>(view => {
      int needed = AllDefinitions.Onboarding.UPGRADE_BUILDING_FROM_LEVEL;
      view.SetParams(needed, $"Level {needed} unlocks upgrades.\nKeep playing!");
    }));
    // Connects the sell and info buttons of the base card.
    base.OnCreate();
  }

  /// <summary>
  /// Neither value can match a real one: a state is never null, and ShowWait never gets below 0
  /// seconds. So the next refresh writes everything.
  /// </summary>
  protected override void FirstSetOnChange() => (_shown, _shownSeconds) = (null, -1);

  protected override void RefreshView() {
    var income = BuildingFactory.GetVO<IncomeBuildingVO>(m_SelectedUniqId);
    // Collecting comes before the timer and the state are read, so that the card shows how things
    // stand afterwards. Income that gets ready while the card is open is collected too.
    if (income != null) TakeReward();
    var timer = income == null ? null : CityHelper.TimerOf(income);
    // Stands before the comparison of states because the seconds are not part of the state: the
    // countdown goes on without the rest being laid out again.
    if (timer != null) ShowWait(timer);

    // Whatever ShowIncome, ShowUpgrade or the base refresh come to read must be added here if it
    // can change while the same building is shown, or the card keeps its old text. Without an
    // income record the income is null and IsReady is false.
    var state = (
      m_BuildingVo.CurrentBuildingLevel, m_BuildingVo.IsDestoroyed, income?.CurrentIncome, IsReady: timer is { _IsExpired: true },
      ProfileHelper.GetPlayerLevel(), IsPointedOut: BuildingFactory.GetStorage()._NewPointerShiftBuildingOnScene.Contains(m_SelectedUniqId));
    if (state == _shown) return;
    _shown = state;
    ShowIncome(income, state.IsReady);
    ShowUpgrade(income, state.IsReady);
    _UpgradeNotification.Active = state.IsPointedOut;
    // Runs only on a change of state, which is enough: the ruin flag is in the tuple, and the
    // definition changes only together with FirstSetOnChange.
    base.RefreshView();

    // Hidden rows are placed as well. This must wait until texts and visibility are set, and must
    // come before the column is measured.
    foreach (var row in Object.AllInChildren<AlignFormater>(inactive: true)) row.RefreshPosition();
    // The column returns its height. With 150 the background becomes 210 by 230, and the blocker
    // 252 by 276 around its middle at (105, -115), since the card's origin is its upper left
    // corner.
    _Background.Size = new(CardWidth, _FormaterVertical.RefreshPosition() + AroundColumn);
    (_Box2DColider.Size, _Box2DColider.At) = (_Background.Size * BlockMargin, _Background.Size * new Vector2(.5f, -.5f));
  }

  private void ShowWait(TimerInfoVO timer) {
    // Cut to whole seconds and held at 0 once the time is over, so the label is written at most
    // once for each second that passes.
    long seconds = Math.Max(0, (long)TimeManager.Instance.GetTimerInfoExpireteTime(timer));
    if (seconds == _shownSeconds) return;
    _TimerInfoText.Text = DateTimeHelper.FormatDigital(_shownSeconds = seconds);
    // A duration below 1 counts as 1, which keeps a timer of length 0 from dividing by zero.
    WaitBar.FillAmount = 1 - seconds / Math.Max(1, timer._Duration);
  }

  private void ShowIncome(IncomeBuildingVO? income, bool isReady) {
    // With income, either the take button or the income rows are seen, never both. Without income
    // neither is, as isReady then is false.
    _TakeButton.Object.Active = isReady;
    _InComeContainer.Active = _InComeAlignFormater.Object.Active = income != null && !isReady;
    _InComeText.Text = _TakeBtnText.Text =
      StringHelper.FormatCurrency(CityHelper.GetIncomeBuilding(m_SelectedUniqId, daily: false), prefix: false);
  }

  private void ShowUpgrade(IncomeBuildingVO? income, bool isReady) {
    var (level, most, isRuin) = (m_BuildingVo.CurrentBuildingLevel, m_BuildingDefinition._MaxLevel, m_BuildingVo.IsDestoroyed);
    int needed = AllDefinitions.Onboarding.UPGRADE_BUILDING_FROM_LEVEL;
    // A ruin can be repaired at any player level; only upgrades wait for the level from the
    // onboarding settings.
    bool isOpen = isRuin || ProfileHelper.GetPlayerLevel() >= needed, canGrow = level < most;

    // A building whose top level is 1 has no steps to show, so its stars are hidden. A ruin passes
    // 0, and no star shines.
    Stars.Object.Active = most > 1;
    Stars.Show(m_BuildingDefinition, isRuin ? 0 : level);
    // The parent is switched, so that whatever stands around the price goes with it. The price is
    // seen only on a ruin, as the cost of repair.
    _PriceExtraCurrencyText.Object.Parent!.Active = isRuin;
    _PriceExtraCurrencyText.Text = StringHelper.FormatCurrency(m_BuildingDefinition.NewPrice, prefix: false);
    _UpgradeInfoText.Object.Active = income != null;
    if (income != null)
      _UpgradeInfoText.Text = canGrow ? $"+{CityHelper.GetPecentGrowUpgrade(income.CurrentIncome, m_BuildingVo):#,##0}% INCOME" : "TOP INCOME";

    // At most one of this button, the level button and the full label is seen. At 3 of 15 with the
    // player level reached it reads UPGRADE (3/15), or the level button stands there if it isn't
    // reached; at 15 of 15 the full label can take over. While income is ready, the upgrade is
    // held back.
    _UpgradeButton.Object.Active = isOpen && canGrow && !isReady;
    _UpgradeBtnText.Text = isRuin ? "REPAIR" : $"UPGRADE ({level}/{most})";
    _UpgradeNeedLevelButton.Object.Active = !isOpen && canGrow;
    _UpgradeNeedLevelText.Text = $"LEVEL {needed}";
    // A building with a single level was never upgraded, so it doesn't boast of it.
    _FullUpgradedText.Object.Active = isOpen && !canGrow && most != 1;
    _FullUpgradedText.Text = $"FULLY UPGRADED {level}/{most}";
  }
}
