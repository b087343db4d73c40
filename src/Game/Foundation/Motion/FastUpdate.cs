using Morvane.Engine;
using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Motion;

/// <summary>
/// Runs the per-frame work of the effect components: first what prepares others, then the rest, then what needs their results.
/// Within each group those enabled last come last.
/// </summary>
public static class FastUpdate {
  private static UpdateInEditorCore[][] _orders = [[], [], []];

  internal static void Add(UpdateInEditorCore component) {
    World.FrameLists ??= Run;
    ref var order = ref _orders[(int)component.OnUpdateExecutionOrder];
    order = [.. order, component];
  }

  internal static void Remove(UpdateInEditorCore component) {
    for (int i = 0; i < _orders.Length; i++)
      if (Array.IndexOf(_orders[i], component) >= 0) _orders[i] = Array.FindAll(_orders[i], other => !ReferenceEquals(other, component));
  }

  private static void Run() {
    // A change replaces the list, so the one that is being walked stays as it is.
    for (int i = 0; i < _orders.Length; i++) {
      foreach (var component in _orders[i]) {
        if (!component.IsActiveAndEnabled) continue;
        try { component.OnUpdate(); }
        catch (Exception error) { Faults.Report(error, $"{component.GetType().Name} of '{component.Object.Name}'"); }
      }
    }
  }
}
