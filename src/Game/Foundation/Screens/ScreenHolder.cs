using Morvane.Engine;
using Morvane.Engine.Input;

namespace Morvane.Game.Foundation.Screens;

/// <summary>
/// Shows one full screen, and popups stacked above it, by their classes. A view is made at its first showing and kept. What lies
/// under a popup is hidden; the popup shows a picture of it.
/// </summary>
public sealed partial class ScreenHolder : Component {
  private const uint UnderPopup = 0x999999FF;

  private readonly List<ScreenItem> _screens = [];
  private SceneObject _nursery;

  public static ScreenHolder Instance { get; private set; }

  /// <summary>What was seen before the latest popup came or went.</summary>
  public Afterimage Afterimage { get; private set; }

  /// <summary>A popup has opened; a screen or popup has been closed, not only covered.</summary>
  public static readonly Signal<ScreenView> SignalPopupCame = new(), SignalViewGone = new();

  /// <summary>A screen or popup was asked for and is about to open.</summary>
  public Signal<ScreenItem> SIGNAL_SCREEN_ALOCATED { get; } = new();

  /// <summary>The current full screen changed.</summary>
  public Signal<ScreenItem> SIGNAL_SCREEN_CHANGED { get; } = new();

  /// <summary>Another popup is on top, or the screen when the last one closed.</summary>
  public Signal<ScreenItem> SIGNAL_POP_UP_CHANGED { get; } = new();

  /// <summary>A popup closed; true when all were closed together.</summary>
  public Signal<ScreenItem, bool> SIGNAL_CLOSE_POPUP { get; } = new();

  public ScreenItem? _currentScreenItem { get; private set; }

  /// <summary>Oldest first; the last one is on top.</summary>
  public List<ScreenItem> _openedPopups { get; } = [];

  /// <summary>What the player has before him: a popup that still waits under the cover isn't.</summary>
  public ScreenView? FrontView => (_openedPopups.FindLast(popup => !popup.IsWaiting) ?? _currentScreenItem)?.Screen;

  /// <summary>What the full screen has of a kind, beneath all popups.</summary>
  public T? FindOnScreen<T>() where T : Component {
    ScreenView? screen = _currentScreenItem?.Screen;
    return screen == null ? null : screen.Object.GetInChildren<T>(inactive: true);
  }

  /// <summary>
  /// Shows a screen or popup. The action gets the view prepared but not yet visible. Nothing happens when the popup is on top already.
  /// </summary>
  public void ShowScreen<T>(Action<T>? afterInit = null) where T : ScreenView =>
    ShowScreen(typeof(T), afterInit is null ? null : view => afterInit((T)view));

  public void ShowScreen(Type screen, Action<ScreenView>? afterInit = null) {
    if (_openedPopups.Count > 0 && _openedPopups[^1].IsScreen(screen)) return;
    ScreenItem item = FindOrAdd(screen);
    if (item.Screen == null && !HasLayout(item)) return;

    item.AfterInit = afterInit;
    if (item.IsWaiting) return;
    if (item.IsPopup) {
      if (_openedPopups.Remove(item)) item.Screen!.EndTimers();   // it lay under another popup, and begins anew
      _openedPopups.Add(item);
    }
    SIGNAL_SCREEN_ALOCATED.Dispatch(item);
    if (!item.OpensCovered) {
      Open(item);
      return;
    }
    item.IsWaiting = true;
    ShowLoading();
    // The screen stands still while the item is made: the cover has to be painted whole before.
    CallBackManager.Instance.AddCallBack(CoverSeconds, () => CallBackManager.Instance.AddCallBack(delay: 0, () => {
      item.IsWaiting = false;
      Open(item);
    }));
  }

  /// <summary>Makes a popup that will be shown in a moment and has its pictures painted, so that it is whole from its first frame on.</summary>
  public void Prepare(Type screen) {
    ScreenItem item = FindOrAdd(screen);
    if (HasLayout(item) && TryCreate(item)) item.Screen!.Object.LoadPictures();
  }

  /// <summary>Registers a full screen, or a popup that differs from the rest; any other view that is asked for is a plain popup.</summary>
  /// <param name="initPreloader">Covers its heavy opening with the loading picture.</param>
  /// <param name="createNow">Makes the view at once, while the player is waiting anyway.</param>
  public void AddCustomScreenItem<T>(
    bool initPreloader = false, bool createNow = true, bool isPopup = false, bool hideScreensUnder = true, bool firstTimePreloader = false
  ) where T : ScreenView {
    if (GetScreenById<T>() is { } known) {
      Faults.Report(new InvalidOperationException($"this screen item exists already. ScreenId:{known.GetPathId()}"),
        $"{nameof(ScreenHolder)}/{nameof(AddCustomScreenItem)}");
      return;
    }
    var item = new ScreenItem(typeof(T), isPopup, initPreloader) {
      HideScreensUnder = hideScreensUnder, FirstTimePreloader = firstTimePreloader,
    };
    _screens.Add(item);
    if (createNow && HasLayout(item)) item.Screen = Create(item);
  }

