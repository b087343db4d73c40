using Morvane.Game.Foundation.Locator;

namespace Morvane.Game.Foundation.Debugging;

/// <summary>What the tester's menu can do to the live events. Whoever runs them registers with the <see cref="ServiceLocator"/>.</summary>
public interface ILiveOpsDebug : IService {
  /// <summary>Hours that every event lasts; 0 leaves each its own.</summary>
  float DebugDuration { get; set; }

  /// <summary>The event that runs, in a few words.</summary>
  string DebugTitle { get; }

  void PreviousDebugEvent();
  void NextDebugEvent();
  void ChooseEvent();
}
