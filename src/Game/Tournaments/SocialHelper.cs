using Morvane.Game.App.Device;
using Morvane.Game.LiveEvents;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

/// <summary>What a new tournament is measured by: its bets, when its opponents come, how hard and how long it is.</summary>
public static class SocialHelper {
  public const int NOTIFICATION_ID = 1000016;
  public const string JACKPOT_SOCIAL_SAVEID = "SocialState", JACKPOT_SOCIAL_TIMER_PREFIX = "SocialJackpotTimer";

  private const float JoinBase = 80, JoinStep = .01f, TopTenth = .1f, SecondsBeforeEventEnds = 30, LeastShare = .5f;

  public static List<long> GetBetList(string tournemnt) => ProfileHelper.GetBetListConfig(tournemnt);

  public static long GetMinBet(string tournemnt) => GetBetList(tournemnt).Min();

  public static long GetMaxBet(string tournemnt) => GetBetList(tournemnt).Max();

  public static float SimpleEaseOut(float x) => Eases.OutQuad(Math.Clamp(x, 0, 1));

  public static TournamentHistoryDataVO? HistoryOf(string type) =>
    UserModel.Instance.UserProfileVo.SocialHistory.Find(history => history.TournamentType == type);

  /// <summary>Draws the part of a tournament at which an opponent joins. The greater the base, the more come early.</summary>
  /// <param name="a">The base; below 0 the usual one.</param>
  public static float GetRegistrationCurve(float a) {
    float drawn = Randomizer.Value(), total = 0, passed = 0;
    if (a < 0) a = JoinBase;
    for (float x = 0; x < 1; x += JoinStep) total += Weight(x);
    for (float x = 0; x < 1; x += JoinStep)
      if (drawn <= (passed += Weight(x) / total)) return x;
    return drawn;

    float Weight(float x) => 1 / MathF.Pow(a, x);
  }

  /// <summary>Where the player should end next, so that his places come to the wanted mean and he is never long without a great one.</summary>
  public static float GetTournamentDifficulty(string tournamentType, float avgDifficulty) {
    var history = HistoryOf(tournamentType) ?? new();
    if (history.OnBoardingPositions is [var first, ..]) return first;
    List<float> places = history.LastPositionsHistory;
    float least = AllDefinitions.Social.SOCIAL_DIFFICULTY_RANDOM_COEF, luck = least + Randomizer.Value() * 2 * (1 - least);
    float difficulty = Math.Clamp(luck * ((places.Count + 1) * avgDifficulty - places.Sum()), 0, 1);
    if (places is not [.., var last]) return difficulty;
    if (history.DifficultyHistory is [.., var aimed] && last < aimed && last > TopTenth)
      difficulty = Math.Clamp(difficulty - (aimed - last), 0, 1);
    return places.Min() > TopTenth ? Randomizer.Range(0, TopTenth) : difficulty;
  }

  /// <summary>The share of its length with which a successor starts: all that fits into the event, or 0 if that is less than half.</summary>
  /// <param name="randomize">It may start as if it had been running for a while.</param>
  public static float GetInitialLength(TournamentController tournament, bool randomize) {
    if (GameModel.Instance.GameState.LiveOps.SlotID != LiveOpsConfig.Tournaments) return 0;
    double left = (LiveOpsController.Instance.End - TimeManager.Instance.GetCurrentTime()).TotalSeconds - SecondsBeforeEventEnds;
    float share = (float)Math.Min(1, left / tournament.Data.TimerLength);
    return share < LeastShare ? 0 : randomize ? Randomizer.Range(0, share) : share;
  }
}
