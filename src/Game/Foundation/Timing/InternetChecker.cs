using System.Collections;

namespace Morvane.Game.Foundation.Timing;

/// <summary>Keeps finding out whether the game is online and what time it is there.</summary>
public sealed class InternetChecker : Component {
  /// <summary>What each site gets for its answer.</summary>
  public const int REQUEST_TIMEOUT_SECONDS = 8;

  private const double AUTO_CHECK_TIME_SECONDS = 10;

  private double _nextCheck;
  private bool _checking;

  public static InternetChecker Instance { get; private set; }

  /// <summary>Told when the game goes online or offline.</summary>
  public Signal<bool> SignalStatusChanged { get; } = new();

  /// <summary>Told after every check that brought a time.</summary>
  public Signal SignalRefreshServerTime { get; } = new();

  /// <summary>Whom to ask: the sites in the settings, or the PC's own clock, with which the game is always online.</summary>
  public ITimeSource Source { get; set; }

  public bool IsInternetAvailable { get; private set; }

  /// <summary>As the last answer gave it; the zero date-time before the first.</summary>
  public DateTime ServerTimeUtc { get; private set; }

  /// <summary>Ends with the next check. Set it to wait for one.</summary>
  public bool FirstCheckingInProgress { get; set; }

  /// <summary>To be called when the PC wakes up; otherwise checks come by themselves.</summary>
  public void CheckConnection() {
    _nextCheck = Clock.UnscaledNow + AUTO_CHECK_TIME_SECONDS;
    if (!_checking) StartRoutine(Check());
  }

  protected override void OnCreate() => Instance = this;

  protected override void OnFirstFrame() {
    FirstCheckingInProgress = true;
    CheckConnection();
  }

  protected override void OnFrame() {
    if (Clock.UnscaledNow >= _nextCheck) CheckConnection();
  }

  private IEnumerator Check() {
    _checking = true;
    Task<DateTime?> answer = Source.Ask();
    yield return Wait.Until(() => answer.IsCompleted);
    DateTime? time = answer.IsCompletedSuccessfully ? answer.Result : null;
    if (time is { } known) {
      ServerTimeUtc = known;
      SignalRefreshServerTime.Dispatch();
    }
    bool changed = IsInternetAvailable != time.HasValue;
    IsInternetAvailable = time.HasValue;
    if (changed) SignalStatusChanged.Dispatch(IsInternetAvailable);
    _checking = FirstCheckingInProgress = false;
  }
}
