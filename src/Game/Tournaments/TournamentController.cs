using Morvane.Game.Data.Tournaments;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

/// <summary>One tournament: its timer, its places and its prizes. A worker shares its record: see <see cref="Gate"/>.</summary>
public sealed partial class TournamentController(TournamentDataVo data) {
  private const float LongestTournament = 24 * 3600;

  // A login brings new tables; a run that is under way keeps these.
  private readonly SocialConfig _config = AllDefinitions.Social;

  /// <summary>The worker holds it for one step at a time. No signal is sent while it is held.</summary>
  public readonly StepGate Gate = new();

  /// <summary>Seconds, as of the last tick; 0 while no timer runs.</summary>
  public float TimeLeft;

  /// <param name="initJackpotMult">The first pool, in lowest bets.</param>
  public TournamentController(float initJackpotMult, float timeLength, float crToPTs, float difficulty, string typ, List<PlayerData> allPlayers)
    : this(new TournamentDataVo {
      InitialJackpot = (long)(SocialHelper.GetMinBet(typ) * initJackpotMult), TimerLength = timeLength, CreditsToPTs = crToPTs,
      Difficulty = SocialManager.DebugComponent?.ForcedDifficulty ?? difficulty, Type = typ, Players = allPlayers,
    }) { }

  public TournamentDataVo Data { get; } = data;
  public SocialLogic? Logic { get; private set; }
  public string Type => Data.Type;

  public ETournamentState State {
    get => Data.CurrentState;
    set { using (Gate.Hold()) Data.CurrentState = value; }
  }

  /// <summary>What the player has won, from the moment at which it is fixed.</summary>
  public Due? Prize { get; private set; }

  /// <summary>It has had a timer. One that never had has no end and no result.</summary>
  public bool HasBegun => Data.StartTime._ticks != 0 || IsUserPlaying();

  /// <summary>The profile has had its prize, whatever the record says.</summary>
  public bool IsPaid => Paid.Exists(paid => paid.Type == Type && paid.StartTicks == Data.StartTime._ticks);

  private static List<PaidTournament> Paid => UserModel.Instance.UserProfileVo.PaidTournaments;

  public void Init(SocialLogic logic) {
    Logic = logic;
    foreach (var player in Data.Players) player.Init(logic);
    TimeLeft = SocialJob.GetRemainingTime(this);
    // It takes over the timer of one that was never stored, and must be told from the next that does.
    if (TimeLeft > 0 && Data.StartTime._ticks == 0) Data.StartTime = new(TimeManager.Instance.GetCurrentTime());
  }

  public bool IsValid() =>
    Logic is not null && Data is { TimerLength: > 0 and <= LongestTournament, CreditsToPTs: > 0 and < float.MaxValue, Step: >= 0 }
    && Enum.IsDefined(State) && Data.Players.Count(player => player.IsRealPlayer) == 1
    && Data.Players.TrueForAll(player => Enum.IsDefined<EAiTypes>(player.CurrentEAi));

  public void Save() {
    using (Gate.Hold()) LocalStorage.Save(Data, SocialHelper.JACKPOT_SOCIAL_SAVEID + Type);
  }

  /// <param name="progress">The share of its length that is still to come; with 0 it gets no timer.</param>
  public void SetupTimer(float progress) {
    if (progress == 0) return;
    Data.StartTime = new(TimeManager.Instance.GetCurrentTime());
    TimeManager.Instance.CreateTimer(GetTimerId(), TimeLeft = Data.TimerLength * progress);
  }

  public string GetTimerId() => SocialHelper.JACKPOT_SOCIAL_TIMER_PREFIX + Type;

  /// <summary>The part of the tournament that is over.</summary>
  public float GetRemainingTimeNormalized() => Math.Clamp((Data.TimerLength - TimeLeft) / Data.TimerLength, 0, 1);

  public int GetTotalPlayers() => Data.Players.Count;

  public int GetPlayerIndex(bool onlyConnected = false) =>
    (onlyConnected ? GetConnectedPlayers() : Data.Players).FindIndex(static player => player.IsRealPlayer);

  public PlayerData GetPlayer() => Data.Players.Find(static player => player.IsRealPlayer)!;

  /// <summary>Those who have joined by now. The player is there from the first moment.</summary>
  public List<PlayerData> GetConnectedPlayers() {
    float elapsed = GetRemainingTimeNormalized();
    return Data.Players.FindAll(player => player.GetStartTime() < elapsed || player.IsRealPlayer);
  }

  /// <summary>The place towards which the opponents let the player drift; 0 is the first.</summary>
  public int GetTargetPos() => (int)MathF.Round(Data.Difficulty * (GetTotalPlayers() - 1));

  public long PointsOf(long coins) => (long)MathF.Round(Data.CreditsToPTs * coins);

  /// <summary>The player has won something here.</summary>
  public bool IsUserPlaying() => PointsOf(GetPlayer().GetValue()) > 0;

  /// <summary>The prize pool, or a participant's share of it.</summary>
  public long GetJackpot(PlayerData? player = null) {
    using (Gate.Hold()) {
      double grown = 0;
      foreach (var each in Data.Players) grown += _config.JACKPOT_PERCENT_PER_PLAYER * each.GetTotalBet();
      long pool = Data.InitialJackpot + (long)(float)grown;
      return player is null ? pool : (long)(SocialData.JackpotWinTables.ElementAtOrDefault(Data.Players.IndexOf(player)) * pool);
    }
  }

  /// <summary>Fixes the prize of the player's place, and owes it.</summary>
  public void AwardPrize() {
    Sort();
    Prize = Ledger.Owe(GetPlayer().GetJackpotWin());
    Paid.RemoveAll(paid => paid.Type == Type);
    Paid.Add(new() { Type = Type, StartTicks = Data.StartTime._ticks });
  }
}
