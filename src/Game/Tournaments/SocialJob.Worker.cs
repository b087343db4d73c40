using Morvane.Engine;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

// The opponents play on another thread, in one tournament at a time.
public sealed partial class SocialJob {
  private readonly List<WorkerSetupVo> WorkerQueue = [];
  private (Task Run, TournamentController Tournament, Action? OnCompleted)? Worker;

  /// <summary>Has the steps played that are due. A type that is waiting already isn't queued again.</summary>
  /// <param name="onCompleted">Called on the game's thread.</param>
  public void UpdateTournamentAsync(TournamentController tournament, Action? onCompleted = null) {
    if (logic.Data.Find(tournament.Type) is not null && !WorkerQueue.Exists(waiting => waiting.TournamentType == tournament.Type))
      WorkerQueue.Add(new(tournament.Type, onCompleted));
  }

  private void WorkerUpdate() {
    if (Worker is { Run.IsCompleted: true } done) {
      Worker = null;
      if (done.Run.Exception is { } error) Faults.Report(error.GetBaseException(), done.Tournament.Type);
      else if (done.Tournament.Changed) SocialEvents.ON_TOURNAMENT_UPDATE.Dispatch(done.Tournament);
      done.OnCompleted?.Invoke();
    }
    if (Worker is not null || WorkerQueue is not [var next, ..]) return;
    WorkerQueue.RemoveAt(0);
    if (logic.Data.Find(next.TournamentType) is { State: ETournamentState.RUNNING } tournament) Start(tournament, next.OnCompleted);
  }

  private void Start(TournamentController tournament, Action? onCompleted) {
    tournament.WorkInProgress = true;
    Worker = (Background.Run(tournament.UpdateTournament, lane: nameof(SocialJob)), tournament, onCompleted);
  }

  private sealed record WorkerSetupVo(string TournamentType, Action? OnCompleted);
}
