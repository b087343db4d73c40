/*
 * Keeps one row of the selection current for the type set in MyTournamentType. The popup calls
 * Init to show or hide the row. Once enabled, the row shows what is known at once, asks for an
 * update and shows that result too, then follows the shared tick.
 */
namespace Morvane.Game.Tournaments.Popups;

/// <summary>One tournament of the selection: its time, its pool, and the player's place or else its bets.</summary>
public sealed class TournamentItemScript : Component {
  /// <summary>
  /// Both are seconds: joining ends when 5 are left, and the pool counts up in .2.
  /// </summary>
  private const float LastJoin = 5, CountSeconds = .2f;

  /// <summary>
  /// The last pool above 0, which stays on show after the end.
  /// </summary>
  private long lastValue;
  private string? _bets;

  public Button SelectorButton;
  public Label TimerText, ButtonText, DescriptionText;
  public TextHelper JackpotText;

  /// <summary>Stands in the place of the pool of a tournament that was over before the player saw it.</summary>
  public SceneObject Flags;
  public string MyTournamentType = "";

  /// <summary>
  /// With three kept, index 3 hides the row, and so does -1 for a type that is not listed.
  /// </summary>
  public void Init() => Object.Active = SocialManager.Instance.TournamentTypes().IndexOf(MyTournamentType) is >= 0 and < SocialData.Kept;

  protected override void OnCreate() => SelectorButton.Click.Add(SelectorButtonClick);

  protected override void OnEnable() {
    (JackpotText._clearZero, JackpotText._prefix) = (true, "$");
    JackpotText.SetNumber(0);
    _bets = null;
    SocialEvents.ON_TICK.Add(OnTournamentUpdate);
    var logic = SocialManager.Instance.Logic;
    if (logic.Data.Find(MyTournamentType) is not { } tournament) return;
    OnTournamentUpdate(tournament);
    // Nobody may have looked at it for long.
    logic.Job.UpdateTournamentAsync(tournament, onCompleted: () => OnTournamentUpdate(tournament));
  }

  protected override void OnDisable() => SocialEvents.ON_TICK.Remove(OnTournamentUpdate);

  private void SelectorButtonClick() {
    ButtonClick.Report(this);
    SocialManager.Instance.SwitchTournament(MyTournamentType);
  }

  private void OnTournamentUpdate(TournamentController updatedTournament) {
    // The tick is sent for each tournament, so those of other types are passed over.
    if (updatedTournament.Type != MyTournamentType) return;
    float seconds = updatedTournament.TimeLeft;
    string? position = updatedTournament.IsUserPlaying() ? Position(updatedTournament) : null;
    SelectorButton.Interactable = seconds > LastJoin;
    // From the last second on it passes 0 as the pool, which leaves lastValue untouched.
    UpdateLabels(
      seconds > 1 ? DateTimeHelper.FormatDigital(seconds) : "FINISHED", seconds > 1 ? updatedTournament.GetJackpot() : 0,
      position, _bets ??= $"MIN BET {Coins(SocialHelper.GetMinBet(MyTournamentType))}\nMAX BET {Coins(SocialHelper.GetMaxBet(MyTournamentType))}");

    static string Coins(long bet) => StringHelper.FormatCurrency(bet, prefix: true);
  }

  private static string Position(TournamentController tournament) {
    if (!tournament.KnowsPlaces) return "YOUR PLACE: …";
    var joined = tournament.GetConnectedPlayers();
    // Only those who have joined count. Index 4 among 20 reads "5 OF 20".
    return $"YOUR PLACE: {joined.FindIndex(each => each.IsRealPlayer) + 1} OF {joined.Count}";
  }

  private void UpdateLabels(string timerText, long jackpot, string? position, string bets) {
    TimerText.Text = timerText;
    if (jackpot > 0) lastValue = jackpot;
    JackpotText.SetNumberWithAnimation(lastValue, CountSeconds);
    Flags.Active = lastValue == 0;
    // A position exists only if the player takes part, so it also turns JOIN into PLAY.
    DescriptionText.Text = position ?? bets;
    ButtonText.Text = position != null ? "PLAY" : "JOIN";
  }
}
