using Morvane.Engine.Input;

namespace Morvane.Game.Foundation.Screens;

// What keeps popups from getting in each other's way. See docs/popups.md.
public sealed partial class ScreenHolder {
  private readonly List<WaitingShow> _waiting = [];

  /// <summary>Nothing comes by itself while this is set, as until the start is over.</summary>
  public bool IsHeld;

  /// <summary>No popup is open, and the player has a screen before him that isn't in the middle of something.</summary>
  public bool IsFree => _openedPopups.Count == 0 && CanLeave && _currentScreenItem!.Screen!.IsAtRest;

  /// <summary>Nothing is loading, the player may press, and the popups that are open would close for him.</summary>
  public bool CanLeave {
    get {
      bool isLoading = PreloaderContailer != null && PreloaderContailer.Active;
      return !IsHeld && !isLoading && !Pointer.IsBlocked && _currentScreenItem?.Screen != null && !IsCovered
        && _openedPopups.TrueForAll(popup => popup.Screen != null && popup.Screen.CanClose());
    }
  }

  /// <summary>Another screen has been asked for, and the cover is coming down over this one.</summary>
  public bool IsLeaving => _screens.Exists(item => item is { IsWaiting: true, IsPopup: false });

  /// <summary>Leaves all popups for a full screen.</summary>
  public void GoTo<T>(Action<T>? afterInit = null) where T : ScreenView {
    CloseAllPopups();
    ShowScreen(afterInit);
  }

  /// <summary>
  /// For what comes without the player's doing. It is shown after the delay, or as soon after that as the player is free; of
  /// several, the first that was asked for.
  /// </summary>
  public WaitingShow ShowWhenFree(double delay, Action show) {
    var waiting = new WaitingShow(Clock.Now + delay, show);
    _waiting.Add(waiting);
    return waiting;
  }

  /// <summary>Shows the first of those whose delay is over. A screen that never rests calls this in its pauses.</summary>
  /// <returns>Whether a popup is open now.</returns>
  public bool ShowWaiting() {
    for (int i = 0; i < _waiting.Count && _openedPopups.Count == 0; i++) {
      WaitingShow next = _waiting[i];
      if (!next.IsCancelled && next.Due > Clock.Now) continue;
      _waiting.RemoveAt(i--);
      if (!next.IsCancelled) next.Show();
    }
    return _openedPopups.Count > 0;
  }

  private void ShowWaitingIfFree() {
    if (_waiting.Count > 0 && IsFree) ShowWaiting();
  }

  /// <summary>A popup that opens while the game is held goes beneath what holds it.</summary>
  private void KeepBlockerOnTop() {
    if (_openedPopups.Find(IsBlocker) is not { } blocker || blocker == _openedPopups[^1]) return;
    SetActive(_openedPopups[^1], false);
    _openedPopups.Remove(blocker);
    _openedPopups.Add(blocker);
    blocker.Screen!.Object.MoveToLast();
    Uncover();
  }

  private static bool IsBlocker(ScreenItem popup) => popup.Screen != null && popup.Screen.IsBlocker;
}

/// <summary>Something that waits for its turn to be shown.</summary>
public sealed class WaitingShow {
  internal WaitingShow(double due, Action show) => (Due, Show) = (due, show);

  internal double Due { get; }
  internal Action Show { get; }
  internal bool IsCancelled { get; private set; }

  /// <summary>Nothing happens when it was shown already.</summary>
  public void Cancel() => IsCancelled = true;
}
