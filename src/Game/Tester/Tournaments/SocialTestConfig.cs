/*
 * Simulates tournaments of one type from the settings in its fields, which the inspector shows as
 * a form. RunTest swaps working copies into the shared tournament list and history, and for each
 * round lets MakeFresh set up a tournament and Play go through its steps. PlayStep does one bet
 * for the player and then moves the opponents. The results gather in Log as text; SaveLog has to
 * be called separately to write them out.
 */
using System.Globalization;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Tester.Economy;
using Morvane.Game.Tournaments;
using Morvane.Game.Tournaments.Records;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

namespace Morvane.Game.Tester.Tournaments;

/// <summary>
/// Plays whole tournaments in one go, with the game's own brain for the player, and notes them step by step or in a line each. The real
/// player's tournaments and history are put back afterwards.
/// </summary>
public sealed class SocialTestConfig(SocialLogic logic) : IInspectable {
  public const string FileName = "GameplaySocialLog.txt";

  private const string Header = "Current Tournament: {0} | Total players: {1} | Target position: {2}";
  /// <summary>
  /// Columns: step, bets before it, win in points, the player's index, his points, his coins, then
  /// an Entry for each participant.
  /// </summary>
  private const string StepLine = "{0:000} | {1:000000000} | {2:000000} | {3:000} | {4:000000} | {5:000000000} | {6}";
  /// <summary>
  /// Columns: round, target position, final index, value per coin bet, value, total bet, highest
  /// total bet of any participant, participants, prize pool, the player's prize, coins left, level,
  /// and the step at which coins ran short out of all steps.
  /// </summary>
  private const string StatisticLine = "{0:0000} | {1:00} | {2:00} | {3:0.0000} | {4:000000000} | {5:000000000} | {6:000000000} | {7:000} | "
    + "{8:000000000} | {9:000000000} | {10:000000000} | {11:000} | {12:000}/{13:000}";

  [Description("Type")] public string Tournament = SlotsFactory.SlotDefSocialJunior;
  [Description("Bet")] public long PlayerBet = 10_000;
  [Description("First coins")] public long Money = 1_000_000;
  [Description("Level")] public int Lvl = 20;
  [Description("Many, a line each")] public bool StatisticLog;
  [Description("   how many"), ConditionalHide(nameof(StatisticLog), true)] public int Itterations = 100;
  [Description("   a new ride each"), ConditionalHide(nameof(StatisticLog), true)] public bool ResetRide;
  [Description("Details of opponents"), ConditionalHide(nameof(StatisticLog), false)] public bool DetailedInfo;
  [Description("Fix the length")] public bool CustomLength;
  [Description("   seconds"), ConditionalHide(nameof(CustomLength), true)] public float Length = 600;
  [Description("Fix the target place")] public bool CustomTargetPos;
  [Description("   0 first, 1 last"), ConditionalHide(nameof(CustomTargetPos), true)] public float TargetPos;
  [Description("Fix the ride's target")] public bool IsTestRTP;
  [Description("   that target"), ConditionalHide(nameof(IsTestRTP), true)] public double TestRTP = .9;

  public bool TestInProgress { get; private set; }
  /// <summary>
  /// Carried from one tournament to the next and from run to run, unless ResetRide starts a new
  /// session.
  /// </summary>
  public PlayerRideVO PlayerRide { get; private set; } = new();
  public List<string> Log { get; } = [];

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>Why it can't run, in a sentence.</summary>
  public string? Problem() =>
    MasterEngine.Ins == null ? "Open a machine first: its wins are the player's."
    : logic.Data.Find(Tournament) is null ? $"The type must be one of {string.Join(", ", SocialManager.Instance.TournamentTypes())}."
    : SlotLogTest.Instace == null ? "The economy log is missing." : null;

  public void RunTest() {
    if (Problem() is not null) return;
    // The originals are kept aside. The test gets a new list with the same tournaments in it, and
    // a history rebuilt through JSON, so removing and adding entries leaves the originals'
    // contents alone.
    var (live, history) = (logic.Data.Tournaments, Profile.SocialHistory);
    (logic.Data.Tournaments, Profile.SocialHistory) = ([.. live], RecordJson.Read<List<TournamentHistoryDataVO>>(RecordJson.Write(history)));
    (TestInProgress, UserSpinCreditHistory.ENABLE) = (true, false);
    (SlotLogTest.Instace.TestRTP, SlotLogTest.Instace.IsTestRTP) = (TestRTP, IsTestRTP);
    // Both start at the same present time, so a ride kept from an earlier run brings no gap with
    // it.
    PlayerRide.Stats.LastTimeStampInSecond = SimulatorClock.Timestamp = TimeManager.Instance.GetTimeStamp();
    // The finally block puts list, history and flags back even when a step throws.
    try {
      // Without StatisticLog one tournament is played at most, and none if Itterations is 0 or
      // less.
      for (int index = 0; index < (StatisticLog ? Itterations : Math.Min(Itterations, 1)); index++)
        if (MakeFresh() is { } tournament) Play(tournament, index);
    } finally {
      (logic.Data.Tournaments, Profile.SocialHistory) = (live, history);
      (TestInProgress, UserSpinCreditHistory.ENABLE) = (false, true);
    }
  }

  public void SaveLog() => TesterFiles.Save(FileName, Log);

  [ShowAsButton("Empty the log")]
  public void ClearLog() {
    Log.Clear();
    SaveLog();
  }

