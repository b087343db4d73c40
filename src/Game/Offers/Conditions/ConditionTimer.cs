namespace Morvane.Game.Offers.Conditions;

/// <summary>Asks whether a timer of the profile runs.</summary>
public sealed class ConditionTimer(string timerId, bool isTimerRunning) : Condition {
  public string _TimerId = timerId;
  public bool _IsTimerRunning = isTimerRunning;
}
