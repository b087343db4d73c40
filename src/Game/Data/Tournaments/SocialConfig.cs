using static Morvane.Game.Data.Machines.SlotsFactory;
using static Morvane.Game.Data.Tournaments.EAiTypes;

namespace Morvane.Game.Data.Tournaments;

/// <summary>The kinds of tournaments, and who plays in them against the player.</summary>
public class SocialConfig : Table<SocialConfig> {
  /// <summary>Seconds between two steps of the opponents.</summary>
  public readonly float JACKPOT_SOCIAL_PLAYER_UPDATE = 2.3f;
  /// <summary>Points for winning the lowest bet.</summary>
  public readonly int MINBET_CREDIT_TO_POINT = 10;
  /// <summary>So many past places settle how hard the next tournament is.</summary>
  public readonly int SOCIAL_MAX_HISTORY_PER_TOURNAMENT = 10;
  public readonly float SOCIAL_DIFFICULTY_RANDOM_COEF = 0.5f;
  /// <summary>The pool that a tournament starts with …</summary>
  public readonly float INIT_POOL_CONST = 8;
  /// <summary>… and the share of all bets that it grows by.</summary>
  public readonly float JACKPOT_PERCENT_PER_PLAYER = 0.017f;
  /// <summary>Seconds at the start of a tournament in which no popup disturbs.</summary>
  public readonly float WIN_POPUP_SAFE_ZONE = 4;

  // Machine, fewest players, one more than the most, weight of the players in the pool, seconds, mean difficulty
  private readonly TournamentSetup[] _tournaments = [
    new(SlotDefSocialJunior,      30, 101, 0.789f, 1_800, 0.35f),
    new(SlotDefSocialNovice,      30, 101, 0.789f, 1_800, 0.35f),
    new(SlotDefSocialVeteran,     30, 101, 0.789f, 1_800, 0.35f),
    new(SlotDefSocialExpert,      30, 101, 0.789f, 1_800, 0.35f),
    new(SlotDefSocialMaster,      30, 101, 0.789f, 1_800, 0.35f),
    new(SlotDefSocialGrandmaster, 30, 101, 0.789f, 1_800, 0.35f),
  ];

  // Chance of a win, bet, kind, the parts of the tournament at which the opponent joins and stops; -1 is drawn, or the end
  private readonly PlayerSettingsVo[][] _aiPlayerGroups = [
    /* SOLID */ [
      new(0.5f, 1, NORMAL, 0,   -1),
      new(0.5f, 1, HARD,   0,   -1),
      new(0.5f, 1, INSANE, 0,   -1),
      new(0.5f, 1, NORMAL, 0,   -1),
      new(0.5f, 1, HARD,   0,   -1),
      new(0.5f, 1, INSANE, 0,   -1),
      new(   1, 1, NORMAL, 0, 0.6f),
      new(   1, 1, HARD,   0, 0.6f),
      new(   1, 1, INSANE, 0, 0.6f),
      new(   1, 1, NORMAL, 0, 0.7f),
      new(   1, 1, HARD,   0, 0.7f),
      new(   1, 1, INSANE, 0, 0.7f),
      new(   1, 1, EASY,   0,   -1),
      new(   1, 1, EASY,   0,   -1),
      new(   1, 1, EASY,   0,   -1),
      new(   1, 1, EASY,   0,   -1),
      new(   1, 1, EASY,   0,   -1),
      new(   1, 1, EASY,   0,   -1),
    ],
    /* COMPETITION */ [
      new(0.5f, 1.5f, NORMAL, -1, -1),
      new(0.5f, 1.5f, HARD,   -1, -1),
      new(0.5f, 1.5f, INSANE, -1, -1),
      new(0.5f, 2.5f, NORMAL, -1, -1),
      new(0.5f, 2.5f, HARD,   -1, -1),
      new(0.5f, 2.5f, INSANE, -1, -1),
      new(0.5f, 3.5f, NORMAL, -1, -1),
      new(0.5f, 3.5f, HARD,   -1, -1),
      new(0.5f, 3.5f, INSANE, -1, -1),
      new(0.5f,    5, NORMAL, -1, -1),
      new(0.5f,    5, HARD,   -1, -1),
      new(0.5f,    5, INSANE, -1, -1),
    ],
    /* AFK */ [
      new(1, 1, NORMAL, -1, 0.6f),
      new(1, 1, HARD,   -1, 0.6f),
      new(1, 1, INSANE, -1, 0.6f),
      new(1, 1, NORMAL, -1, 0.7f),
      new(1, 1, HARD,   -1, 0.7f),
      new(1, 1, INSANE, -1, 0.7f),
    ],
    /* VATA */ [
      new(1, 1, EASY, -1, -1),
      new(1, 1, EASY, -1, -1),
      new(1, 1, EASY, -1, -1),
      new(1, 1, EASY, -1, -1),
      new(1, 1, EASY, -1, -1),
      new(1, 1, EASY, -1, -1),
    ],
  ];

