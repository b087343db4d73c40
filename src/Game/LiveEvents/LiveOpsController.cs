using System.Collections;
using Morvane.Game.App.Device;
using Morvane.Game.Data.Machines;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.LiveEvents;

/// <summary>Lets the events follow each other by the calendar, and ends each for a player who is in the middle of it.</summary>
public sealed partial class LiveOpsController : Component {
  public const string TIMER_TO_END = LiveOpsVO.EndTimerId;

  private const float SameProgress = .0001f;

  private readonly LiveOpsConfig m_LiveOpsDefinition = new();
  private ILiveOpsItem[] m_LiveOpsItems = [];
  private bool m_ShowPopupStart;

  public static LiveOpsController Instance { get; private set; }

  /// <summary>Another event has begun.</summary>
  public static Signal NewEventSignal { get; private set; } = new();

  /// <summary>Of the event that runs.</summary>
  public DateTime Start { get; private set; }
  public DateTime End { get; private set; } = DateTime.MaxValue;

  /// <summary>The popup that announces the event. The offers show it when its turn comes, and clear it.</summary>
  public Type? EventStartPopupID { get; set; }

  private static LiveOpsVO Stored => GameModel.Instance.GameState.LiveOps;
  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;
  private static DateTime Now => TimeManager.Instance.GetCurrentTime();

  private static bool HasLevel => SlotsFactory.GetDefinition(Stored.SlotID)?.LevelNeed <= ProfileHelper.GetPlayerLevel();

  public void Init(ILiveOpsItem[] items) {
    m_LiveOpsItems = items;
    ClearEnded();
    if (TimeManager.Instance.IsExpired(TIMER_TO_END)) Finish();
    m_ShowPopupStart = true;
    TimeManager.Instance.AddSignalExpired(TIMER_TO_END, TimerExpired);
  }

  public LiveOpsEventInfo GetCurrentEventInfo(DateTime now) => m_LiveOpsDefinition.GetCurrentEventInfo(now);

  public void ChooseEvent() {
    DateTime now = Now;
    var (index, end) = GetCurrentEventInfo(now);
    if (index < 0) return;
    if (_debugIndex >= 0) index = _debugIndex;
    string slotID = m_LiveOpsDefinition.Events[index].SlotID;
    // A PC that has slept through a whole round wakes up in a new event of the same machine.
    bool isNew = slotID != Stored.SlotID || now > End;
    (Start, End) = (end - m_LiveOpsDefinition.DurationOf(index), end);
    TimeManager.Instance.CreateTimer(TIMER_TO_END, End);
    if (isNew) {
      Finish();
      Begin(slotID);
    }
    ShowPoupStart();
  }

  /// <summary>The player has pressed the event's tile.</summary>
  public void Played() {
    if (Stored.State == LiveOpsState.Seen) {
      Stored.State = LiveOpsState.Played;
      Track(LiveOpsAnalayticsType.Started);
    }
    Track(LiveOpsAnalayticsType.Played);
  }

  /// <summary>Each time that the player has come to the end counts 1.</summary>
  public float GetTotalProgress() => Stored.Progress + Stored.FinishedCount;

  public ILiveOpsItem? GetItem(string? slotID) {
    foreach (var item in m_LiveOpsItems)
      if (item.SlotID == slotID) return item;
    return null;
  }

  protected override void OnCreate() {
    if (Instance != null) {
      Object.Destroy();
      return;
    }
    Instance = this;
    RegisterMe();
    UserModel.SignalProfileReplaced.Add(OnProfileReplaced);
    NotificationWrapper.SignalPlanAnew.Add(() => m_NextNotificationUpdateTime = default);
  }

  protected override void OnFrame() {
    // Timers are looked at only every few seconds.
    if (Now > End) ChooseEvent();
    UpdateProgress();
    UpdateNotifcations();
  }

  private void TimerExpired(TimerInfoVO timer) => ChooseEvent();

  /// <summary>The timer stands in the profile.</summary>
  private void OnProfileReplaced() {
    (EventStartPopupID, m_ShowPopupStart) = (null, true);
    ClearEnded();
    ChooseEvent();
  }

  private void Begin(string slotID) {
    (Stored.SlotID, Stored.State) = (slotID, LiveOpsState.Seen);
    Track(LiveOpsAnalayticsType.Seen);
    m_NextNotificationUpdateTime = default;
    // An announcement that still waits for its turn must tell of the new event.
    m_ShowPopupStart |= EventStartPopupID is not null;
    EventStartPopupID = null;
    NewEventSignal.Dispatch();
  }

  private void Finish() {
    if (Stored.SlotID == "") return;
    if (!CloseSlotIfRunning(Stored.SlotID)) ClearItem(Stored.SlotID);
    Track(LiveOpsAnalayticsType.Finished);
    GameModel.Instance.GameState.LiveOps = new();
  }

  private void ClearItem(string slotID) => GetItem(slotID)?.Clear();

  private void ClearEnded() {
    ClearItem(Profile.EndedEvent);
    Profile.EndedEvent = "";
  }

  private bool CloseSlotIfRunning(string slotID) {
    if (GetItem(slotID)?.EndPopupID is not { } popup || !LevelScreenView.IsOpen(slotID)) return false;
    // If the game ends before the spin does, the next start wipes it.
    Profile.EndedEvent = slotID;
    Ledger.Keep();
    StartRoutine(CloseSlot(LevelScreenView.Instance.CurrentLevelEngine!, popup));
    return true;
  }

  /// <summary>The spin that runs is played to its end, with its duel or its jackpot; only then is the machine's progress wiped.</summary>
  private IEnumerator CloseSlot(MasterEngine engine, Type endPopup) {
    string slotID = engine.SlotsDefinition.SlotId;
    do {
      engine.StopAutoSpin();
      yield return null;
    } while (engine != null && (engine.IsBusy() || !ScreenHolder.Instance.IsFree));
    ClearEnded();
    if (LevelScreenView.IsOpen(slotID)) ScreenHolder.Instance.ShowScreen(endPopup);
  }

  /// <summary>Once a run, as soon as the player has the level for the event.</summary>
  private void ShowPoupStart() {
    if (!m_ShowPopupStart || !HasLevel) return;
    ShowStartEventPopup(Stored.SlotID);
    m_ShowPopupStart = false;
  }

  private void ShowStartEventPopup(string slotID) => EventStartPopupID = GetItem(slotID)?.StartPopupID ?? EventStartPopupID;

  private void UpdateProgress() {
    if (GetItem(Stored.SlotID) is not { } item || !LevelScreenView.IsOpen(item.SlotID)) return;
    float progress = item.Progress;
    if (Math.Abs(progress - Stored.Progress) < SameProgress) return;
    if (progress < Stored.Progress) Stored.FinishedCount++;
    Stored.Progress = progress;
  }

  private void Track(LiveOpsAnalayticsType type) => AnalyticsWrapper.TrackLiveOps(type, Stored.SlotID, GetTotalProgress());
}
