namespace Morvane.Game.Lobby.Popups;

/// <summary>Holds the game with a popup when it has been offline for a while, and lets it go on as soon as it is online again.</summary>
public sealed class AllwaysOnlineControler : Component {
  /// <summary>Seconds; a short gap in the network bothers nobody.</summary>
  public const double SAVE_ZONE_TIME = 10;

  /// <summary>A game that starts offline can't go on anyway.</summary>
  private const double PatienceAtStart = 6;

  private const double RefreshSeconds = 2;

  private double? m_Time = PatienceAtStart;

  // Others close popups too: only the navigator knows.
  private static bool m_Showed => ScreenHolder.Instance._openedPopups.Exists(popup => popup.IsScreen<AllwaysOnlinePopupView>());

  public static AllwaysOnlineControler Instance { get; private set; }

  /// <summary>Looks for the network at once.</summary>
  public void TryAgain() {
    InternetChecker.Instance.FirstCheckingInProgress = true;
    InternetChecker.Instance.CheckConnection();
  }

  public void ShowPopUp() => ScreenHolder.Instance.ShowScreen<AllwaysOnlinePopupView>();

  public void HidePopUp() => ScreenHolder.Instance.ClosePopup<AllwaysOnlinePopupView>();

  public void ChangeInternetStatus(bool online) {
    if (online) {
      m_Time = null;
      HidePopUp();
    }
    Refresh();
  }

  public void Refresh() {
    if (InternetChecker.Instance.IsInternetAvailable || InternetChecker.Instance.FirstCheckingInProgress || m_Showed) return;
    m_Time ??= Clock.Now + SAVE_ZONE_TIME;
    if (Clock.Now > m_Time) ShowPopUp();
  }

  protected override void OnCreate() {
    Instance = this;
    InternetChecker.Instance.SignalStatusChanged.Add(ChangeInternetStatus);
    CallBackManager.Instance.AddUpdate(Refresh, RefreshSeconds);
  }
}
