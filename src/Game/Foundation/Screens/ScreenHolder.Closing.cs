using Morvane.Engine;

namespace Morvane.Game.Foundation.Screens;

public sealed partial class ScreenHolder {
  /// <param name="forceClose">Closes also a popup that doesn't want to.</param>
  public void CloseLastPopup(bool forceClose = false) {
    if (_openedPopups.Count > 0) {
      ScreenItem top = _openedPopups[^1];
      if (!forceClose && top.Screen != null && !top.Screen.CanClose()) return;
      Close(top, all: false);
    }
    Uncover();
  }

  public void ClosePopup<T>() where T : ScreenView => ClosePopup(typeof(T));

  public void ClosePopup(Type screen) {
    if (_openedPopups.Find(popup => popup.IsScreen(screen)) is not { } item) return;
    bool wasOnTop = item == _openedPopups[^1];
    Close(item, all: false);
    if (!wasOnTop) return;
    Uncover();
    if (_openedPopups.Count == 0 && _currentScreenItem is { } current) SIGNAL_POP_UP_CHANGED.Dispatch(current);
  }

  public void CloseAllPopups() {
    if (_openedPopups.Count > 0) CoverUnseenScreen();
    foreach (ScreenItem popup in _openedPopups.ToArray().Reverse())
      if (_openedPopups.Contains(popup) && !IsBlocker(popup)) Close(popup, all: true);
    if (_openedPopups.Count == 0) SetActive(_currentScreenItem, true);
  }

  /// <summary>Ends a view that won't be shown again, with all its objects.</summary>
  public void DestroyScreen<T>() where T : ScreenView {
    if (GetScreenById<T>() is not { } item) return;
    ClosePopup<T>();
    Release<T>();
    if (item.Screen != null) item.Screen.Object.Destroy();
  }

  /// <summary>Lets go of a screen as it stands: it is drawn above the next one until it ends itself.</summary>
  public void Release<T>() where T : ScreenView {
    if (GetScreenById<T>() is not { } item) return;
    _screens.Remove(item);
    if (_currentScreenItem == item) _currentScreenItem = null;
  }

  private void Close(ScreenItem popup, bool all) {
    if (_openedPopups.Count == 1) CoverUnseenScreen();
    if (popup.Screen != null && popup.Screen.IsOpened && !IsLoading) Afterimage.Leave();
    Hide(popup);
    _openedPopups.Remove(popup);
    LeaseToTop();
    SIGNAL_CLOSE_POPUP.Dispatch(popup, all);
  }

  /// <summary>Shows what the popup that closed had hidden.</summary>
  private void Uncover() {
    if (_openedPopups.Count == 0) {
      SetActive(_currentScreenItem, true);
      return;
    }
    int lowestSeen = _openedPopups.FindLastIndex(popup => popup.HideScreensUnder);
    if (lowestSeen < 0) SetActive(_currentScreenItem, true);
    foreach (ScreenItem popup in _openedPopups[Math.Max(lowestSeen, 0)..]) SetActive(popup, true);
    SIGNAL_POP_UP_CHANGED.Dispatch(_openedPopups[^1]);
  }

  private static void Hide(ScreenItem? item) {
    if (item?.Screen == null) return;
    item.Screen.EndTimers();
    // One that fails to clean up is closed all the same.
    Faults.Guard($"closing {item.ScreenName}", item.Screen.FadeOut);
    SetActive(item, false);
    SignalViewGone.Dispatch(item.Screen);
  }
}
