/*
 * Shows the running tournament's participants as text and can bring its end near. On creation it
 * registers itself with SocialManager; OnGui is then handed the logic, makes the one
 * SocialTestConfig that TournamentPage waits for, and redraws the sheet. TestInProgress and
 * ForcedDifficulty pass on the state of that test. Both finish buttons end in Finish.
 */
using Morvane.Game.Tester.Widgets;
using Morvane.Game.Tournaments;
using Morvane.Game.Tournaments.Records;
using Morvane.Game.Tournaments.Table;

namespace Morvane.Game.Tester.Tournaments;

/// <summary>Lies over a tournament's machine: all that is hidden about its participants, and two quick ways to its end.</summary>
public sealed class SocialDebugger : Component, ISocialDebugger {
  private const int Rows = 30, RowStep = 2;
  private const double Pause = .25;

  private int startIndex;
  private double _next;

  public SceneObject Overlay, Sheet;
  public Switch DebugTable;
  public Label Header, Lines;
  public Button Further, Back, FinishRandom, FinishWin;

  public SocialTestConfig? Test { get; private set; }

  public bool TestInProgress => Test is { TestInProgress: true };

  /// <summary>
  /// Null outside a test or without a fixed place, so the setting has no effect on ordinary play.
  /// </summary>
  public float? ForcedDifficulty => Test is { TestInProgress: true, CustomTargetPos: true } ? Test.TargetPos : null;

  public static void FinishCurrentRandom(SocialLogic logic) => Finish(logic, seconds: 30, Randomizer.Value() * 2);

  public static void FinishAndWinCurrent(SocialLogic logic) => Finish(logic, seconds: 60, timesTheBest: 2);

  public void OnGui(SocialLogic logic) {
    // Made before the return below, so the test page gets its settings even when no tournament
    // runs.
    Test ??= new(logic);
    Overlay.Active = logic.State.IsRunning;
    Sheet.Active = DebugTable.IsOn;
    // At most one redraw in Pause seconds; the scroll buttons set _next to 0 to get theirs at the
    // next call.
    if (!Sheet.ActiveInTree || Clock.UnscaledNow < _next || logic.Current is not { } tournament) return;
    _next = Clock.UnscaledNow + Pause;
    Header.Text = $"Prize pool: ${tournament.GetJackpot()} | TargetPos: {tournament.GetTargetPos()} | TotalPlayers: {tournament.GetTotalPlayers()}"
      + $" | Time left: {tournament.TimeLeft} | Steps: {tournament.Data.Step}";
    // Lines are numbered before Skip, so a row keeps its place in the whole table: with startIndex
    // 4 the first one shown is [4 ].
    Lines.Text = string.Join('\n', Standing.Of(tournament, onlyConnected: false).Select(Line).Skip(startIndex).Take(Rows));
  }

  protected override void OnCreate() {
    SocialManager.DebugComponent = this;
    Further.Click.Add(() => (startIndex, _next) = (startIndex + RowStep, 0));
    Back.Click.Add(() => (startIndex, _next) = (Math.Max(0, startIndex - RowStep), 0));
    FinishRandom.Click.Add(() => FinishCurrentRandom(SocialManager.Instance.Logic));
    FinishWin.Click.Add(() => FinishAndWinCurrent(SocialManager.Instance.Logic));
  }

  private static string Line(Standing standing, int row) {
    PlayerData each = standing.Player;
    return $"[{row,-2}] Connected: {each.IsConnected()} | {each.AiType,-8} | {each.GetNick()} | Difficulty:{each.GetDifficulty(),-4}"
      + $" | Points:{standing.Points,-8} | Bet:{each.GetCurrentBet(),-8} | BetTotal:{each.GetTotalBet()}";
  }

  /// <summary>
  /// Restarts the tournament's timer with the given seconds and sets the player's value to a
  /// multiple of the first entry's, under the gate: 5,000 there and timesTheBest 2 give 10,000.
  /// </summary>
  private static void Finish(SocialLogic logic, double seconds, float timesTheBest) {
    if (!logic.State.IsRunning || logic.Current is not { } tournament) return;
    TimeManager.Instance.CreateTimer(tournament.GetTimerId(), seconds);
    using (tournament.Gate.Hold()) tournament.GetPlayer().SetValue((long)(timesTheBest * tournament.Data.Players[0].Value));
  }
}
