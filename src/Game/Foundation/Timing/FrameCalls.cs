using Morvane.Engine;

namespace Morvane.Game.Foundation.Timing;

/// <summary>Makes the calls of each frame. One that fails stops no other; it will fail again, so once in the log is enough.</summary>
internal sealed class FrameCalls {
  private readonly HashSet<Action> _reported = [];

  public void Run(Action call) {
    try {
      call();
    } catch (Exception error) {
      if (!_reported.Add(call)) return;
      Faults.Report(error, call.Target is Component owner ? $"{owner.GetType().Name} of '{owner.Object.Name}'" : "frame call-back");
    }
  }
}
