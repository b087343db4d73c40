using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

/// <summary>Looks at the tournaments once a second: lets their opponents play, ends them, has their prizes claimed and replaces them.</summary>
public sealed partial class SocialJob(SocialLogic logic) {
  /// <summary>The real time of the start, and of the last tick.</summary>
  private double InitTime, GlobalTimer;
  private string TopTournament = "";

  private List<TournamentController> Tournaments => logic.Data.Tournaments;

  public static float GetRemainingTime(TournamentController tournament) =>
    TimeManager.Instance.IsRunning(tournament.GetTimerId())
      ? Math.Max(0, TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(tournament.GetTimerId())) : 0;

  public void Init() => (InitTime, GlobalTimer, TopTournament) = (Clock.RealNow, Clock.RealNow, "");

  public void Update() {
    if (Clock.RealNow - GlobalTimer > 1) {
      GlobalTimer = Clock.RealNow;
      Tick();
    }
    WorkerUpdate();
  }

  /// <summary>The first seconds of a run, in which no result comes.</summary>
  public bool IsInSafeZone() => Clock.RealNow < InitTime + AllDefinitions.Social.WIN_POPUP_SAFE_ZONE;

  /// <summary>The highest type that has a tournament.</summary>
  public string GetTopTournamentType() =>
    AllDefinitions.Social.Tournaments().LastOrDefault(setup => logic.Data.Find(setup.TournamentType) is not null)?.TournamentType
    ?? Tournaments.LastOrDefault()?.Type ?? "";

  private void Tick() {
    // One machine can follow another without a change of screens.
    if ((logic.State.IsRunning || logic.State.IsFinished) && !logic.IsEntered(logic.CurrentTournament))
      logic.State.SwitchState(ESocialState.IDLE);
    bool hasClaimed = false;
    foreach (var tournament in Tournaments.ToArray()) {
      if (!Tournaments.Contains(tournament)) continue;
      if (tournament is { State: ETournamentState.RUNNING, HasBegun: false }) tournament.State = ETournamentState.CLAIMED;
      float left = tournament.State == ETournamentState.RUNNING ? GetRemainingTime(tournament) : 0;
      using (tournament.Gate.Hold()) tournament.TimeLeft = left;
      SocialEvents.ON_TICK.Dispatch(tournament);
      switch (tournament.State) {
        case ETournamentState.RUNNING when left == 0:
          Finish(tournament);
          break;
        case ETournamentState.RUNNING when IsWatched(tournament):
          UpdateTournamentAsync(tournament);
          break;
        case ETournamentState.FINISHED when !hasClaimed && CanClaim:
          (tournament.State, hasClaimed) = (ETournamentState.CLAIMING, true);
          TryClaimTournament(tournament);
          break;
        // Outside the event it rests as it is.
        case ETournamentState.CLAIMED when SocialHelper.GetInitialLength(tournament, randomize: false) > 0:
          logic.ResetTournament(tournament, randomizeLength: !Tournaments.Exists(each => each.TimeLeft > 0));
          break;
      }
    }
  }

  /// <summary>Only what the player may be looking at is kept up to date. The others catch up when their turn comes.</summary>
  private bool IsWatched(TournamentController tournament) {
    if (logic.State.IsIdle && logic.Data.Find(TopTournament) is null) TopTournament = GetTopTournamentType();
    return logic.State.state switch {
      ESocialState.SELECTING => true,
      ESocialState.RUNNING => tournament.Type == logic.CurrentTournament,
      ESocialState.IDLE => tournament.Type == TopTournament,
      _ => false,
    };
  }

  /// <summary>Places count only when the opponents have played every step, however long nobody has looked.</summary>
  private void Finish(TournamentController tournament) {
    if (tournament.IsPlayedOut) Announce();
    else UpdateTournamentAsync(tournament, onCompleted: Announce);

    void Announce() {
      if (!tournament.IsPlayedOut || tournament.State != ETournamentState.RUNNING || !Tournaments.Contains(tournament)) return;
      tournament.Sort();
      tournament.State = ETournamentState.FINISHED;
      // A restart must not play the end again, with other luck.
      if (tournament.IsUserPlaying()) tournament.Save();
      SocialEvents.ON_TOURNAMENT_FINISHED.Dispatch(tournament);
      if (logic.IsEntered(tournament.Type)) logic.State.SwitchState(ESocialState.FINISHED);
    }
  }
}
