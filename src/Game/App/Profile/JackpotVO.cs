namespace Morvane.Game.App.Profile;

/// <summary>A progressive jackpot on its way from its present value to its end value.</summary>
public sealed class JackpotVO {
  public string JackpotId = "";
  public double EndJackpot;
  public double CurrentJackpot;
  public DateTime UpdateTimeJackpot;
  public SerializableDateTime UpdateTimeJackpotNew;
}
