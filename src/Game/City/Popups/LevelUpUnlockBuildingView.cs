using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Screens.Lines;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.City.Popups;

/// <summary>Shows the buildings that a new level has opened, and the way to the city. Who has never bought one must go there.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/LevelUpUnlockBuildingPopup")]
public sealed class LevelUpUnlockBuildingView : ScreenView {
  private const float TallestIcon = 240;
  private const double FillDelay = .3;
  private const uint Amber = 0x763D00FF;

  private readonly List<Image> m_Pool = [];
  private IReadOnlyList<BuildingDefinition> m_NewUnlockedBuildings = [];

  public SceneObject Panel, ArrowTutorial;
  public Button CloseButton, GoToCityButton;
  public AlignFormater _AlignFormater;
  public Image PrefabImage;

  private static bool HasBought => UserModel.Instance.UserProfileVo.TutorialBuyBuilding;

  public void SetParams(IReadOnlyList<BuildingDefinition> buildings) {
    m_NewUnlockedBuildings = buildings;
    foreach (var icon in m_Pool) icon.Object.Active = false;
    Pictures.Load(buildings.Select(building => building._SpriteIcon));
    CallBackManager.Instance.AddCallBack(FillDelay, FillRow);
    (ArrowTutorial.Active, CloseButton.Object.Active) = (!HasBought, HasBought);
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal, Amber);

  public override void SetSampleParams() =>
    SetParams(BuildingFactory.GetUnlockedBuildings(15, 15, filterCanPromo: true, filterShowInShop: true));

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, "unlock");

  public override bool CanClose() => false;

  public override void NavigationBackClicked() {
    if (HasBought) CloseButtonClick();
  }

  protected override void OnCreate() {
    base.OnCreate();
    CloseButton.Click.Add(CloseButtonClick);
    GoToCityButton.Click.Add(GoToCityButtonClick);
  }

  private void FillRow() {
    for (int i = 0; i < m_NewUnlockedBuildings.Count; i++) {
      if (i == m_Pool.Count) m_Pool.Add(Layouts.Copy(PrefabImage, _AlignFormater.Object));
      var (icon, picture) = (m_Pool[i].Object, m_Pool[i].Picture = Pictures.Get(m_NewUnlockedBuildings[i]._SpriteIcon));
      Tweens.Kill(icon, complete: true);
      (icon.Active, icon.At, icon.Size) = (true, icon.At with { X = i }, picture.Size * Math.Min(1, TallestIcon / picture.Size.Y));
    }
    _AlignFormater.AutoSelect();
    _AlignFormater.RefreshPosition();
    var row = _AlignFormater.Object;
    float tallest = m_Pool.Take(m_NewUnlockedBuildings.Count).Select(icon => icon.Object.Size.Y).Append(1).Max();
    float scale = Math.Min(TallestIcon / tallest, row.Size.X / _AlignFormater.GetTotalWidth());
    row.LocalScale = new(scale, scale, 1);
    for (int i = 0; i < m_NewUnlockedBuildings.Count; i++) m_Pool[i].Object.ScaleFrom(0, .45).Ease(Eases.OutBack).Delay(i * .12);
  }

  private void CloseButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.CloseAllPopups();
  }

  private void GoToCityButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.GoTo<CityBuilderScreenView>();
    AnalyticsWrapper.TrackSpinEnd("unlock_new_buildings");
  }
}
