using Morvane.Game.App.Opponents;
using Morvane.Game.Data.Tournaments;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Tournaments.Records;

/// <summary>One who takes part in a tournament: the player or an opponent. Change it only under its tournament's lock.</summary>
public sealed class PlayerData {
  public string Nick = "";
  /// <summary>Coins won in the tournament; they decide the place.</summary>
  public long Value;
  public EAiTypes CurrentEAi;
  /// <summary>An opponent's chance to win in a step.</summary>
  public float Difficulty;
  public long CurrentBet;
  public long TotalBet;
  /// <summary>The part of the tournament after which an opponent stops.</summary>
  public float ActiveTime;
  /// <summary>The part of the tournament after which this one joins.</summary>
  public float FromTime;

  [NotStored] public long LastValue;
  [NotStored] public string ConnectedTournament = "";
  [NotStored] public SocialLogic? Logic;

  public PlayerData() { }

  /// <param name="startTime">Outside of 0 to 1 it is drawn.</param>
  /// <param name="timeActive">Outside of 0 to 1 it is the end.</param>
  public PlayerData(long initialValue, float initialDifficulty, long defBet, EAiTypes initialEAi, float startTime, float timeActive) {
    (Value, Difficulty, CurrentBet, CurrentEAi) = (initialValue, initialDifficulty, defBet, initialEAi);
    if (IsRealPlayer) Nick = OponentsHelper.Instance.GetPlayerName();
    FromTime = startTime is >= 0 and <= 1 ? startTime : SocialHelper.GetRegistrationCurve(startTime);
    ActiveTime = timeActive is >= 0 and <= 1 ? timeActive : 1;
  }

  public bool IsRealPlayer => CurrentEAi == EAiTypes.PLAYER;
  public EAiTypes AiType => CurrentEAi;

  public string GetNick() => Nick;
  public long GetValue() => Value;
  public long GetLastValue() => LastValue;
  public long GetCurrentBet() => CurrentBet;
  public long GetTotalBet() => TotalBet;
  public float GetDifficulty() => Difficulty;
  public float GetStartTime() => FromTime;
  public float GetActiveTime() => ActiveTime;

  public void Init(SocialLogic logic) => Logic = logic;

  public void Rename(string name) => Nick = name;

  public void SetValue(long value) => Value = value;

  public void SetCurrentBet(long bet) => CurrentBet = bet;

  public void AddValue(long win) => Value += win;

  public void AddBet(long bet) => TotalBet += bet;

  public void UpdateLastValue() => LastValue = Value;

  /// <summary>The type of the tournament that holds this one; empty when none does.</summary>
  public string TournamentConnected() {
    if (ConnectedTournament == "") ConnectedTournament = Logic?.Data.Tournaments.Find(each => each.Data.Players.Contains(this))?.Type ?? "";
    if (ConnectedTournament == "") SocialEvents.ON_DATA_CORRUPTION.Dispatch();
    return ConnectedTournament;
  }

  /// <summary>Found by its type: once it is replaced, this is its successor.</summary>
  public TournamentController? GetTournament() => TournamentConnected() is var type ? Logic?.Data.Find(type) : null;

  /// <summary>Has joined by now.</summary>
  public bool IsConnected() => FromTime < GetTournament()?.GetRemainingTimeNormalized();

  public long GetPoints() => GetTournament()?.PointsOf(Value) ?? 0;

  public long GetLastPoints() => GetTournament()?.PointsOf(LastValue) ?? 0;

  /// <summary>The prize of the place that is held now.</summary>
  public long GetJackpotWin() => GetTournament()?.GetJackpot(this) ?? 0;

  /// <summary>Plays at that part of the tournament; below 0 everybody does.</summary>
  public bool IsActiveAt(float time) => time < 0 || time > GetStartTime() && time < GetActiveTime();

  public void ShiftDifficulty(float newTargetDiff, float min, float max) => Difficulty = Math.Clamp(Difficulty * newTargetDiff, min, max);

  /// <summary>An opponent's bet, and what comes of it.</summary>
  internal void UpdateMe(ProbabilityItem<float>[] wins, RandomSource random) {
    if (IsRealPlayer) return;
    if (random.NextDouble() < Difficulty) Value = Math.Max(Value, Value + (long)(Draw(wins, random.NextDouble()) * CurrentBet));
    TotalBet += CurrentBet;
  }

  private static float Draw(ProbabilityItem<float>[] wins, double rest) {
    foreach (var win in wins)
      if ((rest -= win.Probability) <= 0) return win.Value;
    return 0;
  }
}
