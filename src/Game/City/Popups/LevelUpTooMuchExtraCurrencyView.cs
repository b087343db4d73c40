/*
 * Proposes a purchase or an upgrade in Init, and on closing takes the player to the city and there
 * to the shop or the upgrade popup. The proposal is kept in canSpendInfo between the two.
 * ClosePopUp sets TutorialController.IsRunning, and LeadTo either clears it or hands that duty to
 * the popup it opens.
 */
using System.Collections;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Market;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Tutorial;

namespace Morvane.Game.City.Popups;

/// <summary>Shows one who hoards gems the dearest thing that they would buy, and leads him to it.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/LevelUpTooMuchExtraCurrencyPopup")]
public sealed class LevelUpTooMuchExtraCurrencyView : UpgradeVisualBuildingView {
  private CanSpendInfo? canSpendInfo;

  public Button CloseButton;
  public Label earnedCrystalsText, titleText;

  public override void Init() {
    base.Init();
    earnedCrystalsText.Text =
      StringHelper.FormatCurrency(ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: false), prefix: false);
    // Without a proposal the title and the building are left as they are, and closing leads
    // nowhere.
    if ((canSpendInfo = CityHelper.GetMostExpensiveCanSpendInfo()) is not { } proposal) return;
    titleText.Text = proposal._IsIdDefinition ? "YOU CAN BUILD THIS" : "UPGRADE AVAILABLE";
    SetView(BuildingFactory.GetDefinition<BuildingDefinition>(proposal._BuildingDefinitionId)!, proposal._BuildingLevel);
  }

  public override void SetSampleParams() { }

  public override void NavigationBackClicked() => ButtonClick.Close(this);

  public override void ClosePopUp() {
    if (canSpendInfo is { } proposal) {
      ButtonClick.Report(this);
      // Neither the tutorial nor an offer may come between this popup and the next.
      TutorialController.IsRunning = true;
      // The routine runs on the ScreenHolder because this popup is closed right below, before the
      // routine is done.
      ScreenHolder.Instance.ShowScreen<CityBuilderScreenView>(_ => ScreenHolder.Instance.StartRoutine(LeadTo(proposal)));
    }
    ScreenHolder.Instance.ClosePopup<LevelUpTooMuchExtraCurrencyView>();
  }

  protected override void OnCreate() {
    base.OnCreate();
    CloseButton.Click.Add(NavigationBackClicked);
  }

  private static IEnumerator LeadTo(CanSpendInfo proposal) {
    yield return Wait.Seconds(Breath);
    // The next popup stands before a picture of the city.
    yield return Wait.While(() => ScreenHolder.Instance.IsLoading);
    // No current screen at all counts as having left, too.
    if (ScreenHolder.Instance._currentScreenItem?.IsScreen<CityBuilderScreenView>() != true) {
      TutorialController.IsRunning = false;   // he left the city at once
      yield break;
    }
    SendSpark();
    if (proposal._IsIdDefinition) {
      // From here the shop clears IsRunning, when it fades out.
      ScreenHolder.Instance.ShowScreen<CityShopPopUpView>(view =>
        view.SetParams(proposal._Id, showTutorialArrow: true, unlockTutorialController: true));
      yield break;
    }
    ShowInCity(proposal._Id, defaultView: true);
    // False means that no popup took over, so the flag has to be cleared here.
    if (!UpgradeBuildingPopUpView.Open(proposal._Id, isTutorial: true, forceEnableCloseButton: true, unlockTutorialController: true))
      TutorialController.IsRunning = false;
  }
}
