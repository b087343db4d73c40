namespace Morvane.Game.Foundation.Timing;

/// <summary>One named countdown and the moment at which it ends.</summary>
public sealed class TimerInfoVO {
  public string _Id = "";
  public DateTime _ExpirateDateTime;
  public SerializableDateTime Expiration;
  public string _ExpirateDateTimeString = "";
  public float _Duration;
  public bool _IsExpired;
}
