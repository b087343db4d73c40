namespace Morvane.Game.Tournaments;

/// <summary>The way into the tournaments for the rest of the game. See docs/tournaments.md.</summary>
public sealed class SocialManager : Component {
  public static SocialManager Instance { get; private set; }

  /// <summary>The tester's tools; a player has none.</summary>
  public static ISocialDebugger? DebugComponent { get; set; }

  public SocialLogic Logic { get; } = new();

  public static bool IsInitialized() => Instance != null;

  public static bool TestInProgress() => DebugComponent is { TestInProgress: true };

  public bool CanInit() {
    if (AllDefinitions.Social is null || IsInitialized()) return IsInitialized();
    Logic.Init();
    UserModel.SignalProfileReplaced.Add(Logic.Reload);
    Instance = this;
    return true;
  }

  /// <summary>Ends the start, if the first update hasn't yet.</summary>
  public bool IsInicialized() {
    Logic.State.Update();
    return Logic.State.state != ESocialState.NOT_INITIALIZED;
  }

  public void ShowSelection() => Logic.ShowSelection();

  public void SwitchTournament(string type) => Logic.ShowTournament(type);

  public void ExitTournament() => Logic.ExitTournament();

  /// <summary>Of those that are live.</summary>
  public List<string> TournamentTypes() => Logic.Data.Tournaments.ConvertAll(tournament => tournament.Type);

  public bool CanPlay() => Logic.State.IsRunning;

  public bool IsCurrentTicking() => Logic.Current is { TimeLeft: > 0 };

  public void OnSpin(long bet) => Logic.AddPlayerBet(bet);

  public void OnWin(long win) => Logic.AddPlayerValue(win);

  public void Save(string tournamentType) => Logic.Data.Find(tournamentType)?.Save();

  protected override void OnCreate() => CanInit();

  protected override void OnFrame() {
    if (!CanInit()) return;
    if (!TestInProgress()) Logic.Update();
    DebugComponent?.OnGui(Logic);
  }
}
