using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Timing;

namespace Morvane.Game.Lobby.Popups;

/// <summary>Holds the game with a popup when it has been offline for a while, and lets it go on as soon as it is online again.</summary>
public sealed class AllwaysOnlineControler : Component {
  /// <summary>Seconds; a short gap in the network bothers nobody.</summary>
  public const double SAVE_ZONE_TIME = 10;

  /// <summary>A game that starts offline can't go on anyway.</summary>
  private const double PatienceAtStart = 6;

  private double? _popupDue = PatienceAtStart;
  private bool _showed;

  public static AllwaysOnlineControler Instance { get; private set; }

  /// <summary>Looks for the network at once.</summary>
  public void TryAgain() {
    InternetChecker.Instance.FirstCheckingInProgress = true;
    InternetChecker.Instance.CheckConnection();
  }

  protected override void OnCreate() => Instance = this;

  protected override void OnFrame() {
    if (InternetChecker.Instance.IsInternetAvailable) {
      _popupDue = null;
      if (!_showed) return;
      _showed = false;
      ScreenHolder.Instance.ClosePopup<AllwaysOnlinePopupView>();
    } else if (!_showed && !InternetChecker.Instance.FirstCheckingInProgress) {
      _popupDue ??= Clock.Now + SAVE_ZONE_TIME;
      if (Clock.Now < _popupDue) return;
      _showed = true;
      ScreenHolder.Instance.ShowScreen<AllwaysOnlinePopupView>();
    }
  }
}