  [ShowAsButton("Forget the history")]
  public void ResetSocialHistory() => Profile.SocialHistory.Clear();

  /// <summary>
  /// Clears out the chosen type before the reset, so that what Find returns afterwards isn't the
  /// tournament of the round before. A null makes RunTest skip the round.
  /// </summary>
  private TournamentController? MakeFresh() {
    // Written back to the field before the reset, because SocialDebugger.ForcedDifficulty hands it
    // out during the test.
    if (CustomTargetPos) TargetPos = Math.Clamp(TargetPos, 0, 1);
    logic.Data.Tournaments.RemoveAll(each => each.Type == Tournament);
    logic.ResetTournament();
    var fresh = logic.Data.Find(Tournament);
    // Has to be set before Play asks the tournament for its number of steps.
    if (fresh is not null && CustomLength) fresh.Data.TimerLength = Length;
    return fresh;
  }

  private void Play(TournamentController tournament, int index) {
    // A throwaway profile: coins, level and experience start afresh with each tournament, and the
    // real player's stay untouched. The ride is the one thing shared between rounds.
    var (player, books) = (tournament.GetPlayer(), new UserProfileVo { SoftCurrency = Money, PlayerLevel = Lvl, PlayerRideVO = PlayerRide });
    // broke starts at steps, which stands for never. If the coins are first down to the bet at
    // step 140 of 200, Min keeps 140 whatever follows, and the line ends in 140/200.
    int steps = tournament.FloatToStepsNormalized(1), broke = steps, count = tournament.GetTotalPlayers();
    if (!StatisticLog) Note(Header, Tournament, count, tournament.GetTargetPos());
    for (int step = 0; step < steps; step++) {
      // Read before PlayStep adds to it, so the log shows the bets up to this step, not including
      // it.
      long betBefore = player.TotalBet, win = PlayStep(tournament, player, books, step);
      if (books.SoftCurrency <= PlayerBet) broke = Math.Min(broke, step);
      if (StatisticLog) continue;
      string table = string.Concat(tournament.Data.Players.Select(each => Entry(each, tournament.StepsToFloatNormalized(step))));
      Note(StepLine, step, betBefore, win * tournament.Data.CreditsToPTs, tournament.GetPlayerIndex(), player.GetPoints(),
        books.SoftCurrency, table);
    }
    if (!StatisticLog) return;
    int place = tournament.GetPlayerIndex();
    // The cast makes this a float division, so a tournament without any bet gives NaN instead of
    // an exception.
    Note(StatisticLine, index, tournament.GetTargetPos(), place, (float)player.Value / player.TotalBet, player.Value, player.TotalBet,
      tournament.Data.Players.Max(each => each.TotalBet), count, tournament.GetJackpot(), player.GetJackpotWin(), books.SoftCurrency,
      books.PlayerLevel, broke, steps);
    // Takes effect with the next tournament, as books was built with the old ride.
    if (ResetRide) PlayerRide = Career.NewSession(PlayerRide.Stats);
    logic.Tracking.SaveFinalPosition(Tournament, (float)place / count);
  }

  /// <returns>What the player has won.</returns>
  private long PlayStep(TournamentController tournament, PlayerData player, UserProfileVo books, int step) {
    // The coins must exceed PlayerBet: 10,000 coins at a bet of 10,000 give a bet of 0, and the
    // step still goes on for the opponents. CurrentBet is what the step before has set below; the
    // first step uses the one the tournament came with.
    long bet = PlayerBet < books.SoftCurrency ? player.CurrentBet : 0;
    long win = (long)(bet * BrainScript.GetMultiplierBeforeSpin(
      bet, Tournament, MasterEngine.Ins.SlotsDefinition.SlotDataLevelPrefabId, books.SoftCurrency, books.PlayerLevel, books));
    float time = tournament.StepsToFloatNormalized(step);
    // The place among those who have joined by now, in the order the last Sort left. With four
    // entries ahead, one of them with FromTime .6, the place at time .4 is 3.
    int place = tournament.Data.Players.TakeWhile(each => each != player).Count(each => each.FromTime <= time);
    // A negative win counts as zero here and in the coins, while the return value keeps its sign.
    player.AddValue(Math.Max(win, 0));
    books.AddCoins(Math.Max(win, 0) - bet);
    books.ExperienceCurrentLevel += ProfileHelper.GetRewardExperienceByBet(bet);
    var gained = ProfileHelper.GetExperienceInfo(books.PlayerLevel, books.ExperienceCurrentLevel);
    // The experience used up by the levels gained is taken off; the rest counts towards the next
    // one.
    books.PlayerLevel = gained._MaxLevel;
    books.ExperienceCurrentLevel -= gained._UsedExperince;
    player.SetCurrentBet(PlayerBet);
    player.AddBet(bet);
    tournament.UpdatePlayersInTournament(time, place);
    // Comes last, so that the log's table and the next step's place follow the values of this
    // step.
    tournament.Sort();
    return win;
  }

  private string Entry(PlayerData each, float time) => $"{each.CurrentEAi} {each.GetPoints()}" + (!DetailedInfo ? ""
    : string.Create(CultureInfo.InvariantCulture,
      $" {(each.IsActiveAt(time) ? "A" : "I")} d{each.Difficulty:0.00} b{(float)each.CurrentBet / PlayerBet:0.00}")) + " | ";

  private void Note(string pattern, params object[] values) => Log.Add(string.Format(CultureInfo.InvariantCulture, pattern, values));
}
