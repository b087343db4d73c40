namespace Morvane.Game.Foundation.Timing;

/// <summary>The countdowns and time stamps that travel with the player's profile.</summary>
public sealed class TimeManagerVO {
  public List<TimerVO> ExpiredTimers = [];
  public List<TimerVO> RunningTimers = [];
  public List<TimeStampVO> TimeStamps = [];

  public abstract class IdentificableVO {
    public string Id = "";
  }

  public sealed class TimerVO : IdentificableVO {
    public TimerInfoVO TimerInfo = new();
  }

  public sealed class TimeStampVO : IdentificableVO {
    /// <summary>Unix seconds.</summary>
    public long Stamp;
  }
}
