/*
 * Holds plain data that TimeManager searches by id and changes in place, moving an entry from
 * running to expired once its moment has passed.
 */
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Foundation.Timing;

/// <summary>The countdowns and time stamps that travel with the player's profile.</summary>
public sealed class TimeManagerVO {
  [OlderForm] public Dictionary<string, TimerInfoVO> _ExpiredTimer = [];
  [OlderForm] public Dictionary<string, TimerInfoVO> _RunningTimer = [];
  [OlderForm] public Dictionary<string, long> _TimeStamp = [];

  /// <summary>
  /// TimeManager drops an id from one timer list before adding it to the other.
  /// </summary>
  public List<TimerVO> ExpiredTimers = [];
  public List<TimerVO> RunningTimers = [];
  public List<TimeStampVO> TimeStamps = [];

  public abstract class IdentificableVO {
    public string Id = "";
  }

  /// <summary>
  /// Id has to equal TimerInfo._Id: lookups use the first, telling listeners the second.
  /// </summary>
  public sealed class TimerVO : IdentificableVO {
    public TimerInfoVO TimerInfo = new();
  }

  public sealed class TimeStampVO : IdentificableVO {
    /// <summary>Unix seconds.</summary>
    public long Stamp;
  }
}
