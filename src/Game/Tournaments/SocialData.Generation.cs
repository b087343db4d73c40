/*
 * Keeps the live tournaments in step with the player's level and fills each new one with players.
 * RegenerateTournaments walks the open types from the highest, adds those missing among the first
 * three, and drops lower ones in which the player has no part. GenerateTournament works out pool,
 * point rate and difficulty, and GeneratePlayers turns that difficulty into a mix of opponents.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Tournaments;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

// Which tournaments there are, and who plays in a new one.
public sealed partial class SocialData {
  public const int Kept = 3;

  private const long PlayersBet = 10_000;

  public void Regenerate() => Tournaments = RegenerateTournaments(Tournaments);

  /// <summary>The three highest types that the player may enter have a tournament; a lower one stays only while he is part of it.</summary>
  public List<TournamentController> RegenerateTournaments(List<TournamentController>? tournaments) {
    // The given list is changed in place and returned; null starts an empty one.
    tournaments ??= [];
    // Locked types are left out before counting. If only the highest of five is locked, the second
    // to the fourth are kept.
    var open = TournamentTypes().Where(type => SlotsFactory.GetDefinition(type)!._LevelNeed <= ProfileHelper.GetPlayerLevel());
    foreach (var (index, type) in open.Index()) {
      var tournament = tournaments.Find(each => each.Type == type);
      if (index < Kept) {
        if (tournament is not null) continue;
        tournaments.Add(GenerateTournament(AllDefinitions.Social.Tournaments().First(setup => setup.TournamentType == type)));
        tournaments[^1].Init(logic);
      } else if (tournament is null || !tournament.IsUserPlaying() && !logic.IsEntered(type)) {
        LocalStorage.Clear(SocialHelper.JACKPOT_SOCIAL_SAVEID + type);
        if (tournament is not null) tournaments.Remove(tournament);
      }
    }
    return tournaments;
  }

  /// <summary>It has no timer yet.</summary>
  public static TournamentController GenerateTournament(TournamentSetup setup) {
    SocialConfig config = AllDefinitions.Social;
    int solid = PlayerGroups(EPlayerGroup.SOLID).Count, count = Randomizer.Range(setup.PlayersMin, setup.PlayersMax);
    long minBet = SocialHelper.GetMinBet(setup.TournamentType);
    float difficulty = SocialHelper.GetTournamentDifficulty(setup.TournamentType, setup.AvgDifficulty);
    // With 5 solid players, a count of 100 and a bet rate of 2, the pool is 206 times
    // INIT_POOL_CONST. The point rate times minBet gives the same constant for each type.
    return new((solid + 1 + setup.BetRateConst * count) * config.INIT_POOL_CONST, setup.Duration, (float)config.MINBET_CREDIT_TO_POINT / minBet,
      difficulty, setup.TournamentType, GeneratePlayers(difficulty, count, minBet));
  }

  /// <summary>The harder it is meant to be, the more of them really compete. The player comes last.</summary>
  public static List<PlayerData> GeneratePlayers(float difficulty, int totalPlayers, long bet) {
    // One seat is the player's. totalPlayers must be at least solid + 1, or others falls below 0.
    int solid = PlayerGroups(EPlayerGroup.SOLID).Count, others = totalPlayers - 1 - solid;
    // With 91 others and a difficulty of .5, 45.5 rounds to 46 who compete and 22.5 to 22 who are
    // away. The last group takes the remaining 23, so rounding never changes the total.
    int competition = (int)MathF.Round(Math.Clamp(difficulty, 0, 1) * others), away = (int)MathF.Round((others - competition) * .5f);
    return [
      .. Group(EPlayerGroup.SOLID, solid), .. Group(EPlayerGroup.COMPETITION, competition), .. Group(EPlayerGroup.AFK, away),
      .. Group(EPlayerGroup.VATA, others - competition - away),
      new(initialValue: 0, initialDifficulty: 0, PlayersBet, EAiTypes.PLAYER, startTime: 0, timeActive: 1),
    ];

    IEnumerable<PlayerData> Group(EPlayerGroup group, int count) {
      var patterns = PlayerGroups(group);
      for (int i = 0; i < count; i++) {
        // Patterns are used in turn: of three, the first serves opponents 0, 3 and 6. A group that
        // is asked for opponents needs at least one pattern.
        var pattern = patterns[i % patterns.Count];
        yield return new(initialValue: 0, pattern.InitDifficulty, (long)(pattern.BetCoef * bet), pattern.AiType, pattern.StartTime,
          pattern.EndTime);
      }
    }
  }

  /// <summary>Once for each profile and type.</summary>
  public static void TrySetupOnboarding(string tournamentType, IEnumerable<float> onBoardingTargetPosList) {
    if (SocialHelper.HistoryOf(tournamentType) is null)
      UserModel.Instance.UserProfileVo.SocialHistory.Add(
        new() { TournamentType = tournamentType, OnBoardingPositions = [.. onBoardingTargetPosList] });
  }
}
