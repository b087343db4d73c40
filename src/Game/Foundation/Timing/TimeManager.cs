using System.Globalization;
using Morvane.Engine;

namespace Morvane.Game.Foundation.Timing;

/// <summary>
/// The countdowns that survive a restart, named by their users, and named time stamps. They run on the time of the
/// network as it was last heard, carried on by a clock that nobody can set: changing the PC's date changes nothing.
/// </summary>
public sealed class TimeManager {
  private const double RefreshPause = .95;

  private static TimeManager? m_Instance;

  private readonly Dictionary<string, Signal<TimerInfoVO>> _listeners = [];
  private TimeManagerVO _state;
  private DateTime? _syncTime;
  private double _syncedAt, _nextRefresh;

  private TimeManager(TimeManagerVO state) {
    _state = state;
    CallBackManager.Instance.AddUpdate(RefreshLazily, 5);
  }

  /// <summary>There are timers from the first login on; who asks for them earlier is reported.</summary>
  public static TimeManager Instance {
    get {
      if (m_Instance is null) Faults.Report(new InvalidOperationException("TimeManager/get_Instance/error: m_Instance == null"), where: "");
      return m_Instance!;
    }
  }

  public static bool IsReady => m_Instance is not null;

  /// <summary>Timers or stamps changed: they have to be saved.</summary>
  public Signal SignalTimeManagerChanged { get; } = new();

  /// <summary>The moment of a timer has passed; not told of one that was ended early by <see cref="SetExpiredIfRunning"/>.</summary>
  public Signal<TimerInfoVO> SignalExpiredTimer { get; } = new();

  /// <summary>Runs the timers of a player. At a second login the players change, the listeners stay.</summary>
  public static void Init(TimeManagerVO timeManagerVO, DateTime? synchTime) {
    m_Instance ??= new TimeManager(timeManagerVO);
    Instance._state = timeManagerVO;
    Instance._nextRefresh = 0;
    Instance.SynchServerTime(synchTime);
    if (Instance._syncTime is not null) Instance.ShortenWaits();
  }

  /// <summary>Takes the given moment for now. A zero date-time means that no time is known yet.</summary>
  public void SynchServerTime(DateTime? synchTime) {
    _syncTime = synchTime == default(DateTime) ? null : synchTime;
    _syncedAt = Clock.RealNow;
  }

  public DateTime GetCurrentTime() => _syncTime?.AddSeconds(Clock.RealNow - _syncedAt) ?? Clock.Utc;

  /// <summary>Starts a timer, or starts it anew. Tells whether it existed.</summary>
  public bool CreateTimer(string id, double expiredSecond) {
    var timer = new TimerInfoVO { _Id = id, _Duration = (float)expiredSecond };
    SetExpiration(timer, GetCurrentTime().AddSeconds(expiredSecond));

    if (Find(_state.RunningTimers, id) is { } running) {
      running.TimerInfo = timer;
      SignalTimeManagerChanged.Dispatch();
      return true;
    }
    bool existed = _state.ExpiredTimers.RemoveAll(entry => entry.Id == id) > 0;
    if (existed) SignalTimeManagerChanged.Dispatch();
    _state.RunningTimers.Add(new() { Id = id, TimerInfo = timer });
    SignalTimeManagerChanged.Dispatch();
    return existed;
  }

  public bool CreateTimer(string id, DateTime expiredDateTime) =>
    CreateTimer(id, (expiredDateTime - GetCurrentTime()).TotalSeconds);

  /// <summary>Brings the end of a running timer nearer.</summary>
  public bool UpdateTimerIfRunning(string id, double addSecond) {
    if (Find(_state.RunningTimers, id) is not { } running) return false;
    SetExpiration(running.TimerInfo, running.TimerInfo.Expiration.DateTime.AddSeconds(-Math.Abs(addSecond)));
    if (!Refresh()) SignalTimeManagerChanged.Dispatch();
    return true;
  }

  public bool SetExpiredIfRunning(string id) {
    if (Find(_state.RunningTimers, id) is not { } running) return false;
    SetExpiration(running.TimerInfo, GetCurrentTime());
    MoveToExpired(running);
    TellListeners(running.TimerInfo);
    SignalTimeManagerChanged.Dispatch();
    return true;
  }

  public void RemoveTimer(string id) {
    _state.ExpiredTimers.RemoveAll(entry => entry.Id == id);
    _state.RunningTimers.RemoveAll(entry => entry.Id == id);
    SignalTimeManagerChanged.Dispatch();
  }

  public void ExpiredAll() {
    foreach (var entry in _state.RunningTimers.ToArray()) SetExpiredIfRunning(entry.Id);
  }

  public void RemoveExpireted() => _state.ExpiredTimers.Clear();

  public void Clear() {
    RemoveExpireted();
    _state.RunningTimers.Clear();
  }

  public List<TimerInfoVO> GetExpiredIds() => _state.ExpiredTimers.ConvertAll(entry => entry.TimerInfo);

  public List<TimerInfoVO> GetRunningIds() => _state.RunningTimers.ConvertAll(entry => entry.TimerInfo);

  public bool IsRunning(string id) {
    RefreshLazily();
    return Find(_state.RunningTimers, id) is not null;
  }

  public bool IsExpired(string id) {
    RefreshLazily();
    return Find(_state.ExpiredTimers, id) is not null;
  }

  public bool IsExist(string id) => (Find(_state.RunningTimers, id) ?? Find(_state.ExpiredTimers, id)) is not null;

