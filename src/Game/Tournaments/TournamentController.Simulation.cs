using Morvane.Game.Tournaments.Records;

namespace Morvane.Game.Tournaments;

// The opponents play in steps of the tournament's time. Each step makes them a little stronger or weaker, so that the player drifts
// towards his target.
public sealed partial class TournamentController {
  private const float Stronger = 1.025f, Weaker = .975f, Weakest = .25f, Strongest = 1;

  /// <summary>All the chance that the worker uses. It follows from the game's, so that a run with a seed can be repeated.</summary>
  private readonly RandomSource _random = new((ulong)Randomizer.LongRandom(0, long.MaxValue));

  public volatile bool WorkInProgress;

  /// <summary>The last run has played a step.</summary>
  public bool Changed { get; private set; }

  /// <summary>Every step up to the end has been played.</summary>
  public bool IsPlayedOut => !WorkInProgress && Data.Step >= FloatToStepsNormalized(1);

  /// <summary>The opponents have caught up with the time, but for the step that may just have come due.</summary>
  public bool KnowsPlaces => Data.Step >= StepsDue - 1;

  private int StepsDue => Math.Max(0, (int)MathF.Floor((Data.TimerLength - TimeLeft) / StepSeconds));
  private float StepSeconds => _config.JACKPOT_SOCIAL_PLAYER_UPDATE;

  public float StepsToFloatNormalized(float steps) => StepSeconds * steps / Data.TimerLength;

  public int FloatToStepsNormalized(float length) => (int)MathF.Floor(MathF.Floor(Data.TimerLength / StepSeconds) * length);

  /// <summary>On the worker: plays all steps that are due.</summary>
  public void UpdateTournament() {
    (WorkInProgress, Changed) = (true, false);
    try {
      int target;
      using (Gate.Hold()) {
        target = StepsDue;
        Data.Step = Math.Min(Data.Step, target);
      }
      while (Data.Step < target)
        using (Gate.HoldAfterOthers()) {
          UpdatePlayersInTournament(StepsToFloatNormalized(Data.Step), pIndex: -1);
          Sort();
          Changed = true;
          Data.Step++;
        }
    } finally {
      WorkInProgress = false;
    }
  }

  /// <param name="pIndex">The player's place; below 0 it is looked up.</param>
  public void UpdatePlayersInTournament(float simulatedTime, int pIndex) {
    int place = pIndex >= 0 ? pIndex : GetPlayerIndex(), target = GetTargetPos();
    var players = Data.Players;
    for (int i = 0; i < players.Count; i++) {
      PlayerData each = players[i];
      each.UpdateLastValue();
      if (i == place || each.IsRealPlayer || !each.IsActiveAt(simulatedTime)) continue;
      float nudge = place < target && i > place && i != target ? Stronger : place > target && i < place ? Weaker : 1;
      each.ShiftDifficulty(nudge, Weakest, Strongest);
      each.UpdateMe(Logic!.Data.GloabalAi[each.AiType], _random);
    }
  }

  /// <summary>The best first, equals as they stood. It is a new list, so whoever reads the old one isn't disturbed.</summary>
  public void Sort() {
    using (Gate.Hold()) {
      List<PlayerData> sorted = [.. Data.Players];
      // Few change places in a step, so each is simply moved up past those whom it has overtaken.
      for (int i = 1; i < sorted.Count; i++)
        for (int at = i; at > 0 && sorted[at].Value > sorted[at - 1].Value; at--) (sorted[at], sorted[at - 1]) = (sorted[at - 1], sorted[at]);
      Data.Players = sorted;
    }
  }
}
