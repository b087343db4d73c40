using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.City.Popups;

/// <summary>Shows the buildings that a new level has opened, and the way to the city. Who has never bought one must go there.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/LevelUpUnlockBuildingPopup")]
public sealed class LevelUpUnlockBuildingView : UnlockPopupView {
  private const double FillDelay = .3;
  private const uint Amber = 0x763D00FF;

  private IReadOnlyList<BuildingDefinition> m_NewUnlockedBuildings = [];

  public SceneObject ArrowTutorial;
  public Button GoToCityButton;

  private static bool HasBought => UserModel.Instance.UserProfileVo.TutorialBuyBuilding;

  public void SetParams(IReadOnlyList<BuildingDefinition> buildings) {
    m_NewUnlockedBuildings = buildings;
    ClearRow();
    Pictures.Load(buildings.Select(building => building._SpriteIcon));
    CallBackManager.Instance.AddCallBack(FillDelay, ShowBuildings);
    (ArrowTutorial.Active, CloseButton.Object.Active) = (!HasBought, HasBought);
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, Amber);

  public override void SetSampleParams() =>
    SetParams(BuildingFactory.GetUnlockedBuildings(15, 15, filterCanPromo: true, filterShowInShop: true));

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, "unlock");

  public override void NavigationBackClicked() {
    if (HasBought) CloseButtonClick();
  }

  protected override void OnCreate() {
    base.OnCreate();
    GoToCityButton.Click.Add(GoToCityButtonClick);
  }

  private void ShowBuildings() => FillRow(m_NewUnlockedBuildings.Select(building => building._SpriteIcon));

  private void GoToCityButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.GoTo<CityBuilderScreenView>();
    AnalyticsWrapper.TrackSpinEnd("unlock_new_buildings");
  }
}