  public TimerInfoVO? GetTimerInfo(string id) {
    RefreshLazily();
    return (Find(_state.ExpiredTimers, id) ?? Find(_state.RunningTimers, id))?.TimerInfo;
  }

  /// <summary>Seconds that are left; negative once the moment has passed.</summary>
  public double GetTimerInfoExpireteTime(TimerInfoVO timer) => (timer.Expiration.DateTime - GetCurrentTime()).TotalSeconds;

  public string GetTimerInfoExpireteTimeFormat(TimerInfoVO timer, DateTimeHelper.FormatType type) =>
    DateTimeHelper.GetFormatByType(GetTimerInfoExpireteTime(timer), type);

  public string GetTimerInfoExpireteTimeFormat(string timerId, DateTimeHelper.FormatType type) =>
    GetTimerInfo(timerId) is { } timer ? GetTimerInfoExpireteTimeFormat(timer, type) : "n/a";

  /// <summary>Seconds that are left; -1 when there is no such timer.</summary>
  public float GetTimerInfoExpireteTimeFormatFloat(string timerId) =>
    GetTimerInfo(timerId) is { } timer ? (float)GetTimerInfoExpireteTime(timer) : -1;

  /// <summary>Calls whenever the timer of that name expires.</summary>
  public void AddSignalExpired(string id, Action<TimerInfoVO> action) {
    if (!_listeners.TryGetValue(id, out var expired)) _listeners[id] = expired = new();
    expired.Add(action);
  }

  public void RemoveSignalExpired(string id, Action<TimerInfoVO> action) => _listeners.GetValueOrDefault(id)?.Remove(action);

  public int SignalExpiredCount(string id) => _listeners.GetValueOrDefault(id)?.Count ?? 0;

  /// <summary>Now, in Unix seconds.</summary>
  public long GetTimeStamp() => new DateTimeOffset(GetCurrentTime().Ticks, TimeSpan.Zero).ToUnixTimeSeconds();

  /// <summary>Remembers now under a name.</summary>
  public void CreateTimeStamp(string timeStampId) {
    var stamp = _state.TimeStamps.Find(entry => entry.Id == timeStampId);
    if (stamp is null) _state.TimeStamps.Add(stamp = new() { Id = timeStampId });
    stamp.Stamp = GetTimeStamp();
    SignalTimeManagerChanged.Dispatch();
  }

  public void RemoveTimeStamp(string timeStampId) {
    if (_state.TimeStamps.RemoveAll(entry => entry.Id == timeStampId) > 0) SignalTimeManagerChanged.Dispatch();
  }

  public bool IsTimeStampExist(string timeStampId) => _state.TimeStamps.Exists(entry => entry.Id == timeStampId);

  /// <summary>Unix seconds of the stamp, or the seconds since then; 0 when there is none.</summary>
  public long GetTimeStampTime(string timeStampId, bool absoluteTimeStamp) {
    if (_state.TimeStamps.Find(entry => entry.Id == timeStampId) is not { } stamp) return 0;
    return absoluteTimeStamp ? stamp.Stamp : GetTimeStamp() - stamp.Stamp;
  }

  /// <summary>Another PC, whose date is ahead, may have started a timer: nobody waits for longer than the whole of it.</summary>
  private void ShortenWaits() {
    foreach (var entry in _state.RunningTimers) {
      TimerInfoVO timer = entry.TimerInfo;
      bool isTooLong = timer._Duration > 0 && GetTimerInfoExpireteTime(timer) > timer._Duration + 1;
      if (isTooLong) SetExpiration(timer, GetCurrentTime().AddSeconds(timer._Duration));
    }
  }

  private void RefreshLazily() {
    if (Clock.Now > _nextRefresh) Refresh();
  }

  /// <summary>Finds the timers whose moment has passed. A listener may restart any of them: that one is running again and isn't told.</summary>
  private bool Refresh() {
    _nextRefresh = Clock.Now + RefreshPause;
    DateTime now = GetCurrentTime();
    List<TimeManagerVO.TimerVO>? expired = null;
    foreach (var entry in _state.RunningTimers)
      if (entry.TimerInfo.Expiration.DateTime <= now) (expired ??= []).Add(entry);
    if (expired is null) return false;

    foreach (var entry in expired) MoveToExpired(entry);
    foreach (var entry in expired) {
      if (!_state.ExpiredTimers.Exists(other => other.TimerInfo == entry.TimerInfo)) continue;
      SignalExpiredTimer.Dispatch(entry.TimerInfo);
      TellListeners(entry.TimerInfo);
    }
    SignalTimeManagerChanged.Dispatch();
    return true;
  }

  private void MoveToExpired(TimeManagerVO.TimerVO entry) {
    entry.TimerInfo._IsExpired = true;
    _state.RunningTimers.Remove(entry);
    _state.ExpiredTimers.RemoveAll(other => other.Id == entry.Id);
    _state.ExpiredTimers.Add(entry);
  }

  private void TellListeners(TimerInfoVO timer) => _listeners.GetValueOrDefault(timer._Id)?.Dispatch(timer);

  private static void SetExpiration(TimerInfoVO timer, DateTime moment) {
    timer.Expiration = new(moment);
    timer._ExpirateDateTimeString = moment.ToString("u", CultureInfo.InvariantCulture);
  }

  // Asked in every frame, so it makes no delegate.
  private static TimeManagerVO.TimerVO? Find(List<TimeManagerVO.TimerVO> timers, string id) {
    foreach (var timer in timers)
      if (timer.Id == id) return timer;
    return null;
  }
}
