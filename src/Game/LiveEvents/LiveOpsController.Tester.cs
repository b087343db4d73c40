/*
 * Puts a tester's choice in place of the calendar's: Force stores an index, and ChooseEvent takes
 * it from then on, while the end time still comes from the calendar.
 */
using System.Collections;
using Morvane.Engine.Play;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Locator;

namespace Morvane.Game.LiveEvents;

// A tester chooses the event, and how long events last.
public sealed partial class LiveOpsController : ILiveOpsDebug {
  /// <summary>Below 0 the calendar chooses.</summary>
  private int _debugIndex = -1;

  public float DebugDuration {
    get => m_LiveOpsDefinition.DebugDuration;
    // Only stored here; Start and End stay as they are until ChooseEvent runs again.
    set => m_LiveOpsDefinition.DebugDuration = value;
  }

  public string DebugTitle => $"{GetItem(Stored.SlotID)?.Name ?? "None"}, {LiveOpsCountdown.TimeLeft}";

  public void RegisterMe() => ServiceLocator.RegisterInstance<ILiveOpsDebug>(this);

  /// <summary>
  /// Wraps round: with three events, both 0 and the unset -1 lead to 2.
  /// </summary>
  public void PreviousDebugEvent() => Force(_debugIndex > 0 ? _debugIndex - 1 : m_LiveOpsDefinition.Events.Length - 1);

  public void NextDebugEvent() => Force((_debugIndex + 1) % m_LiveOpsDefinition.Events.Length);

  /// <summary>The event of this machine runs, whatever the calendar says.</summary>
  [PlayStep("event")]
  public static IEnumerator Run(string slotID) {
    // End leaves MaxValue once ChooseEvent has first picked an event.
    yield return Wait.Until(() => Instance != null && Instance.End != DateTime.MaxValue);
    int index = Array.FindIndex(Instance.m_LiveOpsDefinition.Events, each => each.SlotID == slotID);
    Instance.Force(index >= 0 ? index : throw new PlayException($"{slotID} has no event"));
  }

  private void Force(int index) {
    _debugIndex = index;
    ChooseEvent();
  }
}
