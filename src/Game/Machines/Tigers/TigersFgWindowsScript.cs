using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Engine.Modules;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Machines.Tigers;

/// <summary>The choice of a bonus game, and the sum that it has won; each before a blurred picture of the machine.</summary>
public sealed class TigersFgWindowsScript : Component {
  private const double OpenSeconds = .5, ChoiceAfter = .6, CollectAfter = 2, AutoCollectAfter = 3, TesterSeconds = 2;

  public Image BgImage;
  public SceneObject FeatureGameStartWindow, FeatureGameEndWindow;
  public Button ButtonCollectWin;
  public TextHelper FeatureGameEndWindowText;

  /// <summary>One for each bonus game, in their order.</summary>
  public List<GameStartSettingsData> GameStartButtonSettings = [];

  private MasterEngine engine;
  private TigersFeatureGame featureGame;

  public bool IsOpened { get; private set; }

  public void Init(MasterEngine engine, TigersFeatureGame featureGame) {
    (this.engine, this.featureGame) = (engine, featureGame);
    var games = ((TigersRules)engine.Rules).GameTypes;
    foreach (var (type, choice) in GameStartButtonSettings.Index()) {
      choice.Object.Active = type < games.Count;
      if (type >= games.Count) continue;
      foreach (var text in choice.CountInfoTexts) text.Text = $"{games[type].NumberOfSpins}";
      choice.ClaimButton.Click.Add(() => FeatureGameStartButtonClick(type));
    }
  }

  public void ShowBonusStartWindow() {
    SetFeatureGameStartButtonsInteractable(false);
    Open(FeatureGameStartWindow).InsertCallback(ChoiceAfter, ShowBonusStartWindowComplete);
  }

  public void ShowBonusEndWindow(bool isAutoSpin) {
    ButtonCollectWin.Interactable = false;
    FeatureGameEndWindowText.SetNumber(0);
    Open(FeatureGameEndWindow)
      .InsertCallback(OpenSeconds, () =>
        FinalCount.Start(FeatureGameEndWindowText, engine.CurrentWin, ButtonCollectWin, CollectAfter - OpenSeconds));
    if (isAutoSpin) Tweens.Pause(AutoCollectAfter, this).Named(MasterEngine.TweensId).OnComplete(() => OnCollectWinClicked(byPlayer: false));
  }

  protected override void OnCreate() {
    FeatureGameEndWindowText.SetPrefix("$");
    ButtonCollectWin.Click.Add(() => OnCollectWinClicked(byPlayer: true));
  }

  private Sequence Open(SceneObject window) {
    ScreenHolder.Instance.Afterimage.Leave();
    RenderBackground();
    IsOpened = Object.Active = true;
    (FeatureGameStartWindow.Active, FeatureGameEndWindow.Active) = (window == FeatureGameStartWindow, window == FeatureGameEndWindow);
    engine.RefreshTimeScale(isFastMode: false);
    SoundModelNew.Instance.Play(window == FeatureGameEndWindow ? AudioConstants.Free_end : AudioConstants.Free_start);
    var course = Tweens.Sequence();
    course.Named(MasterEngine.TweensId);
    return course.Insert(at: 0, window.ScaleFrom(0, OpenSeconds).Ease(Eases.OutBack));
  }

  private void ShowBonusStartWindowComplete() {
    SetFeatureGameStartButtonsInteractable(true);
    if (!LevelEngineBoss.Instance.IS_AUTO_TEST_MODE) return;
    int last = GameStartButtonSettings.FindLastIndex(choice => choice.Object.Active);
    Tweens.Pause(TesterSeconds, this).Named(MasterEngine.TweensId).OnComplete(() => FeatureGameStartButtonClick(last));
  }

  private void FeatureGameStartButtonClick(int gameType) {
    if (!FeatureGameStartWindow.Active) return;
    ButtonClick.Report(this);
    SetFeatureGameStartButtonsInteractable(false);
    WindowsHide();
    SoundModelNew.Instance.Play(AudioConstants.tiger_roar);
    featureGame.ShowBonusStartWindowComplete(gameType);
  }

  private void SetFeatureGameStartButtonsInteractable(bool interactable) {
    foreach (var choice in GameStartButtonSettings) choice.ClaimButton.Interactable = interactable;
  }

  private void OnCollectWinClicked(bool byPlayer) {
    if (!FeatureGameEndWindow.Active) return;
    if (byPlayer) ButtonClick.Report(this);
    WindowsHide();
    featureGame.ShowBonusEndWindowComplete();
  }

  private void RenderBackground() {
    BgImage.Picture = PopupBackdrop.Blurred();
    featureGame.FeatureSpinsScript.Object.Active = false;
  }

  private void WindowsHide() {
    ScreenHolder.Instance.Afterimage.Leave();
    IsOpened = Object.Active = FeatureGameStartWindow.Active = FeatureGameEndWindow.Active = false;
    BgImage.Picture = null;
  }
}

/// <summary>The card of one bonus game.</summary>
public sealed class GameStartSettingsData : Component {
  public Button ClaimButton;

  /// <summary>Tell its number of spins.</summary>
  public List<Label> CountInfoTexts = [];
}
