using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens.Backgrounds;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Services.Ads;
using Morvane.Game.Shop.Chests;

namespace Morvane.Game.Lobby.Menu;

/// <summary>The home of the game: the lobby with its machines, and the ways to everything else.</summary>
[ScreenViewPath("MainMenuScreen")]
public sealed class MainMenuScreenView : ScreenView {
  private SlotGamesScroller _SlotGamesScroller;

  /// <summary>The far wall and the floor, which go with the tiles.</summary>
  public ScrollableBackground[] HallLayers = [];

  public Button _CreditsButton;
  public RewardedButtonWidget OpenChestRewardPopupButton;

  /// <summary>Shows the chests while the next one has to wait.</summary>
  public Button OpenChestRewardButton;

  public static MainMenuScreenView Instance { get; private set; }

  /// <summary>Has the lobby painted before it is needed.</summary>
  public static void LoadPictures() {
    Layouts.Build("MainMenuScreen").LoadPictures();
    Pictures.Load(SlotGamesScroller.GetSlotsInCategory(ESlotCategory.Classic).Select(machine => machine._SpriteIconURL));
  }

  public override void Init() {
    base.Init();
    InitListaTop();
    _SlotGamesScroller.Init(selectSlot: null);
  }

  public override void FadeIn() {
    base.FadeIn();
    PlayMainMenuSound();
  }

  public override void NavigationBackClicked() => ScreenHolder.Instance.ShowScreen<ExitGamePopupView>();

  protected override void OnCreate() {
    Instance = this;
    var lobby = Layouts.Create("Prefabs/SlotGamesScroller", Object);
    lobby.At = new(0, 12);
    _SlotGamesScroller = lobby.Get<SlotGamesScroller>()!;
    _SlotGamesScroller._ScrollRect.Get<BackgroundScroller>()!._Backgrounds = HallLayers;
    _CreditsButton.Click.Add(ShowCreditsPopUp);
    OpenChestRewardButton.Click.Add(OnOpenChestRewardPopup);
    OpenChestRewardPopupButton.OnButtonClicked += OnOpenChestRewardPopup;
    OpenChestRewardPopupButton.Object.MoveToLast();
    OpenChestRewardPopupButton.Init(ChestAdRewardPopup.CHEST_AD_TIMER_ID, showAmount: false, amount: 0);
    UserModel.SignalProfileReplaced.Add(() => {
      // Another player begins where the tutorial expects him, not where the last one has scrolled to.
      _SlotGamesScroller._ScrollRect.Content.At = default;
      _SlotGamesScroller.Init(selectSlot: null);
    });
  }

  private void InitListaTop() => ListaTopScript.Instace.SetupOrderForMainMenu(Object);

  private static void PlayMainMenuSound() => SoundModelNew.Instance.Play(AudioConstants.MainMenuMusic);

  private void OnOpenChestRewardPopup() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
  }

  private void ShowCreditsPopUp() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ShowScreen<CreditsPopupView>();
  }
}
