/*
 * Celebrates a building's new look. SetParams keeps the record, writes the income and has SetView
 * put the building on the stage. The button and the back key both end in ClosePopUp, which turns
 * the city to the building, plans the spark and closes the popup. The protected helpers let a
 * derived popup reuse the stage and the way back to the city.
 */
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Status;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Game.City.Popups;

/// <summary>A building's new look on a stage of its own, with what it earns now.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/UpgradeVisualBuildingPopup")]
public class UpgradeVisualBuildingView : ScreenView {
  /// <summary>What happens in the city after this popup waits so long, until the city is seen.</summary>
  protected const double Breath = .15;

  private const uint Gold = 0x5C3700FF;

  private BuildingShelf _shelf;
  private BuildingVO m_BuildingVO;

  public SceneObject Panel, Particles, PreviewBuilding, Pool;
  public Button ContinueButton;
  public Label NameText;
  public Label? InComeText;

  public void SetParams(BuildingVO buildingVO) {
    m_BuildingVO = buildingVO;
    // The label may be missing in a derived popup, but this way of filling the view needs it.
    InComeText!.Text = StringHelper.FormatCurrency(CityHelper.GetIncomeBuilding(buildingVO.UniqId, daily: false), prefix: false);
    SetView(BuildingFactory.DefinitionOf(buildingVO), buildingVO.CurrentBuildingLevel);
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, Gold);

  public override void SetSampleParams() => SetParams(CityBuilderScreenView.LoadForSample());

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, CitySounds.NewLook);

  /// <summary>
  /// Ordinary closing is refused, so that the steps in ClosePopUp aren't skipped; that is also why
  /// it closes by force.
  /// </summary>
  public override bool CanClose() => false;

  public override void NavigationBackClicked() => ClosePopUp();

  public virtual void ClosePopUp() {
    ButtonClick.Report(this);
    ShowInCity(m_BuildingVO.UniqId, defaultView: false);
    // SendSpark is static and needs nothing from this view, which is already closing when the
    // callback fires.
    CallBackManager.Instance.AddCallBack(Breath, SendSpark);
    ScreenHolder.Instance.CloseLastPopup(forceClose: true);
  }

  /// <summary>As high as the frame, however wide that makes it.</summary>
  public static float GetScaleToContainer(Vector2 container, Vector2 building) => container.Y / building.Y;

  protected override void OnCreate() {
    base.OnCreate();
    _shelf = new(Pool);
    ContinueButton.Click.Add(ClosePopUp);
  }

  protected void SetView(BuildingDefinition definition, int currentLevel) {
    // Clears the earlier building first, so that a second call doesn't put two on the stage.
    _shelf.Clear();
    var building = _shelf.Show(PreviewBuilding, definition, currentLevel);
    // A frame 100 high and a building 200 by 50 give a scale of 2, so it is drawn 400 wide. Unlike
    // GetScaleCoef in UpgradeBuildingPopUpView, this also enlarges.
    float scale = GetScaleToContainer(PreviewBuilding.Size, building.Object.Size);
    building.Object.LocalScale = new(scale, scale, 1);
    NameText.Text = definition._Tittle.ToUpperInvariant();
    Particles.ShowAnew();
    foreach (var line in Object.AllInChildren<AlignFormater>(inactive: true)) line.RefreshPosition();
  }

  protected static void ShowInCity(string uniqId, bool defaultView) {
    var logic = CityBuilderGameLogic.Instance;
    var building = logic.m_BuildingOperations.GetBuilding(uniqId);
    // A building that has no view in the city is passed over, and the popup still closes.
    if (building != null) logic.CityBuilderScene.ShowBuilding(building, defaultView, isTutorial: false);
  }

  protected static void SendSpark() => CityStatusProgressSingleton.Instance._CityStatusProgress.AnimateBuildingCollect();
}
