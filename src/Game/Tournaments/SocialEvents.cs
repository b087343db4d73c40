/*
 * Carries the signals by which the tournaments report, and turns events elsewhere in the game into
 * changes of their state. The first Update subscribes to screens, popups, live events and
 * notifications and then announces that all is ready; later calls do nothing. Leaving a screen or
 * closing a popup can switch the state to IDLE, and that switch plans the reminder anew.
 */
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

/// <summary>What the tournaments tell, always on the game's thread, and what they hear of the rest of the game.</summary>
public sealed class SocialEvents(SocialLogic logic) {
  private const int SecondsAfterEnd = 4;

  /// <summary>
  /// The signals are static and shared. A component that adds a handler when enabled must remove it
  /// when disabled, or it is still called while hidden.
  /// </summary>
  public static Signal<TournamentController> ON_PLAYER_ENTERED { get; private set; } = new();
  public static Signal<TournamentController> ON_PLAYER_LEFT { get; private set; } = new();

  /// <summary>Once a second for each.</summary>
  public static Signal<TournamentController> ON_TICK { get; private set; } = new();

  /// <summary>Its opponents have played.</summary>
  public static Signal<TournamentController> ON_TOURNAMENT_UPDATE { get; private set; } = new();

  /// <summary>Its time is up, and its opponents have played to the end.</summary>
  public static Signal<TournamentController> ON_TOURNAMENT_FINISHED { get; private set; } = new();

  public static Signal<ESocialState> ON_STATE_CHANGED { get; private set; } = new();
  public static Signal ON_INIT_COMPLETE { get; private set; } = new();
  public static Signal ON_DATA_CORRUPTION { get; private set; } = new();

  public bool IsInitialized { get; private set; }

  public void Update() {
    if (IsInitialized) return;
    // Set before the handlers are added, so that a failure among them does not add them twice.
    IsInitialized = true;
    OnInitComplete();
    ON_INIT_COMPLETE.Dispatch();
  }

  /// <summary>The player is reminded of the end of a tournament in which he has points.</summary>
  public void UpdateNotifications() => Faults.Guard(nameof(UpdateNotifications), () => {
    // Cancelled first, so that no old reminder stays when no tournament qualifies.
    NotificationWrapper.CancelNotification(SocialHelper.NOTIFICATION_ID);
    // With 59.3 seconds left, the reminder is due in 60 + 4 = 64.
    if (logic.Data.Tournaments.Find(each => each.State == ETournamentState.RUNNING && each.IsUserPlaying()) is { } tournament)
      NotificationWrapper.Notification(Math.Ceiling(tournament.TimeLeft) + SecondsAfterEnd, GameSettings.Current.Title,
        "Your tournament is over. See your result!", SocialHelper.NOTIFICATION_ID);
  });

  private void OnInitComplete() {
    ON_STATE_CHANGED.Add(OnStateChanged);
    ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Add(OnScreenChanged);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(OnPopupClosed);
    LiveOpsController.NewEventSignal.Add(OnLiveOpsChanged);
    NotificationWrapper.SignalPlanAnew.Add(UpdateNotifications);
    // Those whose time ran out before this start are brought up to date now. One that has not
    // begun is left alone, even if its time left reads 0.
    foreach (var tournament in logic.Data.Tournaments)
      if (tournament is { TimeLeft: 0, HasBegun: true }) logic.Job.UpdateTournamentAsync(tournament);
  }

  private void OnStateChanged(ESocialState newState) {
    if (newState == ESocialState.IDLE) UpdateNotifications();
  }

  private void OnScreenChanged(ScreenItem screen) {
    if (screen.IsScreen<LevelScreenView>()) return;
    // From a running tournament the main menu leads back to the selection; any other screen except
    // a level ends in IDLE.
    if (logic.State.IsRunning && screen.IsScreen<MainMenuScreenView>()) logic.ShowSelection();
    else if (logic.State.IsRunning || logic.State.IsFinished) logic.State.SwitchState(ESocialState.IDLE);
  }

  private void OnPopupClosed(ScreenItem item, bool all) {
    // A closed result ends the visit only if it belongs to the tournament that the player is in;
    // the result of another type changes nothing.
    if (item.IsScreen<SocialSelectionPopupView>()) logic.State.SwitchState(ESocialState.IDLE);
    else if (item.IsScreen<SocialWinPopupView>() && logic.IsEntered(item.Screen!.Get<SocialWinPopupView>()!.currTournament))
      logic.ExitTournament();
  }

  /// <summary>
  /// The count belongs to one live event, so it starts again at 0 with a change.
  /// </summary>
  private static void OnLiveOpsChanged() => UserModel.Instance.UserProfileVo.TournamentsPlayedPerLiveOps = 0;
}