  public ScreenItem? GetScreenById<T>() where T : ScreenView => _screens.Find(item => item.IsScreen<T>());

  public ScreenItem? GetScreenIdByScreen(ScreenView view) => _screens.Find(item => item.Screen != null && item.Screen == view);

  /// <summary>The path of a view's layout.</summary>
  public static string? GetPathId(Type view) => ScreenViewPathAttribute.Of(view);
  public static string? GetPathId<T>() where T : ScreenView => GetPathId(typeof(T));

  protected override void OnCreate() {
    Instance = this;
    // Views are made below an inactive object, so that nothing of them is enabled before their first showing.
    _nursery = new SceneObject("Nursery", Object) { Active = false };
    Afterimage = new SceneObject("Afterimage", Object) { Active = false }.Add<Afterimage>();
  }

  protected override void OnFrame() {
    if (Keys.WasPressed("Escape") && !IsCovered) NavigationBackClicked();
    UncoverWhenPainted();
    ShowWaitingIfFree();
  }

  private ScreenView? TopView => (_openedPopups.Count > 0 ? _openedPopups[^1] : _currentScreenItem)?.Screen;

  /// <summary>What isn't registered as a screen is a popup.</summary>
  private ScreenItem FindOrAdd(Type screen) {
    if (_screens.Find(known => known.IsScreen(screen)) is not { } item) _screens.Add(item = new(screen, isPopup: true, initPreloader: false));
    return item;
  }

  private static bool HasLayout(ScreenItem item) {
    string? path = item.GetPathId();
    if (path is not null && Layouts.Exists(path)) return true;
    Faults.Report(new FileNotFoundException(path is null ? $"{item.ScreenName} has no [ScreenViewPath]" : $"there is no layout '{path}'"),
      nameof(ShowScreen));
    return false;
  }

  private void Open(ScreenItem item) {
    bool isCovered = item.OpensCovered;
    if (IsClosedPopup(item) || !TryCreate(item)) {
      _openedPopups.Remove(item);
      HideLoading();
      return;
    }
    if (item.IsPopup) {
      OpenPopup(item, item.Screen!);
      return;
    }
    CoverOpening(hasWaited: isCovered);
    OpenScreen(item, item.Screen!);
  }

  /// <summary>A damaged layout is reported, and all stays as it was.</summary>
  private bool TryCreate(ScreenItem item) {
    try {
      if (item.Screen == null) item.Screen = Create(item);
      return true;
    } catch (Exception error) {
      Faults.Report(error, $"making {item.ScreenName}");
      return false;
    }
  }

  private ScreenView Create(ScreenItem item) {
    SceneObject made = Layouts.Create(item.GetPathId()!, _nursery);
    made.Active = false;
    made.IsOrderRoot = true;
    made.SetParent(Object, keepPlace: false);
    if (!item.IsPopup) made.MoveToFirst();
    return made.Get<ScreenView>() ?? throw new InvalidOperationException($"the layout {item.GetPathId()} is no screen");
  }

  private void OpenPopup(ScreenItem item, ScreenView view) {
    view.Object.MoveToLast();
    Afterimage.Leave();
    HideLoading();
    view.RenderBackground(normal: false, UnderPopup);
    LeaseToTop();
    Show(item, view);
    if (IsClosedPopup(item)) return;
    if (item.HideScreensUnder) HideUnderTop();
    Haste.Surprise();
    SignalPopupCame.Dispatch(view);
    SIGNAL_POP_UP_CHANGED.Dispatch(item);
    KeepBlockerOnTop();
  }

  /// <summary>A popup may be closed while it waits under the cover, or close itself while it opens.</summary>
  private bool IsClosedPopup(ScreenItem item) => item.IsPopup && !_openedPopups.Contains(item);

  private void HideUnderTop() {
    SetActive(_currentScreenItem, false);
    foreach (ScreenItem popup in _openedPopups[..^1]) SetActive(popup, false);
  }

  private void OpenScreen(ScreenItem item, ScreenView view) {
    ScreenItem? previous = _currentScreenItem;
    Hide(previous);
    GiveBackScreen();
    _currentScreenItem = item;
    Show(item, view);
    if (item != previous) SIGNAL_SCREEN_CHANGED.Dispatch(item);
  }

  private void Show(ScreenItem item, ScreenView view) {
    var afterInit = item.AfterInit;
    item.AfterInit = null;
    // A view that fails to prepare itself is shown all the same: the player can close it and go on.
    try {
      view.Init();
      afterInit?.Invoke(view);
    } catch (Exception error) {
      Faults.Report(error, $"opening {view.GetType().Name}");
    }
    if (IsClosedPopup(item)) return;
    view.Object.Active = true;
    view.FadeIn();
    KeepIfCommon(view);
  }

  private static void SetActive(ScreenItem? item, bool active) {
    if (item?.Screen != null) item.Screen.Object.Active = active;
  }
}