  private static readonly int[] WinMultipliers = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 20, 25, 30, 35, 40, 60];

  // How often an opponent who wins gets each of these multipliers
  private readonly ProbabilityItem<float>[][] _aiBrain = [
    /* PLAYER */ Wins( 0.797, 0.04,  0.04, 0.04,  0.04,  0.004, 0.0045, 0.0045, 0.0045, 0.0045, 0.0045, 0.0045, 0.0065, 0.0015, 0.001, 0.001, 0.001, 0.001),
    /* EASY   */ Wins(  0.85, 0.04, 0.035, 0.03, 0.025, 0.0025, 0.0025, 0.0025, 0.0025, 0.0025, 0.0025, 0.0025, 0.0025,      0,     0,     0,     0,     0),
    /* NORMAL */ Wins( 0.797, 0.04,  0.04, 0.04,  0.04,  0.004, 0.0045, 0.0045, 0.0045, 0.0045, 0.0045, 0.0045, 0.0065, 0.0015, 0.001, 0.001, 0.001, 0.001),
    /* HARD   */ Wins(0.7495, 0.04,  0.04, 0.04,  0.04, 0.0075, 0.0075, 0.0075, 0.0075, 0.0075, 0.0075, 0.0075,  0.015,  0.005, 0.005, 0.005, 0.004, 0.004),
    /* INSANE */ Wins(  0.67, 0.04,  0.04, 0.04,  0.04,  0.015,  0.015,  0.015,  0.015,  0.015,   0.02,   0.02,   0.02,   0.01,  0.01, 0.005, 0.005, 0.005),
  ];

  // The shares of the pool, from the first place on
  private readonly float[] _jackpotTable = [0.5f, 0.2f, 0.1f, 0.04f, 0.04f, 0.024f, 0.024f, 0.024f, 0.024f, 0.024f];

  public IReadOnlyList<TournamentSetup> Tournaments() => _tournaments;

  public IReadOnlyList<PlayerSettingsVo> AiPlayerGroups(EPlayerGroup group) => _aiPlayerGroups[(int)group];

  /// <summary>The win multipliers of an opponent of this kind.</summary>
  public ProbabilityItem<float>[] AiBrain(EAiTypes type) => _aiBrain[(int)type];

  /// <summary>The share of the pool by place, 0 the first; places beyond the list win nothing.</summary>
  public IReadOnlyList<float> JackpotTable() => _jackpotTable;

  /// <summary>Where a new player should end in the first tournaments of each kind, as a part of the field.</summary>
  public float[] OnBoardingDifficulties() => [0.1f, 0, 0.15f];

  private static ProbabilityItem<float>[] Wins(params ReadOnlySpan<double> chances) {
    var wins = new ProbabilityItem<float>[chances.Length];
    for (int i = 0; i < wins.Length; i++) wins[i] = new(chances[i], WinMultipliers[i]);
    return wins;
  }
}
