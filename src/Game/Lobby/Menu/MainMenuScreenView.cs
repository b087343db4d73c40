using Morvane.Engine.Content;
using Morvane.Engine.Graphics;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.App.Sound;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Popups;

namespace Morvane.Game.Lobby.Menu;

/// <summary>The home of the game: the lobby with its machines, and the ways to everything else.</summary>
[ScreenViewPath("MainMenuScreen"), KeepsPictures]
public sealed class MainMenuScreenView : ScreenView {
  private SlotGamesScroller _SlotGamesScroller;

  public Button _CreditsButton;

  public static MainMenuScreenView Instance { get; private set; }

  /// <summary>Has the lobby painted before it is needed.</summary>
  public static void LoadPictures() {
    Layouts.Build("MainMenuScreen").LoadPictures();
    Pictures.Load(SlotGamesScroller.GetSlotsInCategory(ESlotCategory.Classic).Select(machine => machine._SpriteIconURL));
  }

  public override void Init() {
    _SlotGamesScroller.Init(selectSlot: null);
    ListaTopScript.Instace.SetupOrderForMainMenu(Object);
  }

  public override void FadeIn() => SoundModelNew.Instance.Play(AudioConstants.MainMenuMusic);

  public override void NavigationBackClicked() => ScreenHolder.Instance.ShowScreen<ExitGamePopupView>();

  protected override void OnCreate() {
    Instance = this;
    var lobby = Layouts.Create("Prefabs/SlotGamesScroller", Object);
    lobby.At = new(0, 12);
    _SlotGamesScroller = lobby.Get<SlotGamesScroller>()!;
    _CreditsButton.Click.Add(ShowCreditsPopUp);
    UserModel.SignalProfileReplaced.Add(() => _SlotGamesScroller.Init(selectSlot: null));
  }

  private void ShowCreditsPopUp() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<CreditsPopupView>();
  }
}
