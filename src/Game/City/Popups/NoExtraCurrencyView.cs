/*
 * Tells the player that gems are short, after UpgradeBuildingPopUpView had an upgrade refused, and
 * offers the main menu as the way to earn more.
 */
using Morvane.Game.Lobby.Menu;

namespace Morvane.Game.City.Popups;

/// <summary>The gems aren't enough; the machines earn more.</summary>
[ScreenViewPath("Prefabs/CityPrefabs/NoExtraCurrencyPopup")]
public sealed class NoExtraCurrencyView : ScreenView {
  public SceneObject Panel;
  public Button _CloseButton, _GoToSlotsButton;

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, "not_allowed");

  protected override void OnCreate() {
    base.OnCreate();
    _CloseButton.Click.Add(CloseButtonClick);
    _GoToSlotsButton.Click.Add(GoToSlotsButtonClick);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);

  private void GoToSlotsButtonClick() {
    ButtonClick.Report(this);
    // Popups are closed first, so that none stays open over the main menu.
    ScreenHolder.Instance.CloseAllPopups();
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
  }
}
