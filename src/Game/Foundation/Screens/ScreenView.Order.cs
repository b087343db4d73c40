namespace Morvane.Game.Foundation.Screens;

// What a view needs to live with the others. See docs/popups.md.
public abstract partial class ScreenView {
  private ViewTimers? _timers;

  /// <summary>False while this full screen is in the middle of something over which no popup may come by itself.</summary>
  public virtual bool IsAtRest => true;

  /// <summary>This popup holds the game: it stays on top, and closing all popups leaves it open.</summary>
  public virtual bool IsBlocker => false;

  /// <summary>Closes this very popup, wherever it lies; nothing happens when it isn't open.</summary>
  public void Close() => ScreenHolder.Instance.ClosePopup(GetType());

  /// <summary>Calls when the view has been seen for so many more seconds; never after it has closed.</summary>
  protected void After(double seconds, Action call) {
    if (_timers == null) _timers = Object.Add<ViewTimers>();
    _timers.Add(seconds, call);
  }

  /// <summary>Takes back what <see cref="After"/> was asked for.</summary>
  protected void Forget(Action call) {
    if (_timers != null) _timers.Remove(call);
  }

  internal void EndTimers() {
    if (_timers != null) _timers.Clear();
  }
}
