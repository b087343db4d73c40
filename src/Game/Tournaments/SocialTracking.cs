using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Tournaments;

/// <summary>Notes when the player joins and where he ends, for his next tournaments and for the analytics.</summary>
public sealed class SocialTracking(SocialLogic logic) {
  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public void Init() {
    SocialEvents.ON_PLAYER_ENTERED.Add(TrackPlayerEnter);
    SocialEvents.ON_TOURNAMENT_FINISHED.Add(TrackFinishedTournament);
  }

  /// <param name="finalPosition">As a part of the field; 0 is the first place.</param>
  public void SaveFinalPosition(string tournamentType, float finalPosition) {
    SocialData.TrySetupOnboarding(tournamentType, []);
    var history = SocialHelper.HistoryOf(tournamentType)!;
    if (history.OnBoardingPositions.Count > 0) history.OnBoardingPositions.RemoveAt(0);
    Remember(history.LastPositionsHistory, finalPosition);
    Remember(history.DifficultyHistory, logic.Data.Find(tournamentType)!.Data.Difficulty);

    static void Remember(List<float> past, float latest) {
      if (past.Count >= AllDefinitions.Social.SOCIAL_MAX_HISTORY_PER_TOURNAMENT) past.RemoveAt(0);
      past.Add(latest);
    }
  }

  private static void TrackPlayerEnter(TournamentController tournament) {
    if (tournament.Data.Joined != -1) return;
    using (tournament.Gate.Hold()) tournament.Data.Joined = (int)MathF.Round(tournament.TimeLeft);
    Profile.TournamentsPlayedPerLiveOps++;
    Profile.Save();
  }

  private void TrackFinishedTournament(TournamentController tournament) {
    if (!tournament.IsUserPlaying()) return;
    SaveFinalPosition(tournament.Type, (float)tournament.GetPlayerIndex() / tournament.GetTotalPlayers());
    Ledger.Keep();
    TrackFinished(tournament);
  }

  private static void TrackFinished(TournamentController tournament) => AnalyticsWrapper.TrackSocialFinished(new() {
    tournamentName = tournament.Type, prizePool = tournament.GetJackpot(), prizeWin = tournament.GetJackpot(tournament.GetPlayer()),
    spins = tournament.Data.SpinsCount, targetPosition = tournament.GetTargetPos(), realPosition = tournament.GetPlayerIndex(),
    playersCount = tournament.GetTotalPlayers(), tournamentLength = (int)MathF.Round(tournament.Data.TimerLength),
    joinTime = tournament.Data.Joined, leaveTime = tournament.Data.Left, finishedActive = Profile.TournamentsPlayedPerLiveOps,
  });
}
