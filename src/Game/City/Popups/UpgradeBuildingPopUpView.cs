/*
 * Repairs or upgrades one building and shows it beside its next look. RefreshView draws the state
 * from the record and decides in m_ShowPopupWithPromotion what follows the next step.
 * UpgradeBuilding pays, locks the buttons and starts the animations; when the bar is full,
 * ProgressAnimationCompleted either refreshes the popup for another level or replaces it with
 * UpgradeVisualBuildingView. Open is the guarded way in, and FadeOut stops the bar and may release
 * the tutorial.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Controllers;
using Morvane.Game.City.Markers;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Status;
using Morvane.Game.Foundation.Screens.Lines;
using Morvane.Game.Tutorial;

namespace Morvane.Game.City.Popups;

/// <summary>A building beside its next look: repairs it, or raises it level by level until that look is reached.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/UpgradeBuildingPopup")]
public sealed class UpgradeBuildingPopUpView : ScreenView {
  private BuildingShelf _shelf;
  private Building m_CurrentBuilding;
  private string m_BuildingUniqId = "";
  private bool _unlockTutorialController;

  /// <summary>The next step brings a new look, or is the last one.</summary>
  private bool m_ShowPopupWithPromotion;

  public Label _TittleText, _UpgradeText, _InComeRewardText, _AddUpgradeCoins, _ExtraCurrencyTotalText, _ExtraCurrencyPriceText;
  public Label _CurrentCountText, _UpgradeCountText;
  public SceneObject Panel, _UpgradeNotification, _CurrentBuildingContainer, _UpgradedBuildingContainer, _Pool, ArrowTutorial;
  public Button _UpgradeBuilding, _CloseButton;
  public BuildingUpgradeProgress BuildingUpgradeProgress;
  public StarBuildingInfo StarBuildingInfoCurrent, StarBuildingInfoNext;

  /// <summary>Stands in the button's place while the work goes on.</summary>
  public SceneObject AtWork;

  /// <summary>
  /// Looked up by id at each use, so it gives the state after an upgrade too. The building must
  /// still stand in the bound city.
  /// </summary>
  private BuildingVO Record => BuildingFactory.GetVO<BuildingVO>(m_BuildingUniqId)!;

  /// <summary>Opens it, unless the building is gone or can't grow any more. The arguments are those of <see cref="SetParams"/>.</summary>
  public static bool Open(
    string buildingUniqId, bool isTutorial = false, bool? forceEnableCloseButton = null, bool unlockTutorialController = false
  ) {
    // A ruin is never finished, whatever its level, so it can still be opened for repair. The
    // caller learns from false that nothing was shown.
    if (BuildingFactory.GetVO<BuildingVO>(buildingUniqId) is not { } record || IsFinished(record)) return false;
    ScreenHolder.Instance.ShowScreen<UpgradeBuildingPopUpView>(
      view => view.SetParams(buildingUniqId, isTutorial, forceEnableCloseButton, unlockTutorialController));
    return true;
  }

  /// <param name="isTutorial">Points at the button, and leaves no other way out.</param>
  /// <param name="forceEnableCloseButton">Shows or hides the way out whatever else is said.</param>
  /// <param name="unlockTutorialController">The tutorial may go on when this popup is gone.</param>
  public void SetParams(
    string buildingUniqId, bool isTutorial = false, bool? forceEnableCloseButton = null, bool unlockTutorialController = false
  ) {
    (m_BuildingUniqId, _unlockTutorialController) = (buildingUniqId, unlockTutorialController);
    // Must come before the close button is set: RefreshView ends the working state, and that turns
    // the button on.
    RefreshView();
    ArrowTutorial.Active = isTutorial;
    // An explicit choice wins. In a tutorial with no choice given the button is hidden; with true
    // it is shown all the same.
    _CloseButton.Object.Active = forceEnableCloseButton ?? !isTutorial;
  }

  public override void SetSampleParams() => SetParams(CityBuilderScreenView.LoadForSample().UniqId);

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  public override void FadeOut() {
    base.FadeOut();
    BuildingUpgradeProgress.Stop();
    if (_unlockTutorialController) TutorialController.IsRunning = false;
    // Cleared after use, so that a later fade-out doesn't release a tutorial this popup wasn't
    // asked to release.
    _unlockTutorialController = false;
  }

  /// <summary>
  /// Tied to the button, so the popup refuses an ordinary close both during the work and in a
  /// tutorial that hides the button.
  /// </summary>
  public override bool CanClose() => _CloseButton.Object.Active;

  public void UpgradeBuilding() {
    // Whether it was a ruin is read before the attempt, because afterwards a repair could no
    // longer be told from a level step.
    var (logic, wasDestroyed) = (CityBuilderGameLogic.Instance, Record.IsDestoroyed);
    if (!logic.TryToUpgradeBuilding(m_BuildingUniqId)) {
      ScreenHolder.Instance.CloseAllPopups();
      ScreenHolder.Instance.ShowScreen<NoExtraCurrencyView>();
      return;
    }
    ButtonClick.Report(this);
    SetAtWork(true);
    ArrowTutorial.Active = false;
    // Reads the balance again, now that the step has been accepted.
    ShowGems();
    m_CurrentBuilding.AnimateUpgrade();
    BuildingUpgradeProgress.AnimateUpgrade();
    // A repaired building is selected in the city; one that was already standing has its income
    // tried for collection.
    if (wasDestroyed) logic.CityBuilderScene.SelectBuilding(logic.m_BuildingOperations.GetBuilding(m_BuildingUniqId)!);
    else BuildingDefinitionManazer.Instance.GetControler<IncomeControler>()!.TryToGetReward(m_BuildingUniqId);
  }

  public void CloseButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.CloseLastPopup(forceClose: true);
    CityStatusProgressSingleton.Instance._CityStatusProgress.AnimateBuildingCollect();
  }

  /// <summary>Shrinks a building until the side that stuck out of the frame farther fits; a small one isn't enlarged.</summary>
  public static float GetScaleCoef(Vector2 container, Vector2 building) =>
    Math.Min(1, building.X - container.X > building.Y - container.Y ? container.X / building.X : container.Y / building.Y);

  /// <summary>How full the bar to the next look is at a level, and after one more.</summary>
  public static (float From, float To) GetProgress(BuildingDefinition row, int level) {
    var looks = row._PrefabsByBuildingLevel;
    // The looks are keyed by level. With looks starting at 5 and 10, level 7 gives .4 to .6 and
    // level 9 gives .8 to 1. Past the last look the bar runs to _MaxLevel instead.
    int start = (int)IntervalHelper.GetBaseInterval(level, looks), end = IntervalHelper.GetNextInterval(level, looks);
    // At least 1, so that a look starting at the last level doesn't divide by zero.
    float levels = Math.Max(1, (end > level ? end : row._MaxLevel) - start);
    return ((level - start) / levels, (level + 1 - start) / levels);
  }

  protected override void OnCreate() {
    base.OnCreate();
    // The shelf has to exist before SetParams, since drawing the two buildings begins by clearing
    // it.
    _shelf = new(_Pool);
    BuildingUpgradeProgress.COMPLETED.Add(ProgressAnimationCompleted);
    _UpgradeBuilding.Click.Add(UpgradeBuilding);
    _CloseButton.Click.Add(CloseButtonClick);
  }

  private static bool IsFinished(BuildingVO record) =>
    !record.IsDestoroyed && record.CurrentBuildingLevel >= BuildingFactory.DefinitionOf(record)._MaxLevel;

  private void ProgressAnimationCompleted() {
    // Still holds what RefreshView decided before the upgrade. Without a new look the same popup
    // is drawn again for the next level, which also brings the buttons back.
    if (!m_ShowPopupWithPromotion) {
      RefreshView();
      return;
    }
    ScreenHolder.Instance.ClosePopup<UpgradeBuildingPopUpView>();
    // The id outlives the closing, so Record still finds the building with its new level.
    ScreenHolder.Instance.ShowScreen<UpgradeVisualBuildingView>(view => view.SetParams(Record));
  }

  private void RefreshView() {
    var (record, row) = (Record, BuildingFactory.DefinitionOf(Record));
    var (level, isRuin) = (record.CurrentBuildingLevel, record.IsDestoroyed);
    // A ruin aims at its own level, as a repair raises nothing. Otherwise level 7 with the next
    // look at 10 aims at 10, and with no later look at _MaxLevel.
    int next = IntervalHelper.GetNextInterval(level, row._PrefabsByBuildingLevel), goal = isRuin ? level : next > level ? next : row._MaxLevel;
    SetAtWork(false);
    ShowGems();
    // Remove both forgets the pointer and tells whether there was one, so the mark goes away at
    // the next refresh.
    _UpgradeNotification.Active = BuildingFactory.GetStorage()._NewPointerShiftBuildingOnScene.Remove(m_BuildingUniqId);
    BuildingNotificationManazer.Instance.GetManazer<NotificationRecomendUpgrade>()!._AllRecomendUpgrades.Remove(m_BuildingUniqId);
    SetView(row, level, goal, isRuin);

    long gain = isRuin
      ? CityHelper.GetIncomeInShop(row, daily: false)
      : CityHelper.GetIncerementIncomeBuilding(record, IncomeLevel.CURRENT, daily: false);
    _InComeRewardText.Text = $"{CityHelper.GetIncomeBuilding(m_BuildingUniqId, daily: false):#,##0}";
    _AddUpgradeCoins.Text = $"{gain:#,##0}";
    _ExtraCurrencyPriceText.Text = $"{row.GetNextPrice(record).CurrencyGetValue(CurrencyID.EXTRA_CURRENCY_1):#,##0}";
    _TittleText.Text = (isRuin ? $"REPAIR {row._Tittle}" : $"UPGRADE {row._Tittle} TO LEVEL {level + 1}").ToUpperInvariant();
    (_UpgradeText.Text, _CurrentCountText.Text, _UpgradeCountText.Text) =
      (isRuin ? "REPAIR" : "UPGRADE", isRuin ? "RUIN" : $"LEVEL {level}", $"LEVEL {goal}");

    var (from, to) = isRuin ? (0, 1) : GetProgress(row, level);
    // The last step divides two equal whole numbers, so it gives exactly 1. A repair runs from 0
    // to 1 and thus always leads to the new look.
    m_ShowPopupWithPromotion = to >= 1;
    BuildingUpgradeProgress.InitProgressBar(from, to);
    StarBuildingInfoCurrent.Show(row, isRuin ? 0 : level);
    StarBuildingInfoNext.Show(row, goal);
    // Comes after the texts are set, because their widths decide where the parts of a line stand.
    foreach (var line in Object.AllInChildren<AlignFormater>(inactive: true)) line.RefreshPosition();
  }

  private void SetView(BuildingDefinition definition, int currentLevel, int nextLevel, bool isDestroyed) {
    _shelf.Clear();
    m_CurrentBuilding = _shelf.Show(_CurrentBuildingContainer, definition, currentLevel, isDestroyed);
    var next = _shelf.Show(_UpgradedBuildingContainer, definition, nextLevel).Object;
    // Measured on the next look and used for both, so their sizes stay comparable. A frame of 200
    // by 100 and a look of 300 by 120 stick out by 100 and 20, so the width decides: 200 / 300,
    // about .67.
    float scale = GetScaleCoef(_UpgradedBuildingContainer.Size, next.Size);
    m_CurrentBuilding.Object.LocalScale = next.LocalScale = new(scale, scale, 1);
  }

  private void SetAtWork(bool atWork) {
    AtWork.Active = atWork;
    // Also governs CanClose through the close button. Turning the work off shows that button, even
    // where a tutorial had hidden it.
    _UpgradeBuilding.Object.Active = _CloseButton.Object.Active = !atWork;
  }

  private void ShowGems() =>
    _ExtraCurrencyTotalText.Text =
      StringHelper.FormatCurrency(ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: false), prefix: false);
}
