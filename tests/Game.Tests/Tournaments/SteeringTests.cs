using Morvane.Game.Data.Tournaments;
using Morvane.Game.LiveEvents;
using Morvane.Game.Tester.Tournaments;
using Morvane.Game.Tournaments;
using Morvane.Game.Tournaments.Records;
using static Morvane.Tests.Game.Tournaments.League;

namespace Morvane.Tests.Game.Tournaments;

/// <summary>Who plays in a tournament, and how the opponents make room for the player.</summary>
public sealed class SteeringTests : IDisposable {
  private readonly DataFolder _data = new();
  private readonly StartedGame _game;

  public SteeringTests() {
    _data.Write("settings.json", """{ "DeveloperOptions": true }""");
    _game = new StartedGame(_data.Path, date: During).ToMenu();
  }

  private static SocialTestConfig Tool => ((SocialDebugger)SocialManager.DebugComponent!).Test!;

  public void Dispose() {
    _game.Dispose();
    _data.Dispose();
    Assert.Empty(_game.Reports);
  }

  [Theory, InlineData(2, "=====", .5f), InlineData(1, "==+=+", .75f), InlineData(3, "---==", 0)]
  public void Opponents_grow_behind_a_player_who_is_too_good_and_shrink_before_one_who_is_not(int place, string nudges, float target) {
    List<PlayerData> field =
      [.. Enumerable.Range(0, 5).Select(i => new PlayerData(0, .5f, 100, i == place ? EAiTypes.PLAYER : EAiTypes.HARD, 0, 1))];
    var tournament = new TournamentController(1, 100, 1, target, League.Type, field);
    tournament.Init(Logic);
    tournament.UpdatePlayersInTournament(simulatedTime: 0, pIndex: -1);
    Assert.All(field, each => Assert.Equal(0, each.TotalBet));
    tournament.UpdatePlayersInTournament(simulatedTime: .5f, pIndex: -1);
    Assert.Equal(nudges, string.Concat(field.Select(each => each.Difficulty > .5f ? '+' : each.Difficulty < .5f ? '-' : '=')));
    Assert.All(field, each => Assert.Equal(each.IsRealPlayer ? 0 : 100, each.TotalBet));
  }

  [Theory, InlineData(0, 0), InlineData(.5f, 20), InlineData(1, 41)]
  public void A_harder_field_has_more_who_bet_high(float difficulty, int competitors) {
    var field = SocialData.GeneratePlayers(difficulty, totalPlayers: 60, bet: 100);
    Assert.Equal((60, competitors, true), (field.Count, field.Count(each => each.CurrentBet is > 100 and < 10_000), field[^1].IsRealPlayer));
    Assert.InRange(field[18..^1].Average(each => each.FromTime), .1, .35);
  }

  [Fact]
  public void The_first_targets_are_given_and_the_later_ones_follow_the_history() {
    foreach (float given in new[] { .1f, 0, .15f }) {
      Assert.Equal(given, Next());
      Logic.Tracking.SaveFinalPosition(League.Type, .3f);
    }
    Assert.InRange(Next(), 0, .1f);
    for (int i = 0; i < 12; i++) Logic.Tracking.SaveFinalPosition(League.Type, 0);
    Assert.Equal((1, 10), (Next(), SocialHelper.HistoryOf(League.Type)!.LastPositionsHistory.Count));

    static float Next() => SocialHelper.GetTournamentDifficulty(League.Type, .35f);
  }

  [Theory, InlineData(5000, 1), InlineData(1380, .75), InlineData(900, 0)]
  public void A_successor_ends_before_the_event_does(int secondsLeft, float share) {
    Clock.Skip((LiveOpsController.Instance.End - Clock.Utc).TotalSeconds - secondsLeft);
    Assert.Equal(share, SocialHelper.GetInitialLength(Junior, randomize: false), .01);
  }

  [Fact]
  public void The_tool_shows_that_places_follow_their_target_and_leaves_the_player_alone() {
    _game.Join().Lead();
    var live = Junior;
    (Tool.StatisticLog, Tool.Itterations, Tool.PlayerBet, Tool.Money) = (true, 40, 100_000, 100_000_000);
    Tool.RunTest();
    var places = Tool.Log.Select(line => line.Split(" | ")).OrderBy(cells => Share(cells, 1)).Select(cells => Share(cells, 2)).ToList();
    Assert.InRange(places[..10].Average(), 0, .2);
    Assert.InRange(places[^10..].Average(), .4, 1);
    Assert.Equal((live, 0), (Junior, SocialHelper.HistoryOf(League.Type)!.LastPositionsHistory.Count));

    (Tool.StatisticLog, Tool.CustomLength, Tool.DetailedInfo, Tool.CustomTargetPos, Tool.TargetPos) = (false, true, true, true, 1.7f);
    Tool.ClearLog();
    Tool.RunTest();
    Assert.Equal((1 + 260, 1), (Tool.Log.Count, Tool.TargetPos));
    int[] header = [.. Tool.Log[0].Split(" | ")[1..].Select(cell => int.Parse(cell.Split(": ")[1]))];
    Assert.Equal(header[0] - 1, header[1]);
    Assert.Matches(@"^259 \| \d{9} \| \d{6} \| \d{3} \| \d{6} \| \d{9} \| [A-Z]+ \d+ [AI] d\d\.\d\d b\d\.\d\d \| ", Tool.Log[^1]);

    static double Share(string[] cells, int place) => double.Parse(cells[place]) / double.Parse(cells[7]);
  }

  [Fact]
  public void A_participant_is_measured_by_the_tournament_of_his_type_and_wins_only_in_his_own() {
    _game.Join().Lead(points: 500).Run(3);
    var (player, stranger) = (Junior.GetPlayer(), new PlayerData { Value = 1_000_000, Logic = Logic });
    long points = player.GetPoints();
    Assert.Equal((true, points, true), (player.IsConnected(), player.GetLastPoints(), player.GetJackpotWin() > 0));
    Assert.Equal((false, 0, 0, true), (stranger.IsConnected(), stranger.GetPoints(), stranger.GetJackpotWin(), Junior.IsUserPlaying()));
    Logic.ResetTournament(Junior, randomizeLength: false);
    Assert.Equal((points, 0), (player.GetPoints(), player.GetJackpotWin()));
    Assert.Equal((true, League.Type), (SocialManager.Instance.IsInicialized(), SocialLogic.GetTypeFromTimerId(Junior.GetTimerId())));
  }

  [Fact]
  public void The_tester_can_win_the_open_tournament() {
    _game.Join().Run(30);
    ((SocialDebugger)SocialManager.DebugComponent!).FinishWin.Click.Dispatch();
    Assert.Same(Junior.GetPlayer(), Junior.Data.Players.MaxBy(player => player.Value));
    _game.Run(1.1);
    Assert.InRange(Junior.TimeLeft, 58, 60);
    Assert.True(Junior.IsUserPlaying());
  }

  [Fact]
  public void The_tester_can_look_into_the_open_tournament_and_end_it_by_lot() {
    _game.Join().Run(30);
    var debugger = (SocialDebugger)SocialManager.DebugComponent!;
    debugger.DebugTable.IsOn = true;
    _game.Run(.1);
    foreach (var key in new[] { debugger.Back, debugger.Further, debugger.FinishRandom }) key.Press();
    _game.Run(1.1);
    Assert.StartsWith("[2 ] Connected: ", debugger.Lines.Text);
    Assert.Contains($"TotalPlayers: {Junior.GetTotalPlayers()} |", debugger.Header.Text);
    Assert.InRange(Junior.TimeLeft, 28, 30);
  }
}
