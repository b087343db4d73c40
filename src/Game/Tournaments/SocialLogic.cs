using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tournaments.Popups;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

/// <summary>Holds the parts of the tournaments together, and leads the player in and out.</summary>
public sealed class SocialLogic {
  public SocialLogic() => (Events, Data, Job, Tracking) = (new(this), new(this), new(this), new(this));

  public SocialEvents Events { get; }
  public SocialData Data { get; }
  public SocialJob Job { get; }
  public SocialTracking Tracking { get; }
  public SocialState State { get; } = new();

  /// <summary>The type that the player has entered last; empty when none.</summary>
  public string CurrentTournament { get; private set; } = "";

  public TournamentController? Current => Data.Find(CurrentTournament);

  public static string GetTypeFromTimerId(string id) => id.Replace(SocialHelper.JACKPOT_SOCIAL_TIMER_PREFIX, "");

  public void Init() {
    SocialEvents.ON_DATA_CORRUPTION.Add(Data.OnDataCorruption);
    SocialEvents.ON_PLAYER_LEFT.Add(Data.OnPlayerLeft);
    Data.Init();
    Job.Init();
    Tracking.Init();
  }

  /// <summary>Another profile has come, with timers of its own and perhaps without the files of the last. What is still there runs on.</summary>
  public void Reload() {
    var before = Data.Tournaments;
    CurrentTournament = "";
    Data.Init();
    foreach (var tournament in before)
      if (tournament.TimeLeft > 0 && Data.Find(tournament.Type) is { TimeLeft: 0 } same && same.Data.StartTime._ticks == tournament.Data.StartTime._ticks)
        TimeManager.Instance.CreateTimer(same.GetTimerId(), same.TimeLeft = tournament.TimeLeft);
    Job.Init();
    if (!State.IsSelecting) State.SwitchState(ESocialState.IDLE);   // else the selection stays open, as the way back
  }

  public void Update() {
    State.Update();
    Events.Update();
    Job.Update();
  }

  /// <summary>The player is at the machine of this type, or on his way there.</summary>
  public bool IsEntered(string type) =>
    (State.IsRunning || State.IsFinished) && CurrentTournament == type && LevelScreenView.Instance._CurrentSlotsDefinition?._SlotId == type;

  public void ShowSelection() {
    ScreenHolder.Instance.ShowScreen<SocialSelectionPopupView>();
    State.SwitchState(ESocialState.SELECTING);
  }

  public void ShowTournament(string type) {
    CurrentTournament = type;
    if (Current is not { State: ETournamentState.RUNNING } tournament || !TimeManager.Instance.IsRunning(tournament.GetTimerId())) return;
    LevelScreenView.OpenSlot(type);
    State.SwitchState(ESocialState.RUNNING);
    SocialEvents.ON_PLAYER_ENTERED.Dispatch(tournament);
  }

  public void ExitTournament() {
    if (CurrentTournament == "") return;
    if (Current is { } tournament) SocialEvents.ON_PLAYER_LEFT.Dispatch(tournament);
    CurrentTournament = "";
    ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
    State.SwitchState(ESocialState.SELECTING);
  }

  public void AddPlayerBet(long bet) {
    if (Current is not { } tournament) return;
    using (tournament.Gate.Hold()) {
      tournament.Data.SpinsCount++;
      tournament.Data.Left = (int)MathF.Round(tournament.TimeLeft);
      tournament.GetPlayer().AddBet(bet);
    }
  }

  public void AddPlayerValue(long win) {
    if (Current is not { } tournament) return;
    using (tournament.Gate.Hold()) tournament.GetPlayer().AddValue(win);
  }

  /// <summary>Lets a new one of its type follow a tournament.</summary>
  public void ResetTournament(TournamentController tournament, bool randomizeLength) {
    float progress = SocialHelper.GetInitialLength(tournament, randomizeLength);
    Data.Tournaments.RemoveAll(each => each.Type == tournament.Type);
    Data.Regenerate();
    Data.Find(tournament.Type)?.SetupTimer(progress);
  }

  /// <summary>Makes those that are missing, but not under the feet of a player.</summary>
  public void ResetTournament() {
    if (SocialManager.TestInProgress() || !State.IsRunning) Data.Regenerate();
  }
}
