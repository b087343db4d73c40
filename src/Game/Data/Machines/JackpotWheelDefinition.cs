namespace Morvane.Game.Data.Machines;

/// <summary>A field of a jackpot wheel: coins, free spins or one of the jackpots.</summary>
public sealed class JackpotWheelDefinition(
  int id, float probability, float baseCreditsMultiplicator, int freeSpin, string? jackpotId
) {
  public int _Id = id;
  public float _Probability = probability;
  /// <summary>In bets; 0 on a field of another kind.</summary>
  public float _BaseCreditsMultiplicator = baseCreditsMultiplicator;
  public int _FreeSpin = freeSpin;
  public string? _JackpotId = jackpotId;
}
