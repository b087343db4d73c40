using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments.Popups;

/// <summary>One tournament of the selection: its time, its pool, and the player's place or else its bets.</summary>
public sealed class TournamentItemScript : Component {
  private const float LastJoin = 5, CountSeconds = .2f;

  private long lastValue;
  private string? _bets;

  /// <summary>The opponents of a tournament at which nobody has looked have to catch up first.</summary>
  private bool _knowsPlace;

  public Button SelectorButton;
  public Label TimerText, ButtonText, DescriptionText;
  public TextHelper JackpotText;

  /// <summary>Stands in the place of the pool of a tournament that was over before the player saw it.</summary>
  public SceneObject Flags;
  public string MyTournamentType = "";

  public void Init() => Object.Active = SocialManager.Instance.TournamentTypes().IndexOf(MyTournamentType) is >= 0 and < SocialData.Kept;

  protected override void OnCreate() => SelectorButton.Click.Add(SelectorButtonClick);

  protected override void OnEnable() {
    (JackpotText._clearZero, JackpotText._prefix) = (true, "$");
    JackpotText.SetNumber(0);
    (_bets, _knowsPlace) = (null, false);
    SocialEvents.ON_TICK.Add(OnTick);
    var logic = SocialManager.Instance.Logic;
    if (logic.Data.Find(MyTournamentType) is not { } tournament) return;
    OnTournamentUpdate(tournament);
    logic.Job.UpdateTournamentAsync(tournament, onCompleted: () => OnTick(tournament));
  }

  protected override void OnDisable() => SocialEvents.ON_TICK.Remove(OnTick);

  private void OnTick(TournamentController tournament) {
    _knowsPlace |= tournament.Type == MyTournamentType;
    OnTournamentUpdate(tournament);
  }

  private void SelectorButtonClick() {
    ButtonClick.Report(this);
    SocialManager.Instance.SwitchTournament(MyTournamentType);
  }

  private void OnTournamentUpdate(TournamentController updatedTournament) {
    if (updatedTournament.Type != MyTournamentType) return;
    float seconds = updatedTournament.TimeLeft;
    List<PlayerData>? joined = updatedTournament.IsUserPlaying() ? updatedTournament.GetConnectedPlayers() : null;
    SelectorButton.Interactable = seconds > LastJoin;
    UpdateLabels(
      seconds > 1 ? DateTimeHelper.FormatSimple(seconds) : "FINISHED!", seconds > 1 ? updatedTournament.GetJackpot() : 0,
      joined?.FindIndex(each => each.IsRealPlayer) + 1 ?? -1, joined?.Count ?? 0,
      _bets ??= $"Min Bet {Coins(SocialHelper.GetMinBet(MyTournamentType))}\nMax Bet {Coins(SocialHelper.GetMaxBet(MyTournamentType))}");

    static string Coins(long bet) => StringHelper.FormatCurrency(bet, prefix: true);
  }

  private void UpdateLabels(string timerText, long jackpot, int pIndex, int totalPlayers, string descriptionText) {
    TimerText.Text = timerText;
    if (jackpot > 0) lastValue = jackpot;
    JackpotText.SetNumberWithAnimation(lastValue, CountSeconds);
    Flags.Active = lastValue == 0;
    DescriptionText.Text = pIndex <= 0 ? descriptionText : _knowsPlace ? $"Position: {pIndex} / {totalPlayers}" : "Position: ...";
    ButtonText.Text = pIndex > 0 ? "PLAY" : "JOIN";
  }
}
