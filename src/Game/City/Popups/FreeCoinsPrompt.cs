using Morvane.Game.City.Screen;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.City.Popups;

/// <summary>Tells a player who has run out of coins where some wait for him, and leads him there. The back key doesn't put it away.</summary>
public abstract class FreeCoinsPrompt<TScreen> : ScreenView where TScreen : ScreenView {
  public SceneObject Panel;
  public Button CollectFreeButton, CloseFreeButton;

  /// <summary>The steps of the tutorial that are reported when it shows, and when it is followed.</summary>
  protected virtual string ShowStep => "show_free_coins";
  protected abstract string ClickStep { get; }

  public override void Init() {
    base.Init();
    AnalyticsWrapper.TrackTutorialStep(ShowStep);
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel);

  public override bool CanClose() => false;

  protected override void OnCreate() {
    base.OnCreate();
    CollectFreeButton.Click.Add(CollectButtonClick);
    CloseFreeButton.Click.Add(CloseButtonClick);
  }

  private void CollectButtonClick() {
    ButtonClick.Report(this);
    AnalyticsWrapper.TrackTutorialStep(ClickStep);
    ScreenHolder.Instance.CloseAllPopups();
    ScreenHolder.Instance.ShowScreen<TScreen>();
  }

  private void CloseButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.CloseLastPopup(forceClose: true);
  }
}

/// <summary>The lucky wheel is ready.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/CollectFreeCoinsPopup")]
public sealed class CollectFreeCoinsView : FreeCoinsPrompt<MainMenuScreenView> {
  protected override string ClickStep => "click_free_coins";
}

/// <summary>The bank waits for its repair.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/RepairBankCityPopup")]
public sealed class RepairBankCityPopupView : FreeCoinsPrompt<CityBuilderScreenView> {
  protected override string ShowStep => "show_bank_repair";
  protected override string ClickStep => "click_bank_repair";
}

/// <summary>The bank's income is ready.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/CollectFreeCoinsCityPopup")]
public class CollectFreeCoinsCityView : FreeCoinsPrompt<CityBuilderScreenView> {
  private static readonly string[] Starters = ["BANK", "SALOON", "CHURCH", "STORE"];

  private string buildingName = "";

  public Label? BuildingText;

  /// <summary>A picture for each of the four, if the layout has them.</summary>
  public List<SceneObject> SupportedBuildings = [];

  protected override string ClickStep => $"click_{buildingName.ToLowerInvariant()}_collect";

  public override void Init() {
    base.Init();
    SetParams(selectedBuilding: 0);
  }

  /// <param name="selectedBuilding">0 bank, 1 saloon, 2 church, 3 store.</param>
  public void SetParams(int selectedBuilding) {
    for (int i = 0; i < SupportedBuildings.Count; i++) SupportedBuildings[i].Active = i == selectedBuilding;
    if (selectedBuilding >= 0 && selectedBuilding < Starters.Length) buildingName = Starters[selectedBuilding];
    if (BuildingText != null) BuildingText.Text = "REPAIR\n" + buildingName;
  }
}

/// <summary>One of the four ruins waits for its repair.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/RepairBuildingCityPopup")]
public sealed class RepairBuildingCityPopup : CollectFreeCoinsCityView;
