/*
 * Announces newly unlocked buildings and leads to the city screen. SetParams keeps the list,
 * empties the row, asks for the pictures and leaves the drawing to a delayed ShowBuildings, which
 * reads the list from the field when it fires. The button wired in OnCreate reports the click and
 * changes the screen.
 */
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.City.Popups;

/// <summary>Shows the buildings that a new level has opened, and the way to the city. Who has never bought one is shown it by a hand.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/LevelUpUnlockBuildingPopup")]
public sealed class LevelUpUnlockBuildingView : UnlockPopupView {
  private const double FillDelay = .3;
  private const uint Amber = 0x763D00FF;

  private IReadOnlyList<BuildingDefinition> m_NewUnlockedBuildings = [];

  public SceneObject ArrowTutorial;
  public Button GoToCityButton;

  public void SetParams(IReadOnlyList<BuildingDefinition> buildings) {
    m_NewUnlockedBuildings = buildings;
    ClearRow();
    // Loading is asked for before the delay starts, so the pictures have that time to arrive
    // before the row is filled with them.
    Pictures.Load(buildings.Select(building => building._SpriteIcon));
    CallBackManager.Instance.AddCallBack(FillDelay, ShowBuildings);
    ArrowTutorial.Active = !UserModel.Instance.UserProfileVo.TutorialBuyBuilding;
  }

  /// <summary>
  /// The colour passed in is ignored; Amber goes to the base in its place.
  /// </summary>
  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, Amber);

  public override void SetSampleParams() =>
    SetParams(BuildingFactory.GetUnlockedBuildings(15, 15, filterCanPromo: true, filterShowInShop: true));

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, "unlock");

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
