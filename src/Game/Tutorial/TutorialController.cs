using Morvane.Game.Bonus.Banners;
using Morvane.Game.City;
using Morvane.Game.Foundation.Objects;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Tutorial;

/// <summary>
/// Shows one step of the tutorial over its control. It never holds a player for whom there is nothing to press: it steps aside for a
/// popup that covers the control, and ends when the control or its screen is gone.
/// </summary>
public sealed class TutorialController : Component {
  /// <summary>Seconds in which the player sees a new screen before it goes dark, and for which a control may be missing.</summary>
  private const double FirstLook = .45, Patience = 3;

  private readonly Dictionary<string, RectView> _tutorials = [];
  private RectView? _currentTutorial;
  private SceneObject? _control;
  private double _waited;
  private bool _isKnown;

  public static TutorialController Instance { get; private set; }

  /// <summary>A step is on the screen, or the city leads the player somewhere: no offer and no banner may come.</summary>
  public static bool IsRunning {
    get;
    set {
      field = value;
      if (NotificationManager.Instance != null) NotificationManager.Instance.Hold(value);
    }
  }

  /// <summary>The path of the step that waits for its press.</summary>
  public string? _lastPrefaId { get; private set; }

  public void ShowTutorialSceneObject(string prefabId) {
    RectView? overlay = Overlay(prefabId);
    if (prefabId == _lastPrefaId || overlay == null) return;
    End();
    (_currentTutorial, _lastPrefaId, IsRunning, _isKnown) = (overlay, prefabId, true, TutorialSteps.Of(prefabId).IsKnown?.Invoke() == true);
    AnalyticsWrapper.TrackTutorialStep($"show_{prefabId}");
    ListaTopScript.Instace.HideHint();
    Show(isShown: true);
  }

  public void ClickOnPortView(string tutorialPrefrabId) {
    End();
    AnalyticsWrapper.TrackTutorialStep($"click_{tutorialPrefrabId}");
    TutorialSteps.Of(tutorialPrefrabId).Act();
    ReleaseCityView();
    UserModel.Instance.UserProfileVo.Save();
  }

  protected override void OnCreate() {
    Instance = this;
    // Before the router hears of the new screen, and asks for its step.
    ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Add(_ => GiveUp());
    UserModel.SignalProfileReplaced.Add(GiveUp);
  }

  protected override void OnFrame() {
    if (_currentTutorial == null) return;
    if (_control == null || !_control.ActiveInTree) _control = TutorialSteps.Of(_lastPrefaId!).Control();
    bool isThere = _control != null && _control.ActiveInTree;
    bool isCovered = ScreenHolder.Instance._openedPopups is [.., var top] && !(isThere && _control!.GetInParents<ScreenView>() == top.Screen);
    Show(!isCovered);
    _waited = isCovered || _currentTutorial.IsOpen || isThere && !Pictures.AllReady ? 0 : _waited + Clock.UnscaledDelta;
    if (isCovered) return;

    if (!isThere) {
      _currentTutorial.Shut();
      if (_waited > Patience) GiveUp();
    } else if (_currentTutorial.IsOpen || _waited > FirstLook) {
      if (!_currentTutorial.IsOpen) SoundModelNew.Instance.Play("tutorial_hint");
      _currentTutorial.Surround(_control!);
      if (_isKnown && _currentTutorial.IsRefused) GiveUp();
    }
  }

  private static void ReleaseCityView() {
    if (CityBuilderGameLogic.Instance != null) CityBuilderGameLogic.Instance.CityBuilderScene.IsTutorialAnim = false;
  }

  private RectView? Overlay(string path) {
    if (_tutorials.TryGetValue(path, out var known)) return known;
    var made = LoadResourcesCache.Instance.LoadAndInit<RectView>(path, Object);
    if (made == null) return null;
    made.Object.LoadPictures();
    made.VIEW_PORT_CLICK.Add(() => ClickOnPortView(path));
    return _tutorials[path] = made;
  }

  private void Show(bool isShown) {
    _currentTutorial!.Object.Active = isShown;
    ScreenHolder.Instance.HoldBackButton(this, isShown);
  }

  private void End() {
    if (_currentTutorial != null) Show(isShown: false);
    (_currentTutorial, _lastPrefaId, _control, _waited, IsRunning) = (null, null, null, 0, false);
  }

  private void GiveUp() {
    if (_currentTutorial == null) return;
    End();
    ReleaseCityView();
  }
}
